using System.Diagnostics;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Bench.Engine;

/// From the start of the process to the first picture, and until the player can play: in the home scene, and in a level
/// that is asked for. Each run is a process of its own, compiled ahead of time as the players' game is.
public static class StartBenchmark
{
    internal const string Child = "start/child";
    static string Folder => Path.Combine(Benchmarks.Repository, ".cache", "bench");

    const string Level = "level", Home = "home";

    [Benchmark("start")]
    public static void Start()
    {
        const int runs = 10;
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        Build();
        Run(folder, Level);                               // bakes the art if need be, and leaves a player who has begun
        foreach (var way in (string[])[Home, Level])
        {
            var (first, ready) = (new double[runs], new double[runs]);
            for (var i = 0; i < runs; i++) (first[i], ready[i]) = Run(folder, way);
            Benchmarks.Report($"process start to the first picture ({way})", first, 0);
            Benchmarks.Report($"process start to play ({way})", ready, 0);
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Build()
    {
        using var build = Process.Start("dotnet", ["publish", Path.Combine(Benchmarks.Repository, "bench"), "-c", "Release",
            "-p:PublishReadyToRun=true", "-o", Folder, "--nologo", "-v", "quiet"]);
        build.WaitForExit();
        if (build.ExitCode != 0) throw new InvalidOperationException("The game could not be compiled for its start.");
    }

    static (double First, double Ready) Run(string folder, string way)
    {
        var start = new ProcessStartInfo(Path.Combine(Folder, "Lavafall.Bench"), [Child, folder, way]) { RedirectStandardOutput = true };
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        using var game = Process.Start(start)!;
        var times = game.StandardOutput.ReadToEnd().Split('\n');
        game.WaitForExit();
        return (double.Parse(times[^3]), double.Parse(times[^2]));
    }

    /// What the child does: play until the first scene stands, and tell the milliseconds since its start.
    internal static void Play(string folder, string way)
    {
        using var game = GameStart.Start(new RuntimeOptions
        {
            ContentFolder = Benchmarks.Content, DataFolder = folder, Picture = PictureMode.Window,
        }, way == Level ? 2 : null);
        Data.Save("user_agree_privacy", true);
        var last = Stopwatch.GetTimestamp();
        Step();
        Tell();
        while (!GameStart.Ready.IsCompleted) Step();
        Step();
        Tell();

        // As long as they really take, and 60 in a second.
        void Step()
        {
            while (Stopwatch.GetElapsedTime(last).TotalSeconds < 1 / 60.0) Thread.Yield();
            var now = Stopwatch.GetTimestamp();
            game.Frame((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    static void Tell() => Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds);
}
