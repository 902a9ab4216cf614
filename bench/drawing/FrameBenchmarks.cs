using System.Diagnostics;
using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Drawing;

/// A level at its fullest (the sample page full_level) on OpenGL at 540 x 960: physics, figures, interface and picture.
/// With GALLIUM_NOOP=1 the driver drops all work, which leaves the time of our own thread; the driver itself sometimes
/// crashes in that mode.
public static class FrameBenchmarks
{
    [Benchmark("drawing/frame")]
    public static void FullLevel() => Measure("full_level");

    /// What each kind of renderer costs, for finding the expensive one.
    [Benchmark("drawing/pages")]
    public static void Pages()
    {
        foreach (var page in (string[])["backdrop", "fluids", "figures", "effects", "texts", "lights", "gallery"])
            Measure(page);
    }

    static void Measure(string page)
    {
        using var game = Start("samples/" + page);
        for (var i = 0; i < 120; i++) Frame(game);
        var times = new double[300];
        var before = GC.GetAllocatedBytesForCurrentThread();
        var processor = Process.GetCurrentProcess().TotalProcessorTime;
        var own = OwnThread;
        for (var i = 0; i < times.Length; i++) times[i] = Frame(game);
        processor = Process.GetCurrentProcess().TotalProcessorTime - processor;
        own = OwnThread - own;
        var allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / times.Length;
        double sum = 0;
        foreach (var time in times) sum += time;
        // Software OpenGL draws on all cores: on a busy machine the processor time tells more than the clock.
        Console.WriteLine($"processor time of a frame on all cores: {processor.TotalMilliseconds / times.Length:0.0} ms, "
            + $"our thread with its share of the driver: {own / times.Length:0.00} ms");
        Benchmarks.Report($"{page}: mean {sum / times.Length:0.00}", times, allocated);
    }

    [Benchmark("drawing/pace")]
    public static void Pace()
    {
        var pacer = new FramePacer();
        Benchmarks.Measure("drawing/pace: 16.667 ms wanted", 120, pacer.Wait, warmUp: 5);
    }

    /// Milliseconds that this thread has worked, as Linux counts them.
    static double OwnThread => double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1e6;

    static Runtime Start(string scene) => GameStart.Start(new()
    {
        ContentFolder = Path.GetDirectoryName(Samples.ArtFolder)!,
        DataFolder = Directory.CreateTempSubdirectory("lavafall-").FullName,
        Picture = PictureMode.OffscreenGl,
    }, scene: scene);

    static double Frame(Runtime game)
    {
        var start = Stopwatch.GetTimestamp();
        game.Frame(Clock.FixedStep);
        game.Picture.Display!.WaitForDevice();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
