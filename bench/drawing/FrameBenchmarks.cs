using System.Diagnostics;
using System.Linq;
using Lavafall.Engine;
using Lavafall.Engine.Drawing;
using Orvane.SceneFlow;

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

    /// The boards that players see: liquids at rest, and a room of bricks and windows.
    [Benchmark("drawing/boards")]
    public static void Boards() => Measure([2, 10, 20]);

    static void Measure(int[] levels)
    {
        foreach (var level in levels)
        {
            using var game = StartLevel(level);
            Measure(game, $"level {level}");
        }
    }

    /// What the player's clothes cost: the same frames of one level, in turn with and without them.
    [Benchmark("drawing/clothes")]
    public static void Clothes()
    {
        using var game = Start(level: 2);
        while (!GameStart.Ready.IsCompleted) Frame(game);
        for (var round = 0; round < 6; round++)
            foreach (var (hat, shirt, shoes) in new[] { ("", "", ""), ("pirate_hat", "hero_shirt", "ski_shoes") })
            {
                game.AsGame(() =>
                {
                    UserData.SetCurrentSkinHat(hat);
                    UserData.SetCurrentSkinShirt(shirt);
                    UserData.SetCurrentSkinShoes(shoes);
                    game.Scenes.FindFirst<KingOutfitModifier>()!.BuildCharacterSkins();
                });
                Measure(game, hat == "" ? "his own clothes" : "hat, shirt and shoes");
            }
    }

    static void Measure(string page)
    {
        using var game = Start("samples/" + page);
        Measure(game, page);
    }

    static void Measure(Runtime game, string page)
    {
        for (var i = 0; i < 240; i++) Frame(game);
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
        Console.WriteLine($"processor time of a frame: {processor.TotalMilliseconds / times.Length:0.0} ms on all cores, "
            + $"our thread with its share of the driver: {own / times.Length:0.00} ms");
        Benchmarks.Report($"{page}: mean {sum / times.Length:0.00}", times, allocated);
    }

    /// The longest frames after a level has been shown, unprepared and as the game does it. None may take 50 ms.
    [Benchmark("drawing/start")]
    public static void FirstFrames()
    {
        foreach (var isPrepared in (bool[])[false, true])
        {
            using var game = Start("stage");
            Frame(game);
            var loading = 0;
            if (isPrepared)
            {
                Task? start = null;
                game.AsGame(() => start = Prepare());
                for (; !start!.IsCompleted; loading++) Frame(game);
                start.GetAwaiter().GetResult();
            }
            var shown = Stopwatch.GetTimestamp();
            game.AsGame(() => game.Scenes.Load("samples/full_level"));
            var loaded = Stopwatch.GetElapsedTime(shown).TotalMilliseconds;
            var times = new double[60];
            for (var i = 0; i < times.Length; i++) times[i] = Frame(game);
            Console.WriteLine((isPrepared ? $"prepared in {loading} frames" : "unprepared") + $": showing {loaded:0} ms, "
                + $"first frames {times[0]:0} {times[1]:0} {times[2]:0}, then at most {Longest(times.AsSpan(3)):0} ms");
        }

        static async Task Prepare()
        {
            await Preparation.Load("pieces", "ui");
            await Preparation.ShowEverything();
            await Content.LoadTemplate("scenes/samples/full_level");
        }

        static double Longest(ReadOnlySpan<double> times)
        {
            var longest = 0.0;
            foreach (var time in times) longest = Math.Max(longest, time);
            return longest;
        }
    }

    [Benchmark("drawing/pace")]
    public static void Pace()
    {
        var pacer = new FramePacer();
        Benchmarks.Measure("drawing/pace: 16.667 ms wanted", 120, pacer.Wait, warmUp: 5);
    }

    /// Milliseconds that this thread has worked, as Linux counts them.
    static double OwnThread => double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1e6;

    internal static Runtime Start(string? scene = null, int? level = null) => GameStart.Start(new()
    {
        ContentFolder = Path.GetDirectoryName(Samples.ArtFolder)!,
        DataFolder = Directory.CreateTempSubdirectory("lavafall-").FullName,
        Picture = PictureMode.OffscreenGl,
    }, level, scene);

    /// With the level on the stage, after the scene that leads to it.
    internal static Runtime StartLevel(int level)
    {
        var game = Start(level: level);
        while (!GameStart.Ready.IsCompleted) Frame(game);
        if (game.Scenes.FindFirst<CutSceneController>() is { IsPlaying: true } scene) game.AsGame(scene.Skip);
        return game;
    }

    internal static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    internal static double Frame(Runtime game)
    {
        var start = Stopwatch.GetTimestamp();
        game.Frame(Clock.FixedStep);
        game.Picture.Display!.WaitForDevice();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
