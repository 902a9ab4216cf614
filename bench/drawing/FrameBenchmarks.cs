using System.Diagnostics;
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Drawing;

/// A full level on OpenGL at 540 x 960. With GALLIUM_NOOP=1 the driver drops all work, which leaves the time of our
/// own thread; the driver itself sometimes crashes in that mode.
public static class FrameBenchmarks
{
    [Benchmark("drawing/frame")]
    public static void FullLevel()
    {
        using var display = Display.OpenOffscreen();
        using var level = new LevelSample(display);
        var times = new double[300];
        var allocated = 0L;
        var started = TimeSpan.Zero;
        for (var frame = -60; frame < times.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            level.Draw(frame / 60f);
            level.DrawCrowd(frame / 60f);
            display.WaitForDevice();
            display.End();
            if (frame < 0)
            {
                started = Process.GetCurrentProcess().TotalProcessorTime;
                continue;
            }
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        double sum = 0;
        foreach (var time in times) sum += time;
        // Software OpenGL draws on all cores: on a busy machine the processor time tells more than the clock.
        var processor = (Process.GetCurrentProcess().TotalProcessorTime - started).TotalMilliseconds / times.Length;
        Console.WriteLine($"processor time of a frame on all cores: {processor:0.0} ms");
        Benchmarks.Report($"drawing/frame: {level.Commands} commands, mean {sum / times.Length:0.00}", times,
            allocated / times.Length);
    }

    /// The first frames of a level: none may be longer than 50 ms after the warm-up.
    [Benchmark("drawing/start")]
    public static void FirstFrames()
    {
        foreach (var warm in (bool[])[false, true])
        {
            using var display = Display.OpenOffscreen();
            using var level = new LevelSample(display);
            if (warm) level.Prepare();
            var times = new double[10];
            for (var frame = 0; frame < times.Length; frame++)
            {
                var start = Stopwatch.GetTimestamp();
                level.Draw(frame / 60f);
                display.WaitForDevice();
                display.End();
                times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Benchmarks.Report($"drawing/start: first {times[0]:0} ms, {(warm ? "warmed up" : "cold")}", times, 0);
        }
    }

    [Benchmark("drawing/pace")]
    public static void Pace()
    {
        var pacer = new FramePacer();
        Benchmarks.Measure("drawing/pace: 16.667 ms wanted", 120, pacer.Wait, warmUp: 5);
    }
}
