using Lavafall.Engine;
using Orvane;

namespace Lavafall.Bench;

/// What the ropes of a board cost beside its liquids.
public static class RopeBenchmarks
{
    const int Ropes = 6, Drops = 300;

    [Benchmark("physics ropes")]
    public static void Compare()
    {
        Measure("physics ropes, 300 drops alone", ropes: 0);
        Measure("physics ropes, with 6 ropes of 15 links", Ropes);
    }

    static void Measure(string name, int ropes)
    {
        using var game = new Runtime(new RuntimeOptions
        {
            ContentFolder = Benchmarks.Content, DataFolder = Path.GetTempPath(),
        });
        game.AsGame(() =>
        {
            App.Init();
            Content.Make("board");
            for (var i = 0; i < Drops; i++)
                Content.Make("water").Transform.Position2D = new(-3.5f + i % 25 * 0.28f, -4 + i / 25 * 0.3f);
            for (var i = 0; i < ropes; i++)
            {
                var rope = Content.Make("rope_of_15");
                rope.Transform.Position2D = new(-3 + i * 1.2f, 6);
            }
        });
        game.Frame(Clock.FixedStep);
        Benchmarks.Measure(name, 600, game.Physics.Step, warmUp: 300);
    }
}
