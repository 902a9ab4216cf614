using System.Diagnostics;
using Lavafall.Engine;

namespace Lavafall.Bench.Engine;

/// From the start of the process to the first picture, and to the first board. Each run is a process of its own.
public static class StartBenchmark
{
    internal const string Child = "start/child";

    [Benchmark("start")]
    public static void Start()
    {
        const int runs = 10;
        var (first, board) = (new double[runs], new double[runs]);
        Run();                                            // bakes the art if need be
        for (var i = 0; i < runs; i++) (first[i], board[i]) = Run();
        Benchmarks.Report("process start to the first picture", first, 0);
        Benchmarks.Report("process start to the first board", board, 0);
    }

    static (double First, double Board) Run()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, Child) { RedirectStandardOutput = true };
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        using var game = Process.Start(start)!;
        var times = game.StandardOutput.ReadToEnd().Split('\n');
        game.WaitForExit();
        return (double.Parse(times[^3]), double.Parse(times[^2]));
    }

    /// What the child does: play until the board stands, and tell the milliseconds since its start.
    internal static void Play()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        using (var game = GameStart.Start(new RuntimeOptions
        {
            ContentFolder = Path.Combine(Benchmarks.Repository, "content"), DataFolder = folder, Picture = PictureMode.Window,
        }))
        {
            game.Frame(1 / 60f);
            Tell();
            while (!GameStart.Ready.IsCompleted) game.Frame(1 / 60f);
            game.Frame(1 / 60f);
            Tell();
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Tell() => Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds);
}
