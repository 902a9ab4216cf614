/*
 * Plays a level by its stored proof until its bomb goes off, and measures the frames from then on.
 * Each round starts the level afresh, and the times of both rounds go into one report. The
 * explosion's event sets a flag that the frame loop reads.
 */
using System.Linq;
using Lavafall.Engine;

namespace Lavafall.Bench.Drawing;

/// The frames in which a bomb shakes the screen: everything moves, and the whole room is lit.
public static class BlastFrames
{
    /// <summary>
    /// MostFrames ends a round in which the blast doesn't come or doesn't last long enough.
    /// </summary>
    const int Level = 183, Rounds = 2, FramesOfBlast = 24, MostFrames = 1200;

    [Benchmark("drawing/blast")]
    public static void Measure()
    {
        var (times, processor) = (new List<double>(), new List<double>());
        for (var round = 0; round < Rounds; round++)
        {
            using var game = FrameBenchmarks.StartLevel(Level);
            game.AsGame(() => ProofPlayer.Play(Runtime.Current.Scenes.FindFirst<LevelProof>()!.Win).Forget());
            var hasGoneOff = false;
            game.Scenes.FindFirst<Bomb>()!.ActionExplosion += _ => hasGoneOff = true;
            var left = FramesOfBlast;
            for (var i = 0; i < MostFrames && left > 0; i++)
            {
                var before = Environment.CpuUsage.TotalTime;
                var time = FrameBenchmarks.Frame(game);
                // Checked after the frame, so the one in which the bomb goes off is already the
                // first of the 24.
                if (!hasGoneOff) continue;
                left--;
                times.Add(time);
                processor.Add((Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
            }
        }
        // Two full rounds give 48 times, of which the slowest tenth is 4.
        Console.WriteLine($"processor time of a frame: {processor.Average():0.0} ms on all cores; the slowest tenth takes "
            + $"{times.OrderDescending().Take(times.Count / 10).Average():0.0} ms");
        Benchmarks.Report("drawing/blast", [.. times], 0);
    }
}
