using System.IO;
using System.Linq;

namespace Lavafall.Game.Tests.Levels;

/// What the victory fills and opens.
public sealed class WinProgressTests : IDisposable
{
    readonly TestGame game = new(saved: new() { ["current_level_index"] = "12", ["win_gift_progress"] = "90" });

    public void Dispose() => game.Dispose();

    /// Twelve wins from level 10 on. The chest is due whenever the bar is full; here it always is.
    [Theory]
    [InlineData(10, false, true, false, "")]
    [InlineData(11, false, true, false, "Chest")]
    [InlineData(12, false, true, false, "Race")]
    [InlineData(14, false, false, false, "Tower")]
    [InlineData(14, true, false, false, "")]
    [InlineData(20, true, false, false, "Mission")]
    [InlineData(27, true, true, true, "Race")]
    public void Features_show_themselves_after_their_level(
        int won, bool isTowerKnown, bool isGiftFull, bool isRaceWon, string opens) =>
        Assert.Equal(opens, $"{WinOpenings.Find(won, won, isGiftFull, true, isRaceWon, isRaceWon, isTowerKnown)}");

    [Fact]
    public void A_race_that_nobody_runs_calls_once_in_a_game()
    {
        var calls = Enumerable.Range(21, 6).Count(won =>
            WinOpenings.Find(won, won, false, true, isRacing: false, false, true) == WinOpening.Race);
        Assert.Equal((1, 6), (calls, UserData.NumRaceLevelWinToCheck));
    }

    /// The full bar is followed by the figure itself.
    [Fact]
    public void New_faces_come_right_after_their_bar_is_full()
    {
        var faces = Content.Asset<IntroducingContainer>("new_faces").ListIntroducingUnit;
        foreach (var face in faces)
        {
            var picture = face.icon.Name[(face.icon.Name.LastIndexOf('/') + 1)..];
            var figure = picture switch
            {
                "jester-boss" => "jester", "jack-morvalk" => "scarecrow",
                "main-character-doppleganger" => "dark_explorer",
                _ => picture.Replace('-', '_'),
            };
            var first = Enumerable.Range(1, 96).First(level => Board(level).Contains($"\"{figure}\""));
            Assert.Equal((figure, first - 1), (figure, face.level));
        }

        static string Board(int level)
        {
            var file = $"levels/level_{level:000}.json";
            var path = Path.Combine(Checkout.Content, file);
            return File.Exists(path) ? File.ReadAllText(path) : "";
        }
    }

    [Fact]
    public void The_way_on_waits_for_the_chest_and_the_bar_begins_anew_when_it_is_there()
    {
        var driver = game.Driver;
        driver.Run(1);
        driver.Tap(driver.Find("play"));
        driver.Run(4);
        var progress = driver.Game.Scenes.FindFirst<WinProgress>(includeInactive: true)!;
        TestGame.Raise("show_win");
        driver.Run(1.8f);
        Assert.Equal(100, Gift.Value);
        driver.Run(1.7f);
        Assert.Equal((0, 0, false), (Gift.Value, UserData.NumChest1Open, progress.IsDone));
        var cards = Content.Asset<CardContainer>("cards").Count;
        Assert.InRange(cards, 1, 2);
        driver.Run(3);
        driver.Tap(driver.Find("tap"));
        driver.Run(1);
        Assert.Equal(cards, Content.Asset<AchievementTaskSO>("achievement_collect_cards").CurrentCount);
        Assert.True(progress.IsDone);
    }

    static IntVariable Gift => Content.Asset<IntVariable>("win_gift_progress");
}
