using System.Diagnostics;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Bench.Rough;

/// Plays through the whole game, without a window, and shows what grows on the way. `soak` plays 200 levels, `soak 50 3`
/// fifty with the third seed; `monkey` does the same with a monkey that takes the mouse at times. It ends at the first
/// error, or when nothing goes on any more; the same numbers lead there again.
static class Soak
{
    const float Glance = 0.25f, LongestLevel = 3600;

    [Command("soak", "[LEVELS] [SEED]", "plays through the game and shows what grows on the way")]
    internal static void Run(string[] words) => Run(words, withMonkey: false);

    [Command("monkey", "[LEVELS] [SEED]", "the same with a monkey that takes the mouse at times")]
    internal static void RunWithMonkey(string[] words) => Run(words, withMonkey: true);

    /// A proof begins its level alone. Here a level comes after others, from NEXT, home or RETRY, and the liquids lie a little otherwise.
    [Command("row", "[LEVELS] [SEED] [FIRST]", "plays all solutions in a row, and names the levels that they lose")]
    internal static void RunSolutions(string[] words) => Run(words, withMonkey: false, isMaster: true);

    static void Run(string[] words, bool withMonkey, bool isMaster = false)
    {
        var (levels, seed) = (Number(0, 200), Number(1, 1));
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        File.WriteAllText(Path.Combine(folder, "services.json"), """{ "ad_outcome": "completed" }""");
        if (words.Length > 2)
            File.WriteAllText(Path.Combine(folder, "masterdata_0.json"), $$"""{ "current_level_index": "{{Number(2, 1) - 1}}" }""");
        try
        {
            using var driver = new GameDriver(GameStart.Start(new()
            {
                ContentFolder = Benchmarks.Content, DataFolder = folder, Seed = seed,
            }));
            Play(driver, levels, new(driver, seed) { IsMaster = isMaster }, seed, withMonkey ? new(driver, seed) : null);
        }
        finally { Directory.Delete(folder, recursive: true); }

        int Number(int place, int usual) =>
            words.Length > place ? int.Parse(words[place], System.Globalization.CultureInfo.InvariantCulture) : usual;
    }

    static void Play(GameDriver driver, int levels, Player player, int seed, Monkey? monkey)
    {
        driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is on the stage");
        var errors = 0;                                             // the log itself goes to the console
        Log.Received += (level, _, _) => errors += level == LogLevel.Error ? 1 : 0;
        Calendar.Now = new(2026, 5, 4, 10, 0, 0);                   // lives grow again in the game's time
        var whim = new Random(seed);
        var progress = Content.Asset<IntVariable>("current_level_index");
        var start = driver.Game.Clock.UnscaledNow;
        if (player.IsMaster) Content.Asset<ScriptableEventNoParam>("lose_level").OnRaised += () => Console.WriteLine($"level {progress.Value + 1} is lost by its solution");

        Console.WriteLine(" won  lost  touches  minutes  heap MB  process MB  objects  tweens  routines  sounds");
        Report(driver, 0, player);
        for (int won = 0, last = progress.Value; won < levels && errors == 0; driver.Run(Glance))
        {
            if (progress.Value != last)
            {
                (last, start) = (progress.Value, driver.Game.Clock.UnscaledNow);
                if (++won % System.Math.Max(levels / 10, 1) == 0) Report(driver, won, player);
            }
            if (driver.Game.Clock.UnscaledNow - start > LongestLevel)
                throw new TimeoutException($"Nothing goes on any more after {won} levels: {Picture(driver, seed)} shows it.");
            if (monkey != null && whim.Next(60) == 0)
            {
                monkey.Play(whim.Next(30));
                player.Forget();
            }
            player.Act();
        }
        foreach (var stale in driver.Game.FindStaleSubscribers()) Console.WriteLine("Still listening: " + stale);
        Console.WriteLine($"{errors} errors");
    }

    static string Picture(GameDriver driver, int seed)
    {
        var file = Path.Combine(Path.GetTempPath(), $"lavafall-{seed}.png");
        driver.Screenshot(file);
        return file;
    }

    static void Report(GameDriver driver, int won, Player player)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        var scenes = driver.Game.Scenes;
        var (tweens, routines) = driver.Game.Running;
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{won,4}{player.Losses,6}{player.Touches,9}{driver.Game.Clock.Now / 60,9:0.0}"
            + $"{GC.GetTotalMemory(false) / 1e6,9:0.0}{process.WorkingSet64 / 1e6,12:0.0}"
            + $"{scenes.FindAll<Transform>(includeInactive: true).Count,9}{tweens,8}{routines,10}"
            + $"{scenes.FindAll<SoundEmitter>(includeInactive: true).Count,8}");
    }
}
