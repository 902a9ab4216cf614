/*
 * Measures what home's popups cost: the memory held while each is open, the time until it has
 * come, and its slowest frame. Run starts a windowed game from a prepared save, unlocks the cards
 * and hands over to OpenAll, which prints a row for home and one for each popup. Open pushes a
 * popup, times it frame by frame and closes it again, so the next one meets an empty container.
 */
using System.Diagnostics;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;
using static Lavafall.Bench.Rough.WindowGame;

namespace Lavafall.Bench.Rough;

/// Opens home's popups in a real window, one after the other, for a player who has nearly everything: `popups`. Tells how
/// much memory their pictures take, how long each takes to come, and its longest frame. Without a desktop:
/// `xvfb-run -a dotnet run ...`.
static class PopupPictures
{
    static readonly string[] popups =
    [
        "CardCollectionPopup", "AreaTaskPopup", "DailyRewardPopup", "PickerWheelPopup", "AchievementPopup",
        "RaceEventPopup", "ChessTowerPopup", "LuckyWheelPopup", "MissionPopup", "UserProfilePopup", "AvatarPopup",
    ];

    [Command("popups", "", "how much memory and time home's popups take")]
    internal static void Run(string[] words)
    {
        WindowGame.Play(
            """{ "current_level_index": "60", "is_intro_completed": "true", "user_agree_privacy": "true", "user_current_name": "\"Ada\"" }""",
            driver =>
            {
                driver.Game.AsGame(GiveEverything);
                OpenAll(driver);
            });
    }

    static void GiveEverything()
    {
        foreach (var album in Content.Asset<CardContainer>("cards").albums)
            foreach (var card in album.cards) card.IsUnlock = true;
    }

    static void OpenAll(GameDriver driver)
    {
        Console.WriteLine($"{"",-24}{"pictures MB",12}{"process MB",12}{"comes in ms",12}{"longest ms",12}");
        // Whatever opens by itself at the start gets time to come and is then closed, so the home
        // row is taken with no popup open.
        Look(driver, 4);
        CloseAll(driver);
        Tell(driver, "home");
        foreach (var popup in popups) Open(driver, popup, () => PopupContainer.Main.Push(popup, playAnimation: true));
        Open(driver, "village", () => PopupContainer.Main.Push<VillagePopup>("village_popup", playAnimation: true,
            onLoad: (_, loaded) => loaded.View.Init(Content.Asset<KingdomContainer>("kingdom").CurrentVillageData, () => { }, null)));
    }

    static void Open(GameDriver driver, string name, Action push)
    {
        var container = Container(driver);
        var (start, longest) = (Stopwatch.GetTimestamp(), 0.0);
        driver.Game.AsGame(push);
        // An empty container counts as still coming: right after the push there may be neither a
        // popup nor a transition yet.
        do
        {
            var frame = Stopwatch.GetTimestamp();
            driver.RunFrame();
            longest = System.Math.Max(longest, Stopwatch.GetElapsedTime(frame).TotalMilliseconds);
        }
        while (container.IsInTransition || container.Popups.Count == 0);
        // Read before Look, or its two seconds would count as well.
        var took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Look(driver, 2);
        Tell(driver, name, $"{took,12:0}{longest,12:0}");
        CloseAll(driver);
    }

    static void CloseAll(GameDriver driver)
    {
        var container = Container(driver);
        // A running transition ends first; then all popups go at once, without animation, and
        // three seconds let the game settle before the next measurement.
        driver.RunUntil(() => !container.IsInTransition, "popups rest");
        if (container.Popups.Count > 0) driver.Game.AsGame(() => container.Pop(playAnimation: false, container.Popups.Count));
        Look(driver, 3);
    }

    static PopupContainer Container(GameDriver driver)
    {
        PopupContainer container = null!;
        driver.Game.AsGame(() => container = PopupContainer.Main);
        return container;
    }

    static void Tell(GameDriver driver, string moment, string times = "") =>
        Console.WriteLine($"{moment,-24}{PictureMegabytes(driver),12:0}{ProcessMegabytes(),12:0}{times}");
}
