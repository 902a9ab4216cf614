/*
 * Checks what follows a won level: the gift bar fills, a chest gives cards, and news, a race's end
 * or a coming figure take their turn. The tests share one game that starts at level index 12 with
 * the bar at 90. Most begin with BeginLevel, raise "show_win" and then let time pass in measured
 * steps, so the seconds between two assertions belong to what is tested. The two tests about news
 * and new faces only set or read assets and play nothing.
 */
using System.IO;
using System.Linq;

namespace Lavafall.Game.Tests.Levels;

/// What the victory fills and opens.
public sealed class WinProgressTests : IDisposable
{
    readonly TestGame game = new(saved: new() { ["current_level_index"] = "12", ["win_gift_progress"] = "90" });

    public void Dispose() => game.Dispose();

    /// By the number of the won level: only what he has won there. Offers wait at home.
    [Theory]
    [InlineData(10, true, "")]
    [InlineData(11, true, "news_card_chest")]
    [InlineData(12, true, "news_card_chest")]
    [InlineData(12, false, "", null)]
    [InlineData(14, false, "")]
    [InlineData(20, false, "")]
    [InlineData(27, true, "news_race_won", 15)]
    public void One_thing_at_most_opens_over_a_victory(int won, bool isGiftFull, string opens, int? raceWins = 14)
    {
        (Content.Asset<IntVariable>("current_level_index").Value, Gift.Value) = (won, isGiftFull ? 100 : 50);
        Content.Asset<ChessTowerContainer>("chess_tower").IsFirstOpen = false;
        // A null in the row stands for a player outside the race, who then has 0 points. The other
        // rows join with 14, which opens no race news, while 15 does so even though the bar is
        // full too.
        if (raceWins != null) Race.Join();
        UserData.SetCurrentPointRace(raceWins ?? 0);
        Race.Follow();
        // No news at all is read as an empty name, so "" in a row means that nothing may open.
        Assert.Equal(opens, Content.Asset<NewsInOrder>("news").AtVictory?.Name ?? "");
    }

    /// The full bar is followed by the figure itself.
    [Fact]
    public void New_faces_come_right_after_their_bar_is_full()
    {
        var faces = Content.Asset<IntroducingContainer>("new_faces").ListIntroducingUnit;
        foreach (var face in faces)
        {
            // Without a slash LastIndexOf gives -1, and the whole name is taken.
            var picture = face.icon.Name[(face.icon.Name.LastIndexOf('/') + 1)..];
            // Pictures and figures are named alike but for hyphens and underscores. The exceptions
            // are listed, and a new face whose names differ otherwise needs a line here.
            var figure = picture switch
            {
                "jester-boss" => "jester", "jack-morvalk" => "scarecrow",
                "main-character-doppleganger" => "dark_explorer",
                _ => picture.Replace('-', '_'),
            };
            // The lowest level whose file names the figure in quotes. First throws when no level
            // up to 96 has it.
            var first = Enumerable.Range(1, 96).First(level => Board(level).Contains($"\"{figure}\""));
            // A figure first met in level 14 must carry level 13. Its name stands on both sides so
            // that a failure tells which face is wrong.
            Assert.Equal((figure, first - 1), (figure, face.level));
        }

        static string Board(int level)
        {
            var file = $"levels/level_{level:000}.json";
            var path = Path.Combine(Checkout.Content, file);
            // A number without a file counts as an empty board, so gaps between the levels do not
            // stop the search.
            return File.Exists(path) ? File.ReadAllText(path) : "";
        }
    }

    [Fact]
    public void The_way_on_waits_for_the_chest_and_the_bar_begins_anew_when_it_is_there()
    {
        var driver = BeginLevel();
        // Inactive objects are searched too, because this is fetched before the victory is shown.
        var progress = driver.Game.Scenes.FindFirst<WinProgress>(includeInactive: true)!;
        TestGame.Raise("show_win");
        driver.Run(1.8f);
        // After 1.8 seconds the bar has gone from 90 to 100. At 3.5 seconds the chest has taken it
        // back to 0, but the way on is still closed.
        Assert.Equal(100, Gift.Value);
        driver.Run(1.7f);
        Assert.Equal((0, 0, false), (Gift.Value, UserData.NumChest1Open, progress.IsDone));
        var cards = Content.Asset<CardContainer>("cards").Count;
        Assert.InRange(cards, 1, 2);
        // Nothing else asks for him soon
        var (news, level) = (Content.Asset<NewsInOrder>("news"), Content.Asset<IntVariable>("current_level_index"));
        // The news stays quiet at this level index and at the next one, and may speak again at the
        // second. The index is put back afterwards for the rest of the test.
        Assert.True(news.HasJustTold);
        level.Value++;
        Assert.True(news.HasJustTold);
        level.Value++;
        Assert.False(news.HasJustTold);
        level.Value -= 2;
        driver.RunUntil(() => progress.IsDone, "the cards have been seen", 12);
        // The achievement has counted each card from the chest once.
        Assert.Equal(cards, Content.Asset<AchievementTaskSO>("achievement_collect_cards").CurrentCount);

        // The gift of the day greets also who has had a chest on his way
        Data.DeleteKey("daily_show_time");
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        driver.Run(2);
        Assert.IsType<DailyRewardPopup>(Assert.Single(PopupContainer.Main.Popups).Value);
    }

    [Fact]
    public void Who_comes_next_is_still_announced_after_a_chest_has_opened_over_it()
    {
        var driver = BeginLevel();
        // The index moves from 12 to 13 while the bar still starts near its end, so that one
        // victory has both a chest to open and a figure to announce.
        Content.Asset<IntVariable>("current_level_index").Value = 13;
        TestGame.Raise("show_win");
        var progress = driver.Game.Scenes.FindFirst<WinProgress>(includeInactive: true)!;
        driver.Run(4);
        // Makes sure that the chest really stands in the way at this moment. Otherwise the
        // announcement below would prove nothing.
        Assert.False(progress.IsDone);
        driver.RunUntil(() => progress.IsDone, "the cards have been seen", 20);
        driver.Run(5);
        Assert.Contains("Next level: Werewolf!",
            driver.Find<WinIntroducing>().SceneObject.GetComponentsInChildren<Text>().ConvertAll(text => text.Value));
    }

    [Fact]
    public void The_chest_follows_the_end_of_a_race()
    {
        var driver = BeginLevel();
        var progress = driver.Game.Scenes.FindFirst<WinProgress>(includeInactive: true)!;
        Race.Join();
        UserData.SetCurrentPointRace(14);
        TestGame.Raise("show_win");
        driver.Run(5);
        // The button for the next level must be missing as long as the race popup is open.
        Assert.Null(driver.Game.Scenes.FindObject("next"));         // nothing slides over it
        Assert.IsType<RaceEventPopup>(Assert.Single(PopupContainer.Main.Popups).Value);
        // Only closing the race popup lets the chest go on: two seconds later the bar is empty and
        // the cards are there.
        driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: true));
        driver.Run(2);
        Assert.Equal((0, 0), (Gift.Value, UserData.NumChest1Open));
        Assert.InRange(Content.Asset<CardContainer>("cards").Count, 1, 2);
        driver.RunUntil(() => progress.IsDone, "the cards have been seen", 12);
        driver.Run(0.5f);
        Assert.NotNull(driver.Game.Scenes.FindObject("next"));
    }

    /// From home.
    GameDriver BeginLevel()
    {
        // The driver belongs to the game of the test, which disposes it. The waits give the home
        // screen and then the level time to appear.
        var driver = game.Driver;
        driver.Run(1);
        driver.Tap(driver.Find("play"));
        driver.Run(4);
        return driver;
    }

    static RaceContainer Race => Content.Asset<RaceContainer>("race");
    static IntVariable Gift => Content.Asset<IntVariable>("win_gift_progress");
}
