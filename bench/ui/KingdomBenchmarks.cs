/*
 * Times resting frames of four screens in one running game: home, a room, the map and a village.
 * The order matters, because the room is closed before the map opens, and the village is entered
 * by the map view's own button handler.
 */
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// The kingdom's map, a village and a room at rest, drawn by OpenGL, beside home itself.
public static class KingdomBenchmarks
{
    [Benchmark("ui/kingdom")]
    public static void Rest()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var driver = HomeBenchmarks.OpenHome(data, level: 18);
        Benchmarks.Measure("ui/kingdom: home", 300, driver.RunFrame);
        Open("AreaTaskPopup");
        Benchmarks.Measure("ui/kingdom: a room", 300, driver.RunFrame);
        driver.Tap(driver.Find("close"));
        driver.Run(1);
        Open("kingdom_page");
        Benchmarks.Measure("ui/kingdom: the map", 300, driver.RunFrame);
        driver.Game.AsGame(driver.Find<MenuKingdomView>().OnClickButtonBuild);
        driver.Run(2);
        Benchmarks.Measure("ui/kingdom: a village", 300, driver.RunFrame);
        Directory.Delete(data, recursive: true);

        // Shows the screen in the game's context and runs on a little, so that its opening stays
        // out of the measurement.
        void Open(string template)
        {
            driver.Game.AsGame(() => Content.Asset<Home>("home").Show(template));
            driver.Run(2);
        }
    }
}
