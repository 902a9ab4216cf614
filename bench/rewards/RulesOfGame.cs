using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// The game with all its rules and figures, but without anything on the stage.
static class RulesOfGame
{
    /// For a new player.
    internal static void Ask(int seed, Action action)
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        var options = new RuntimeOptions { ContentFolder = Benchmarks.Content, DataFolder = data, Seed = seed };
        using (var driver = new GameDriver(GameStart.Start(options, scene: "loading"))) driver.Game.AsGame(action);
        Directory.Delete(data, recursive: true);
    }
}
