using System.Diagnostics;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Bench.Engine;

/// From the start of the process to the first picture, and until the player can play: in the home scene, and in a level
/// that is asked for. Each run is a process of its own, compiled ahead of time as the players' game is. Other checkouts
/// take turns with this one, since the machine may be busy with something else.
static class StartBenchmark
{
    internal const string Child = "start/child", First = "first";
    const string Level = "level", Home = "home";
    const int Runs = 10;

    [Command("start", "[CHECKOUT...]", "from the start of the process to play; also of other checkouts")]
    public static void Start(string[] others)
    {
        string[] checkouts = [Benchmarks.Repository, .. others];
        foreach (var checkout in checkouts) Build(checkout);
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        foreach (var checkout in checkouts) Run(checkout, folder, Level);     // bakes the art if need be, and leaves a player who has begun
        Benchmarks.PrintHead();
        foreach (var way in (string[])[Home, Level])
            TakeTurns(checkouts, Runs, checkout => Run(checkout, folder, way), $"to the first picture ({way})", $"to play ({way})");
        Directory.Delete(folder, recursive: true);
    }

    internal static void TakeTurns(string[] checkouts, int runs, Func<string, (double, double)> run, string first, string last)
    {
        var times = Array.ConvertAll(checkouts, _ => (First: new double[runs], Last: new double[runs]));
        for (var i = 0; i < runs; i++)
            for (var turn = 0; turn < checkouts.Length; turn++)
                (times[turn].First[i], times[turn].Last[i]) = run(checkouts[turn]);
        for (var turn = 0; turn < checkouts.Length; turn++)
        {
            Benchmarks.Report($"{Path.GetFileName(checkouts[turn])}: {first}", times[turn].First, 0);
            Benchmarks.Report($"{Path.GetFileName(checkouts[turn])}: {last}", times[turn].Last, 0);
        }
    }

    internal static void Build(string checkout)
    {
        using var build = Process.Start("dotnet", ["publish", Path.Combine(checkout, "bench"), "-c", "Release",
            "-p:PublishReadyToRun=true", "-o", Folder(checkout), "--nologo", "-v", "quiet"]);
        build.WaitForExit();
        if (build.ExitCode != 0) throw new InvalidOperationException($"{checkout} could not be compiled for its start.");
    }

    static string Folder(string checkout) => Path.Combine(checkout, ".cache", "bench");

    internal static (double First, double Last) Run(string checkout, string folder, string way)
    {
        var start = Unseen(Path.Combine(Folder(checkout), "Lavafall.Bench"), Child, folder, way);
        start.RedirectStandardOutput = true;
        using var game = Process.Start(start)!;
        var times = game.StandardOutput.ReadToEnd().Split('\n');
        game.WaitForExit();
        return (double.Parse(times[^3]), double.Parse(times[^2]));
    }

    /// A game in a window that nobody sees or hears.
    internal static ProcessStartInfo Unseen(string program, params string[] words)
    {
        var start = new ProcessStartInfo(program, words);
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        return start;
    }

    /// What the child does: play until the first scene stands, or a first pin is pulled, and tell the milliseconds since
    /// its start.
    internal static void Play(string folder, string way)
    {
        using var game = GameStart.Start(new RuntimeOptions
        {
            ContentFolder = Benchmarks.Content, DataFolder = folder, Picture = PictureMode.Window,
            Bakery = new(Benchmarks.Program),
        }, way == Level ? 2 : null);
        if (way == First)
        {
            FirstStart.Play(game, Tell);
            return;
        }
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
