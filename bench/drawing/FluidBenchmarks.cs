/*
 * Draws a liquid in water and lava style for three sets of drops: none, a filled pool, and drops
 * spread over the board. The pools run before the measuring, so the physics isn't part of the
 * times. Clock time is reported for each frame, processor time as a mean over all threads of the
 * process.
 */
using System.Diagnostics;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Bench.Drawing;

/// What the surface of a liquid costs, full and scattered over the whole board.
public static class FluidBenchmarks
{
    [Benchmark("drawing/fluid")]
    public static void Surface()
    {
        using var display = Display.OpenOffscreen();
        using var painter = new FluidPainter(display);
        var toView = new Matrix3x2(100, 0, 0, -100, 540, 960);
        // Three hundred steps let the drops settle, while the single step below leaves them
        // scattered.
        var full = new Pool(new(-4, 2, 3.6f, 4), 150, 1).Run(300).ToArray();
        var scattered = new Pool(new(-5, -9, 10, 18), 150, 2).Run(1).ToArray();
        foreach (var (name, drops) in (((string, Drop[])[])[("nothing", []), ("full", full), ("scattered", scattered)]))
            foreach (var style in (FluidStyle[])[FluidStyle.Water, FluidStyle.Lava])
            {
                using var liquid = new Liquid(style);
                liquid.Drops.AddRange(drops);
                var before = TimeSpan.Zero;
                var times = new double[200];
                // The 50 frames below zero warm up. Processor time counts from frame 0, and the
                // 200 frames from there on are kept.
                for (var i = -50; i < times.Length; i++)
                {
                    if (i == 0) before = Process.GetCurrentProcess().TotalProcessorTime;
                    var start = Stopwatch.GetTimestamp();
                    display.Begin(SKColors.Black);
                    painter.Prepare([liquid], toView, i / 60f);
                    painter.Draw(display.Canvas, liquid, i / 60f);
                    // Waits within the measured time, so that the device's work on the frame is
                    // counted too.
                    display.WaitForDevice();
                    display.End();
                    if (i >= 0) times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                }
                var processor = Process.GetCurrentProcess().TotalProcessorTime - before;
                Benchmarks.Report($"{name} {(style == FluidStyle.Lava ? "lava" : "water")}, "
                    + $"{processor.TotalMilliseconds / times.Length:0.0} ms on all cores", times, 0);
            }
    }
}
