using Lavafall.Engine;

namespace Lavafall.Bench;

/// Frames of a level with lava, water and coins, without its picture: everything held by pins, then all of it falling
/// and reacting.
public static class BoardBenchmarks
{
    [Benchmark("board")]
    public static void Board()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-");
        using (var game = new GameDriver(GameStart.Start(new RuntimeOptions
               {
                   ContentFolder = Benchmarks.Content, DataFolder = data.FullName,
                   Picture = PictureMode.None,
               }, scene: "samples/pins")))
        {
            Benchmarks.Measure("board at rest", 200, game.RunFrame, warmUp: 400);
            foreach (var pin in game.Game.Scenes.FindAll<Pin>()) pin.Move(default);
            Benchmarks.Measure("board falling", 150, game.RunFrame, warmUp: 0);
        }
        data.Delete(recursive: true);
    }
}
