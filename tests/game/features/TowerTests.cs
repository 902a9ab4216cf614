/*
 * Plays the chess tower through the running game with taps, raised events and a moved clock, and
 * checks floors, coins and popups. Begin gives a quiet home, Open shows the tower, Accept starts
 * the run, and then Win and Climb take turns, since after a won level the tower waits for a tap on
 * play. CurrentLevelIndex is the floor reached and PreviousLevelIndex the one whose climb has been
 * shown, and much here rests on the gap between the two. Other tests set these fields by hand to
 * reach a state quickly, or begin a second game from what the first one had on disk.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

/// Runs in the chess tower, from the offer at home to the treasure or the fall.
public sealed class TowerTests
{
    const string PopupName = "ChessTowerPopup";
    static readonly DateTime start = new(2027, 3, 1, 9, 30, 0);

    /// <summary>
    /// Asked for at each use and not held in a field, since one test may run several games in turn.
    /// </summary>
    static ChessTowerContainer Tower => Content.Asset<ChessTowerContainer>("chess_tower");
    static PopupContainer Popups => PopupContainer.Main;
    /// <summary>
    /// The scene loaded last is the one that counts as current.
    /// </summary>
    static string Scene(TestGame game) => game.Driver.Game.Scenes.Loaded[^1].Name;

    /// At home, and no guide lies over it.
    static TestGame Begin(Dictionary<string, string>? saved = null, DateTime? now = null)
    {
        var game = new TestGame(saved: saved ?? new() { ["current_level_index"] = "40", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true" }, now: now ?? start);
        // Only a game without a given save has its tower day begun here. One that continues from a
        // save must keep the day and the flags it was saved with.
        if (saved == null)
        {
            Tower.SetFirstStartTimeDayByNowDay();
            Tower.IsFirstOpen = true;
        }
        game.Driver.Run(1);
        // Home may greet with several popups in turn. Each is taken away without animation, and
        // the half second lets the next one come before the count is read again.
        while (Popups.Popups.Count > 0)
        {
            game.Driver.Game.AsGame(() => Popups.Pop(playAnimation: false));
            game.Driver.Run(0.5f);
        }
        return game;
    }

    static void Open(TestGame game)
    {
        game.Show(PopupName);
    }

    /// The tower comes when its contestants have been seen, and its lesson leads into the first level.
    static void Accept(TestGame game)
    {
        game.Tap("accept", 5);
        game.Tap("next");
        AwaitLevel(game);
    }

    /// Play comes when he has jumped, and leads on when it is tapped.
    static void Climb(TestGame game)
    {
        game.Driver.Run(8);
        Assert.Single(Popups.Popups);
        game.Tap("play");
        AwaitLevel(game);
    }

    static void AwaitLevel(TestGame game)
    {
        // Both conditions are needed: the scene may be there while a popup still lies over it, and
        // a tap or an event would then come too early.
        game.Driver.RunUntil(() => Scene(game) == "gameplay" && Popups.Popups.Count == 0, "the level comes");
        game.Driver.Run(2);
        Assert.True(UserData.IsChessModeOpen);
    }

    static void Win(TestGame game)
    {
        // The event stands for playing the level to its end, so no level has to be solved here.
        TestGame.Raise("win_level");
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<WinView>() != null, "the victory comes");
        // A chest may open over the victory. Without these seconds the wait for its absence could
        // be over before it has appeared, and the tap on next would miss.
        game.Driver.Run(3);
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<ChestOpenView>() == null, "the cards have been seen");
        game.Driver.Run(0.5f);
        game.Driver.Tap(game.Driver.Game.Scenes.FindFirst<WinView>()!.Transform.Find("panel/next")!.SceneObject);
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<ChessTowerVisual>() != null, "the tower comes");
        game.Driver.Run(1);
    }

    /// After each climb the tower waits for him.
    [Theory, InlineData("claim", "gameplay"), InlineData("home", "menu")]
    public void Seven_won_levels_lead_to_the_treasure(string leave, string scene)
    {
        using var game = Begin();
        Open(game);
        Accept(game);
        for (var floor = 1; floor <= 7; floor++)
        {
            var before = UserData.GetCurrentCoin();
            Win(game);
            // The climb to this floor is already marked as shown when the tower has come, before
            // anyone taps play.
            Assert.Equal(floor, Tower.PreviousLevelIndex);
            if (floor < 7)
            {
                // A floor pays 50 times its number on top of the level's own coins: for floor 3
                // that is 150, so the sum lies between 250 and 450.
                Assert.InRange(UserData.GetCurrentCoin() - before, 100 + 50 * floor, 300 + 50 * floor);        // the level and its floor
                Climb(game);
            }
            else
            {
                game.Driver.Run(5);
                // The top pays the share of the prize in place of the 350 that its number would
                // give.
                Assert.InRange(UserData.GetCurrentCoin() - before, Tower.ShareOfPrize, Tower.ShareOfPrize + 200);
            }
        }
        Assert.True(Tower.IsWin);
        // Both buttons end the run. They differ only in where they lead, to the next level or to
        // the menu.
        game.Driver.Tap(game.Driver.Find<ChessTowerVisual>().Transform.Find($"won/{leave}")!.SceneObject);
        game.Driver.Run(4);
        Assert.Equal((false, scene), (UserData.IsChessModeOpen, Scene(game)));
        Assert.Null(game.Driver.Game.Scenes.FindFirst<ChessTowerView>());
    }

    [Fact]
    public void The_run_can_begin_right_after_a_victory()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "13", ["chess_towerkeyIsFirstOpen"] = "false",
        });
        game.Driver.Run(1);
        game.Driver.Game.AsGame(() => Content.Asset<Home>("home").Play("home"));
        game.Driver.RunUntil(() => Scene(game) == "gameplay", "the level comes");
        game.Driver.Run(3);
        TestGame.Raise("win_level");
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<WinView>() != null, "the victory comes");
        game.Driver.Run(5);
        // The tower doesn't come by itself over this victory. It is the event raised next that
        // calls it.
        Assert.Empty(Popups.Popups);
        TestGame.Raise("show_chess_tower_popup");
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<ChessTowerView>() != null, "the tower comes");
        game.Driver.Run(1);
        Accept(game);
        // The level won before accepting moves the level index from 13 to 14 but counts for no
        // floor, so the tower still stands at 0.
        Assert.Equal((14, 0, 200), (Content.Asset<IntVariable>("current_level_index").Value, Tower.CurrentLevelIndex,
            UserData.GetCurrentCoin()));
        Win(game);
        Assert.Equal((1, 1), (Tower.CurrentLevelIndex, Tower.PreviousLevelIndex));
    }

    [Fact]
    public void Who_loses_has_to_wait_for_the_next_day()
    {
        using var game = Begin();
        Open(game);
        Accept(game);
        Win(game);
        Climb(game);
        TestGame.Raise("lose_level");
        game.Driver.Run(5);
        game.Tap("tower", 5.5f);
        Assert.True(Tower.IsLose);
        game.Tap("leave", 4);
        Assert.Equal((false, 0), (UserData.IsChessModeOpen, Popups.Popups.Count));

        GoHome(game);
        Open(game);
        // On the same day the popup opens without an accept button, and leaving is what remains.
        Assert.Null(game.Driver.Game.Scenes.FindObject("accept"));
        game.Tap("leave");
        Assert.Empty(Popups.Popups);
        // The day was begun at the start time, so one minute past 24 hours is enough. He then goes
        // through a level and back, so that home is entered anew under the new time.
        Calendar.Now = start.AddDays(1).AddMinutes(1);
        game.Driver.Game.AsGame(() => Content.Asset<Home>("home").Play("home"));
        game.Driver.RunUntil(() => Scene(game) == "gameplay", "the level comes");
        game.Driver.Run(2);
        GoHome(game);
        Open(game);
        Assert.NotNull(game.Driver.Game.Scenes.FindObject("accept"));
    }

    static void GoHome(TestGame game)
    {
        // Go is started without waiting for it, and the driver's steps below carry it to its end.
        game.Driver.Game.AsGame(() => Content.Asset<WayHome>("way_home").Go(() => { }).Forget());
        game.Driver.RunUntil(() => Scene(game) == "menu", "home comes");
        game.Driver.Run(2);
        if (Popups.Popups.Count == 0) return;
        game.Driver.Game.AsGame(() => Popups.Pop(playAnimation: false));
        game.Driver.Run(1);
    }

    [Fact]
    public void Who_goes_home_from_a_won_floor_gets_its_coins_there_and_sees_the_climb_later()
    {
        using var game = Begin();
        Tower.IsShowTutorial = true;
        Tower.InitData();
        Tower.CurrentLevelIndex = 2;
        // Floors 1 and 2 pay 50 + 100. PreviousLevelIndex stays at 0, because the coins are given
        // at home while the climb hasn't been shown yet.
        game.Driver.RunUntil(() => UserData.GetCurrentCoin() == 150, "the floors are paid", 20);
        Assert.Equal(0, Tower.PreviousLevelIndex);
        Open(game);
        game.Driver.Run(6);
        // Opening the tower shows the climb and raises the index to 2, but must not pay the 150 a
        // second time.
        Assert.Equal((2, 150), (Tower.PreviousLevelIndex, UserData.GetCurrentCoin()));
    }

    /// The tower's button, which pays them, is at home for nothing else then.
    [Fact]
    public void Also_who_has_fallen_is_paid_at_home()
    {
        using var game = Begin();
        Tower.InitData();
        (Tower.CurrentLevelIndex, Tower.IsLose) = (3, true);
        // He fell on the third floor, so it pays nothing: 50 + 100 and not 300.
        game.Driver.RunUntil(() => UserData.GetCurrentCoin() == 150, "the two floors below are paid", 20);
    }

    /// Also one without a floor: else he finds himself in a climb that he hasn't asked for.
    [Theory, InlineData(0), InlineData(1)]
    public void A_climb_ends_with_its_day_and_the_next_waits_to_be_accepted(int floors)
    {
        using var game = Begin();
        Tower.InitData();
        Tower.CurrentLevelIndex = floors;
        Calendar.Now = start.AddDays(3);
        // Follow closes the run whose day is over, keeps its result to be told, and begins a day
        // with at most 24 hours left.
        game.Driver.Game.AsGame(Tower.Follow);
        Assert.Equal((false, true), (Tower.IsInitData, Tower.HasResult));
        Assert.InRange(Tower.Left.TotalHours, 0, 24);
        var coins = UserData.GetCurrentCoin();
        Tower.CurrentLevelIndex++;                                  // he was in a level, and wins it
        // The floor won late belongs to no run any more, so nothing is paid for it.
        Assert.Equal((0, coins), (Tower.PayFloors(), UserData.GetCurrentCoin()));
        Open(game);
        Assert.NotNull(game.Driver.Game.Scenes.FindObject("accept"));
    }

    /// What it has brought is told at home.
    [Fact]
    public void A_level_says_and_does_nothing_for_a_climb_whose_day_has_ended_meanwhile()
    {
        using var game = Begin();
        Open(game);
        Accept(game);
        var tag = game.Driver.Find<LevelGoalSelector>().Transform.Find("banner/tags/floor")!.SceneObject;
        Assert.True(tag.ActiveSelf);
        // Moving the day's start back by 24 hours ends the day while the level is being played,
        // without touching the clock.
        Tower.TimeStartDay = start.AddDays(-1);
        game.Driver.Run(2);
        Assert.False(tag.ActiveSelf);
        TestGame.Raise("win_level");
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<WinView>() != null, "the victory comes");
        game.Driver.Run(4);
        game.Tap("next", 6);
        // The way on from the victory leads past the tower: no popup opens, and the result stays
        // waiting.
        Assert.Equal((0, true), (Popups.Popups.Count, Tower.HasResult));
        Assert.Null(game.Driver.Game.Scenes.FindFirst<WinView>());
    }

    /// A killed program, at any moment between the last level and the end of the prize, also when its day is over.
    [Fact]
    public void The_treasure_is_paid_once_whenever_the_game_ends()
    {
        List<Dictionary<string, string>> moments = [];
        int prize;
        using (var game = Begin())
        {
            Tower.InitData();
            Tower.CurrentLevelIndex = 7;
            // Only the last climb is open, so the prize is all that can still be paid and the
            // purse must show exactly that.
            Tower.PreviousLevelIndex = 6;
            prize = Tower.ShareOfPrize;
            Keep();
            game.Driver.Game.AsGame(() => Content.Asset<Home>("home").Show(PopupName));
            // Six states are kept in all: one before the tower opens, four at steps of 1.7 seconds
            // while it shows the victory, and one after the claim.
            for (var i = 0; i < 4; i++)
            {
                game.Driver.Run(1.7f);
                Keep();
            }
            game.Tap("claim");
            Keep();

            void Keep() => moments.Add(game.OnDisk());
        }
        foreach (var saved in moments)
        {
            // Each game gets its own copy of the saved values, because two games begin from the
            // same moment and the first must not change what the second finds.
            using (var next = Begin(new(saved)))
            {
                // As long as the win isn't recorded the tower still calls him, and once it is, the
                // call ends.
                Assert.Equal(!Tower.IsWin, Tower.CallsPlayer);
                Open(next);
                next.Driver.Run(6);
                Assert.Equal(prize, UserData.GetCurrentCoin());
            }
            // The same moment two days later: here Follow has to pay without the tower being
            // opened, and again exactly once.
            using var late = Begin(new(saved), start.AddDays(2));
            late.Driver.Game.AsGame(Tower.Follow);
            Assert.Equal((prize, false), (UserData.GetCurrentCoin(), Tower.IsInitData));
        }
    }

    /// Before whatever else is new, which waits for his next return.
    [Fact]
    public void Who_goes_home_from_the_top_is_greeted_by_the_treasure()
    {
        Dictionary<string, string> saved;
        using (var game = Begin())
        {
            Tower.InitData();
            (Tower.CurrentLevelIndex, Tower.PreviousLevelIndex) = (7, 6);
            // The missions are no longer on offer, so that something else new is there to compete
            // for the greeting.
            Content.Asset<MissionContainer>("missions").IsOffered = false;
            saved = game.OnDisk();
        }
        // Built directly and not by Begin, which would take away the very popup that is expected
        // here.
        using var next = new TestGame(saved: saved, now: start);
        next.Driver.Run(8);
        Assert.IsType<ChessTowerPopup>(Assert.Single(Popups.Popups).Value);
        next.Tap("claim", 5);
        Assert.Empty(Popups.Popups);
    }

    [Fact]
    public void A_treasure_that_was_paid_with_the_end_of_the_day_is_told_once_in_the_tower()
    {
        using var game = Begin();
        Tower.InitData();
        Tower.CurrentLevelIndex = 7;
        // Floors 1 to 6 pay 50 * (1 + 2 + 3 + 4 + 5 + 6) = 1050, and the seventh pays the share.
        var prize = Tower.ShareOfPrize + 1050;                          // with the floors on the way, which he hasn't seen yet
        Calendar.Now = start.AddDays(1.1);
        game.Driver.Game.AsGame(Tower.Follow);
        Assert.Equal(prize, UserData.GetCurrentCoin());
        Open(game);
        // The plus sign and the space after it make sure that the whole sum is found, and not a
        // part of a longer number.
        Assert.Contains($"+{prize} ", game.Driver.Find<ChessTowerView>().Transform.Find("panel/window/offer/text")!.GetComponent<Text>()!.Value,
            StringComparison.Ordinal);
        // Telling it takes the tower off the list of ended events, which keeps it from being told
        // again.
        Assert.False(Content.Asset<EndedEvents>("ended_events_waiting").Has(EndedKind.Tower));
    }

    /// Home greets with the gift and offers the tower later, but he has been there by then.
    [Fact]
    public void Who_finds_the_tower_himself_begins_its_day_and_is_not_offered_it_again()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "40", ["daily_show_time"] = "\"2027-01-01T00:00:00\"", ["chess_towerkeyIsFirstOpen"] = "false",
        });
        game.Driver.Run(1);
        // Takes away the gift, which is due because it was last shown months before.
        game.Driver.Game.AsGame(() => Popups.Pop(playAnimation: false));
        game.Driver.Run(0.5f);
        Assert.False(Tower.IsFirstOpen);
        Open(game);
        Assert.InRange(Tower.Left.TotalHours, 0, 24);
        // The day found this way ends around four in the morning. The added minute keeps an end
        // that falls a moment short of the hour from being read as 3.
        Assert.Equal(4, (Calendar.Now + Tower.Left).AddMinutes(1).Hour);              // nobody comes back right after its end
        Assert.True(Tower.IsFirstOpen);
    }

    [Fact]
    public void A_clock_that_was_set_back_costs_a_day_at_most()
    {
        using var game = new TestGame(scene: "loading");
        Calendar.Now = start.AddDays(40);
        Tower.SetFirstStartTimeDayByNowDay();
        Calendar.Now = start;
        Tower.Follow();
        // The day began 40 days ahead of the clock. Follow begins it anew at the present time, so
        // a full 24 hours remain and not 41 days.
        Assert.InRange(Tower.GetTimeRemainingBySecond(), 24 * 3600 - 1, 24 * 3600);
    }

    [Fact]
    public void Ten_thousand_runs_lose_nobody_and_share_the_prize_evenly()
    {
        using var game = new TestGame(scene: "loading");
        const int runs = 10000;
        var prizes = new Dictionary<int, int>();
        for (var run = 0; run < runs; run++)
        {
            Tower.InitData();
            // Eight counts, from the ground at 0 to the top at 7.
            var left = Enumerable.Range(0, 8).Select(Tower.ContestantsAt).ToArray();
            Assert.Equal((100, 1 + Tower.NumBotEnd), (left[0], left[7]));
            Assert.InRange(left[1], 50, 73);
            // Nobody joins on the way, so the counts must already stand in falling order.
            Assert.Equal(left.OrderDescending(), left);
            prizes[Tower.ShareOfPrize] = prizes.GetValueOrDefault(Tower.ShareOfPrize) + 1;
        }
        // These are 10000 divided by 9, 8, 7, 6 and 5 and rounded down, so five to nine share the
        // prize, the player among them.
        Assert.Equal([1111, 1250, 1428, 1666, 2000], prizes.Keys.Order());
        // Five prizes at even odds give about 2000 runs each, and 1800 to 2200 allows for chance.
        Assert.All(prizes.Values, count => Assert.InRange(count, runs * 0.18, runs * 0.22));
    }
}
