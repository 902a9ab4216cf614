/*
 * Tests the hour-long race against four bots at two depths. Some tests build RaceStandings
 * straight from seconds, wins and paces and check the sums; the others start a TestGame, join the
 * race and move Calendar.Now to let time pass. Ranks count from 0, so 0 is the first place. Where
 * coins are at stake, the save is copied with OnDisk, the first game is disposed and a second one
 * starts from the copy. Open clears away what greets the player before it shows the race popup.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

/// The race: who stands where, and that the coins come once.
public sealed class RaceTests
{
    static readonly DateTime start = new(2027, 3, 1, 9, 30, 0);

    /// Seconds for a level of bots 1 to 4; a minus marks one that may not finish.
    static RaceStandings Standings(float seconds, int points, int? paidRank = null, params int[] paces) =>
        new([.. paces.Select((pace, i) => new RaceBotData
        {
            ShowOrder = i + 1, DataConfig = new() { SecondPerLevel = System.Math.Abs(pace), IsReachMaxLevel = pace > 0 },
        })], seconds, 15, points, paidRank);

    /// <summary>
    /// A bot's level is how often its pace fits into the time: at 300 s the paces 50, 75, 110 and
    /// 150 give 6, 4, 2 and 2. The goal of 15 caps it, and a bot that may not finish stops at 14,
    /// though 3599 / 150 would be 23. With 4 points the player ties with bot 2 and has two ahead of
    /// him, hence rank 2; with 5 he passes it.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4, "1:0 2:0 3:0 4:0")]
    [InlineData(300, 4, 2, "1:6 2:4 3:2 4:2")]                        // a tie puts the player behind
    [InlineData(300, 5, 1, "1:6 2:4 3:2 4:2")]
    [InlineData(3599, 14, 4, "1:15 2:15 3:15 4:14")]
    [InlineData(3599, 17, 3, "1:15 2:15 3:15 4:14")]                  // more than the goal is the goal
    public void Bots_advance_with_the_clock(int seconds, int points, int rank, string order)
    {
        var standings = Standings(seconds, points, null, 50, 75, 110, -150);
        Assert.Equal(rank, standings.PlayerRank);
        // Bots is read in the order it has, so the string checks the sorting as well as the
        // levels.
        Assert.Equal(order, string.Join(' ', standings.Bots.Select(bot => $"{bot.Data.ShowOrder}:{bot.Level}")));
        Assert.Equal(System.Math.Min(points, 15), standings.PlayerLevel);
    }

    /// With the paces of the game, and a win every 75 seconds: somebody is always near, and he has to be overtaken.
    [Fact]
    public void Who_wins_fast_has_rivals_too()
    {
        using var game = new TestGame(scene: "loading");
        var race = Content.Asset<RaceContainer>("race");
        Calendar.Now = start;
        race.Join();
        List<int> ranks = [];
        for (var wins = 1; wins < 15; wins++)
        {
            Calendar.Now = start.AddSeconds(75 * wins);
            race.CountWin();
            var standings = race.Standings();
            ranks.Add(standings.PlayerRank);
            // The bounds hold in both directions: after 5 wins the leading bot has to be between 2
            // and 8.
            Assert.InRange(standings.Bots[0].Place, wins - 3f, wins + 3f);
        }
        // Sorting downwards must change nothing: with a win the rank may stay or improve, but not
        // get worse. He starts third and ends first.
        Assert.Equal(ranks.OrderByDescending(rank => rank), ranks);
        Assert.Equal((2, 0), (ranks[0], ranks[^1]));
    }

    /// However fast he wins, and after a rest, too.
    [Fact]
    public void The_others_take_a_minute_for_a_level()
    {
        using var game = new TestGame(scene: "loading");
        var race = Content.Asset<RaceContainer>("race");
        Calendar.Now = start;
        race.Join();
        // Holds the level last seen for a bot and the second in which it was reached. A missing
        // entry reads as (0, 0), so the first level is measured from the join.
        Dictionary<int, (int Level, int Second)> last = [];
        for (var second = 1; second < 1200; second++)
        {
            Calendar.Now = start.AddSeconds(second);
            // Three quick wins, a rest of fourteen minutes and four more wins: both could tempt a
            // bot to hurry.
            if (second is 18 or 40 or 60 or 900 or 920 or 935 or 950) race.CountWin();
            foreach (var bot in race.Standings().Bots)
            {
                var (level, since) = last.GetValueOrDefault(bot.Data.ShowOrder);
                if (bot.Level == level) continue;
                // The clock goes second by second, so a bot that skips a level is caught here.
                Assert.Equal(level + 1, bot.Level);
                Assert.True(second - since >= 60, $"{bot.Data.BotName} has taken {second - since} s for level {bot.Level}");
                last[bot.Data.ShowOrder] = (bot.Level, second);
            }
        }
        // Four entries mean that all the bots have moved; otherwise a race that stands still would
        // pass.
        Assert.Equal(4, last.Count);
    }

    [Fact]
    public void Everybody_has_a_face_of_his_own()
    {
        using var game = new TestGame(scene: "loading");
        var race = Content.Asset<RaceContainer>("race");
        for (var i = 0; i < 20; i++)
        {
            race.Join();
            Assert.Equal(4, race.ListRaceBotData.Select(bot => bot.AvatarOrder).Distinct().Count());
        }
    }

    [Fact]
    public void Who_was_paid_keeps_his_place()
    {
        // By his 15 wins at 3599 s the player ties with three bots and would have rank 3. The paid
        // rank 1 overrides that, and the bots leave it free: 0, then 2 and 3.
        var standings = Standings(3599, 15, paidRank: 1, 50, 75, 110, -150);
        Assert.Equal(1, standings.PlayerRank);
        Assert.Equal([0, 2, 3], standings.Bots.Take(3).Select(bot => bot.Rank));
    }

    [Fact]
    public void The_coins_are_on_the_disk_before_the_player_takes_them_and_come_once()
    {
        Dictionary<string, string> saved;
        using (var game = new TestGame(saved: new() { ["current_level_index"] = "12" }))
        {
            Open(game, start);
            game.Tap("accept");
            Assert.True(UserData.IsInRaceEvent);
            game.Driver.Run(8);
            game.Driver.Tap(game.Driver.Find("rows").Transform.Find("play")!.SceneObject);      // until then nothing happens by itself
            game.Driver.RunUntil(() => game.Driver.Game.Scenes.Loaded[^1].Name == "gameplay", "the first level comes", 8);
            UserData.AddCurrentPointRace(15);
            Calendar.Now = start.AddMinutes(9);
            game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
            game.Driver.RunUntil(() => Popups.Popups.Count == 1, "home shows the race that he has won");
            game.Tap("close");                                         // the planes still fly
            Assert.Single(Popups.Popups);
            game.Driver.Run(2);
            Assert.True(game.Driver.Find("claim").ActiveInHierarchy);
            // Copied before claim is tapped, so the next game finds the coins only if the victory
            // itself has stored them.
            saved = game.OnDisk();
        }
        using var next = new TestGame(saved: saved);
        // The coins are there before the popup opens again; opening it must neither pay a second
        // time nor find him still racing.
        Assert.Equal(500, UserData.GetCurrentCoin());
        Open(next, start.AddMinutes(20));
        next.Driver.Run(3);
        Assert.False(UserData.IsInRaceEvent);
        Assert.Equal(500, UserData.GetCurrentCoin());
    }

    /// As the next test finds them.
    [Theory, InlineData(0, 7), InlineData(1, 3), InlineData(2, 2)]
    public void The_offer_tells_how_many_wins_a_place_takes(int rank, int wins)
    {
        using var game = new TestGame(scene: "loading");
        Assert.Equal(wins, Content.Asset<RaceContainer>("race").WinsForRank(rank));
    }

    /// With the paces of the game: ten minutes are enough for a good place. Wins after the hour count for nothing.
    [Theory]
    [InlineData(15, 500)]
    [InlineData(7, 500)]
    [InlineData(6, 300)]
    [InlineData(3, 300)]
    [InlineData(2, 200)]
    [InlineData(1, 50)]
    public void Who_has_flown_gets_his_coins_by_his_place_at_the_finish_however_late_he_comes_home(int wins, int coins)
    {
        Dictionary<string, string> saved;
        using (var game = new TestGame(scene: "loading"))
        {
            var race = Content.Asset<RaceContainer>("race");
            Calendar.Now = start.AddHours(-4);
            race.Join();
            Calendar.Now = start.AddHours(-4).AddMinutes(19);
            // All these wins fall in minute 19, so the bots have had the same time in each row and
            // the number of wins decides.
            for (var win = 0; win < wins; win++) race.CountWin();
            Calendar.Now = start.AddHours(-4).AddMinutes(61);
            // Minute 61 is too late. If this win counted, 6 would become 7 and bring 500 instead
            // of 300.
            race.CountWin();
            saved = game.OnDisk();
        }
        saved["current_level_index"] = "17";
        using var next = new TestGame(saved: saved);
        Calendar.Now = start;
        next.Driver.Run(5);
        // A full score brings up the race view at home by itself. With fewer wins it stays away,
        // so the result is taken directly to compare the coins.
        Assert.Equal(wins == 15, next.Driver.Game.Scenes.FindFirst<RaceEventView>() != null);
        if (wins < 15) next.Driver.Game.AsGame(() => Content.Asset<RaceContainer>("race").TakeResult());
        Assert.Equal(coins, UserData.GetCurrentCoin());
    }

    [Fact]
    public void The_race_tells_how_it_has_ended_before_it_offers_another()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "12" });
        Calendar.Now = start;
        Data.Save("daily_show_time", start);                           // that day's gift has greeted him
        Content.Asset<RaceContainer>("race").Join();
        Open(game, start.AddHours(1).AddSeconds(-2.5));
        game.Driver.Run(4);                                            // the hour ends before the player's eyes
        string Counter() => game.Driver.Find<PopupPurse>().SceneObject.GetComponentInChildren<Text>()!.Value!;
        game.Tap("leave");
        // The 50 coins are his already while the purse still shows 0: the balance doesn't wait for
        // claim, the counter does.
        Assert.Equal((50, "0"), (UserData.GetCurrentCoin(), Counter()));
        game.Tap("claim", thenWait: 3);
        Assert.Equal("50", Counter());
        Assert.Equal("300", game.Driver.Find("prize 1").Transform.Find("coins")!.GetComponent<Text>()!.Value);
        game.Tap("later");
        Content.Asset<RaceContainer>("race").Join();
        Calendar.Now = start.AddHours(10);                             // and while he is elsewhere
        game.Show("RaceEventPopup");
        // The second race also ended without a win, so 50 more are stored, and the purse is again
        // one prize behind.
        Assert.Equal((100, "50"), (UserData.GetCurrentCoin(), Counter()));
        game.Tap("claim", thenWait: 3);
        game.Tap("later");
        game.Driver.Run(3);
        Assert.DoesNotContain(Popups.Popups, popup => popup.Value is EndedEventPopup);
    }

    [Fact]
    public void The_others_fly_on_while_the_player_looks()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "12" });
        Calendar.Now = start;
        Data.Save("daily_show_time", start);
        Content.Asset<RaceContainer>("race").Join();
        Open(game, start);
        float[] Planes() => [.. game.Driver.Find<RaceEventView>().SceneObject.GetComponentsInChildren<RaceEventItem>()
            .Select(item => item.Transform.Find("plane")!.LocalPosition.X)];
        game.Driver.Run(1);
        var before = Planes();
        Calendar.Now = start.AddMinutes(58);
        game.Driver.Run(4);
        // Zip pairs the planes by index, now against before, so the view has to keep its items in
        // the same order. The player has won nothing; the four that moved are the bots.
        Assert.Equal(4, Planes().Zip(before).Count(plane => plane.First > plane.Second));
    }

    /// The clock below the button at home hears of a new race also while another page is there.
    [Fact]
    public void A_clock_that_nobody_sees_starts_when_it_is_seen_again()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "29", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        });
        game.Driver.Run(1);
        var button = Content.Asset<Home>("home").Scene!.Find("RaceEventPopup")!.SceneObject;
        var time = button.Transform.Find("clock/pill/time")!.GetComponent<Text>()!;
        Assert.False(button.ActiveSelf);                                // who doesn't race has no need of it
        game.Tap("adventure_tab");
        Calendar.Now = start;
        Content.Asset<RaceContainer>("race").Join();
        Calendar.Now = start.AddMinutes(30);
        game.Tap("castle_tab", thenWait: 2);
        Assert.True(button.ActiveSelf);
        // An hour less thirty minutes and the two seconds of waiting leaves about 29:58, so the
        // seconds stay open.
        Assert.StartsWith("00:29:", time.Value, StringComparison.Ordinal);
    }

    static PopupContainer Popups => PopupContainer.Main;

    /// <summary>
    /// Popups are closed one at a time, with half a second after each in which another may come.
    /// The clock is set after that, so the clearing takes nothing from the time under test.
    /// </summary>
    static void Open(TestGame game, DateTime now)
    {
        game.Driver.Run(1);
        while (Popups.Popups.Count > 0)
        {
            game.Driver.Game.AsGame(() => Popups.Pop(playAnimation: false));
            game.Driver.Run(0.5f);
        }
        Calendar.Now = now;
        game.Show("RaceEventPopup");
    }
}
