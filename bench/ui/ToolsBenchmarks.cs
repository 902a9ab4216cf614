/*
 * Compares frames of one level without and with the developers' tools, in three alternating
 * rounds, then fills the log with errors and times the tools' list of them. Open starts each game
 * on the same data folder, so one is disposed before the next begins.
 */
using Lavafall.Engine;

namespace Lavafall.Bench;

/// What the tools of developers cost in a level: players must not notice that there are any.
public static class ToolsBenchmarks
{
    const int Errors = 10_000;

    [Benchmark("ui/tools")]
    public static void Play()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        // In turn, so that a busy machine treats both alike.
        for (var round = 1; round <= 3; round++)
        {
            using (var game = Open(data, tools: false)) MeasureFrame(game, $"ui/tools: players, round {round}");
            using (var game = Open(data, tools: true)) MeasureFrame(game, $"ui/tools: developers, round {round}");
        }
        using (var game = Open(data, tools: true)) Flood(game);
        Directory.Delete(data, recursive: true);
    }

    static void Flood(GameDriver game)
    {
        // Set before the first error, so it holds for the whole flood and for the errors logged
        // later.
        Log.IsSilent = true;
        for (var i = 0; i < Errors; i++) Log.Error($"error {i}");
        // Comes before the search for the list, which lies in the area that this button folds.
        game.Tap(game.Find("fold"));
        var list = game.Find("area").GetComponentInChildren<ScrollView>()!;
        MeasureFrame(game, $"ui/tools: {Errors} errors, at rest");
        Benchmarks.Measure("ui/tools: the same, thrown", 300, () =>
        {
            list.Content.AnchoredPosition += new Vector2(0, 300);
            game.RunFrame();
        });
        Benchmarks.Measure("ui/tools: 100 new errors a frame", 300, () =>
        {
            // The numbers start at 0 again in each frame, so the texts repeat earlier ones. 300
            // frames add 30,000 entries to the 10,000 already logged.
            for (var i = 0; i < 100; i++) Log.Error($"error {i}");
            game.RunFrame();
        });
    }

    static void MeasureFrame(GameDriver game, string name) => Benchmarks.Measure(name, 300, game.RunFrame);

    /// <summary>
    /// Seed and level are the same for both kinds of game, leaving the tools as the difference. It
    /// waits for loading and lets the level run a little before anything is timed.
    /// </summary>
    static GameDriver Open(string data, bool tools)
    {
        var driver = new GameDriver(GameStart.Start(new()
        {
            ContentFolder = Benchmarks.Content, DataFolder = data, Picture = PictureMode.OffscreenGl, Seed = 1,
        }, level: 8, tools: tools));
        driver.RunUntil(() => GameStart.Ready.IsCompleted, "the level is there");
        driver.Run(3);
        return driver;
    }
}
