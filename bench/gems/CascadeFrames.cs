/*
 * Times a fixed number of frames while a level plays itself, first on the gem board and then on
 * levels 1 to 20. Measure starts a new game for each, waits until it is ready and settled, and
 * only then lets the player begin.
 */
using System.Linq;
using Lavafall.Bench.Drawing;
using Lavafall.Engine;
using Orvane.Match3;

namespace Lavafall.Bench.Gems;

/// The longest frames of cascades on the largest board of gems, beside those of the first twenty levels while they are
/// solved.
public static class CascadeFrames
{
    const int Levels = 20, LevelOfLargestBoard = 79;
    const int FramesToSettle = 120, Frames = 480;

    [Benchmark("drawing/cascade")]
    public static void Compare()
    {
        // The lookup waits inside the lambda, because the grid is sought in the running game,
        // which Measure has yet to start.
        Measure(LevelOfLargestBoard, "gems", static () => GemHand.Play(Runtime.Current.Scenes.FindFirst<GameGrid>()!));
        for (var level = 1; level <= Levels; level++)
            Measure(level, $"level {level}", static () => ProofPlayer.Play(Runtime.Current.Scenes.FindFirst<LevelProof>()!.Win));
    }

    static void Measure(int level, string name, Func<Task> play)
    {
        using var game = FrameBenchmarks.Start(level: level);
        while (!GameStart.Ready.IsCompleted) FrameBenchmarks.Frame(game);
        for (var i = 0; i < FramesToSettle; i++) FrameBenchmarks.Frame(game);
        // Nobody awaits the play; it goes on while the loop below runs the frames.
        game.AsGame(() => play().Forget());
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++) times[i] = FrameBenchmarks.Frame(game);
        // The name carries the three longest frames, and the report still gets all 480.
        var slowest = times.OrderDescending().Take(3).Select(static time => $"{time:0.0}");
        Benchmarks.Report($"{name}: slowest {string.Join(" ", slowest)}", times, 0);
    }
}
