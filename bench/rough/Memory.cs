using System.Runtime.CompilerServices;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using static Lavafall.Bench.Rough.WindowGame;

namespace Lavafall.Bench.Rough;

/// Shows one level after the other in a real window, with a visit at home after every ten, and tells how much memory the
/// process has then: `memory`, `memory 30` for that many levels, or `memory 30 101` from level 101 on. Until about there
/// home itself grows, as more and more opens in it. Without a desktop: `xvfb-run -a dotnet run ...`.
static class Memory
{
    const int Round = 10;

    [Command("memory", "[LEVELS] [FIRST]", "how much memory the game takes at home and in its levels")]
    internal static void Run(string[] words)
    {
        var levels = Number(words, 0, orElse: 100);
        var first = Number(words, 1, orElse: 2);
        WindowGame.Play(
            $$"""{ "current_level_index": "{{first - 1}}", "is_intro_completed": "true", "user_agree_privacy": "true" }""",
            driver => Play(driver, levels));
    }

    static int Number(string[] words, int place, int orElse) =>
        words.Length > place ? int.Parse(words[place], System.Globalization.CultureInfo.InvariantCulture) : orElse;

    static void Play(GameDriver driver, int levels)
    {
        Console.WriteLine($"{"",-28}{"process MB",12}{"pictures MB",12}{"heap MB",12}");
        Look(driver, 5);
        Tell(driver, "home");
        var (largest, where) = (0.0, 0);
        for (var shown = 0; shown < levels; shown++)
        {
            if (shown % Round == 0) Go(driver, "gameplay");
            else Skip(driver);
            Look(driver, 3);
            if (ProcessMegabytes() is var now && now > largest)
                (largest, where) = (now, Content.Asset<IntVariable>("current_level_index").Value + 1);
            if (shown % Round < Round - 1) continue;
            Tell(driver, $"level {shown + 1}");
            Go(driver, "menu");
            Look(driver, 3);
            Tell(driver, $"home after {shown + 1} levels");
        }
        Console.WriteLine($"largest: {largest:0} MB in level {where}");
    }

    /// On its own, or the last controller stays on the stack, and its board with it.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Skip(GameDriver driver) =>
        driver.Game.AsGame(driver.Find<GameplayController>().OnButtonSkipByAdClicked);

    static void Go(GameDriver driver, string scene)
    {
        driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise(scene));
        driver.RunUntil(() => driver.Game.Scenes.Find(scene) != null, $"the scene {scene} is there");
    }

    static void Tell(GameDriver driver, string moment) => Console.WriteLine($"{moment,-28}{ProcessMegabytes(),12:0}"
        + $"{PictureMegabytes(driver),12:0}{GC.GetTotalMemory(false) / 1e6,12:0}");
}
