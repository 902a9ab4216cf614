/*
 * Plays levels, adds points and taps through the achievement list to check what is counted and
 * what is paid. Each test starts a TestGame, mostly from a small save that sets the level and the
 * progress of a few goals, and then reads the content assets, UserData or the texts on the screen.
 * Because those assets belong to the running game, they are looked up after it has started. Tests
 * of the list let it stand for a moment before they tap, since rows and buttons change while
 * rewards are being shown.
 */
using System.IO;
using System.Linq;

namespace Lavafall.Game.Tests;

/// What the player does counts for his achievements, and the list gives their rewards.
public sealed class AchievementTests
{
    [Fact]
    public void A_won_level_counts_its_pins_and_enemies_once_and_a_lost_one_nothing()
    {
        using (var game = new TestGame(level: 9))
        {
            Assert.Equal(ELevelState.LEVEL_LOSE,
                ProofRound.Play(game.Driver, () => ProofPlayer.Play(game.Driver.Find<LevelProof>().Lose)));
            game.Driver.Run(4);
            Assert.Equal((0, 0, 0), Counted);
        }
        // This game starts without a save, so the counts begin at zero again and (3, 1, 1) comes
        // from the won round alone: three pins, one enemy, one win.
        using (var game = new TestGame(level: 9))
        {
            Assert.Equal(ELevelState.LEVEL_WIN,
                ProofRound.Play(game.Driver, () => ProofPlayer.Play(game.Driver.Find<LevelProof>().Win)));
            game.Driver.Run(4);
            Assert.Equal((3, 1, 1), Counted);
            // Raising the win event a second time must leave the counts as they are.
            TestGame.Raise("show_win");
            Assert.Equal((3, 1, 1), Counted);
        }
    }

    /// <summary>
    /// The season starts at a highest of 120. Resetting to 0 and 50 stays below it and counts
    /// nothing; 130 lies 10 above it, so the mission stands at 10. The new season starts from zero,
    /// and its first 5 points count in full: 10 + 5 = 15.
    /// </summary>
    [Fact]
    public void Kingdom_points_count_for_the_mission_only_above_the_highest_of_the_season()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "30", ["user_current_point_kingdom"] = "120",
        });
        var missions = Content.Asset<MissionContainer>("missions");
        missions.ResetNewEvent();
        // Sets the type through its saved key, after the reset, so that the mission asks for
        // kingdom points whatever stood there before.
        Data.Save(missions.Guid + "keyTypeMissionCurrent", ETypeMission.PointKingdom);
        foreach (var points in (int[])[0, 50, 130])
        {
            UserData.ResetPointKingdom();
            UserData.AddPointKingdom(points);
            TestGame.Raise("update_kingdom_point");
        }
        Assert.Equal(10, missions.CountTargetCurrent);

        Content.Asset<KingdomSeason>("kingdom_season").Continue();
        UserData.AddPointKingdom(5);
        TestGame.Raise("update_kingdom_point");
        Assert.Equal(15, missions.CountTargetCurrent);
    }

    [Fact]
    public void A_new_mission_counts_every_point_also_after_a_raid()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "30", ["user_current_point_kingdom"] = "90",
        });
        // The raid comes before the mission begins: 90 - 40 = 50, and the 30 points lead to 80,
        // still below the earlier 90. They count nevertheless, as one level passed and 10 points
        // towards the next.
        UserData.MinusPointKingdom(40);
        var missions = Content.Asset<MissionContainer>("missions");
        missions.ResetNewEvent();
        Data.Save(missions.Guid + "keyTypeMissionCurrent", ETypeMission.PointKingdom);
        UserData.AddPointKingdom(30);
        TestGame.Raise("update_kingdom_point");
        Assert.Equal((1, 10), (missions.LevelCurrent, missions.CountTargetCurrent));
    }

    /// The game was left open overnight.
    [Fact]
    public void Who_comes_back_after_a_raid_earns_every_point_for_the_mission()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "30", ["user_current_point_kingdom"] = "90",
        });
        game.Driver.Run(1);
        var missions = Content.Asset<MissionContainer>("missions");
        missions.ResetNewEvent();
        Data.Save(missions.Guid + "keyTypeMissionCurrent", ETypeMission.PointKingdom);
        // Here the raid falls into a running mission: 90 - 20 = 70, then 70 + 30 = 100. Measured
        // against the old 90 only 10 points would count, too few for the level that is expected
        // here.
        UserData.MinusPointKingdom(20);
        // The clock jumps while the game stays open. The two seconds after it give the game frames
        // in which to notice the absence, before new points come in.
        Calendar.Now = Calendar.Now.AddHours(9);
        game.Driver.Run(2);
        UserData.AddPointKingdom(30);
        TestGame.Raise("update_kingdom_point");
        Assert.Equal((1, 10), (missions.LevelCurrent, missions.CountTargetCurrent));
    }

    [Fact]
    public void Goals_are_named_as_a_source_of_bombs_only_while_one_of_them_brings_some()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "30" });
        var bombs = Content.Asset<GoalPrize>("goal_bombs");
        var goal = Content.Asset<AchievementTaskSO>("achievement_pull_pin");
        // One entry for each level of the goal, read before it is raised: the third and the fifth
        // level bring bombs, those between them don't.
        foreach (var brings in (bool[])[false, false, true, false, true])
        {
            Assert.Equal(brings, bombs.HasPrize);
            goal.IncreaseLevel();
        }
    }

    [Fact]
    public void Holding_off_raids_leads_to_where_shields_come_from()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "19", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        });
        game.Driver.Run(1);
        game.Show("AchievementPopup", 3);
        // The row is found by a word of its title, so the test doesn't depend on where the list
        // sorts it.
        var raids = game.Driver.Game.Scenes.FindAll<AchievementItem>()
            .First(row => row.Transform.Find("title")!.GetComponent<Text>()!.Value.Contains("raids", StringComparison.Ordinal));
        game.Driver.Game.AsGame(() => raids.Transform.Find("go")!.GetComponent<Button>()!.Click());
        game.Driver.Run(1);
        Assert.Equal("Shields", game.Driver.Find<ResourceWaysView>().Transform.Find("panel/ribbon/title")!.GetComponent<Text>()!.Value, ignoreCase: true);
    }

    [Fact]
    public void One_tap_claims_all_that_waits()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "19", ["achievement_win_levelskeyCountCurrent"] = "20", ["achievement_pull_pinkeyCountCurrent"] = "60",
        });
        game.Driver.Run(1);
        var goals = Content.Asset<AchievementContainer>("achievements");
        var due = 0;
        // Adds up the coins of each level whose target is reached, from level 0 because the save
        // has no claimed ones. The inner loop stops at the first target above the count, so each
        // row needs such a target. With 20 won levels, the reward for 20 is included and the one
        // for 50 is not.
        foreach (var row in goals.ListAchievementItemData)
            for (var level = 0; row.taskData.CurrentCount >= row.taskData.ListTargetCount[level]; level++)
                due += row.ListAchievementReward[level].rewardData.GetResourceInItemReward().Coin;
        game.Show("AchievementPopup");
        game.Tap("claim all");
        Assert.Equal((due, 0), (UserData.GetCurrentCoin(), goals.Waiting));
        // The button may be gone or merely inactive; both give null. If it still shows, the
        // failure names it.
        Assert.Null(game.Driver.Game.Scenes.FindObject("claim all") is { ActiveSelf: true } shown ? shown : null);
    }

    [Fact]
    public void A_chest_opens_to_its_end_and_gives_its_reward_once()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "19", ["achievement_win_levelskeyCountCurrent"] = "20",
            ["achievement_win_levelskeyLevelCurrent"] = "1",
        });
        game.Driver.Run(1);
        game.Show("AchievementPopup", 3);
        var rows = game.Driver.Game.Scenes.FindAll<AchievementItem>();
        Assert.Equal(10, rows.Count());
        var row = rows.First().Transform;
        string Title() => row.Find("title")!.GetComponent<Text>()!.Value;
        var claim = row.Find("claim")!.SceneObject;
        Assert.Equal("Win 20 levels", Title());

        // A real tap and then the bare click event, with no frames run in between: the second must
        // find the reward already taken, or coins and star would double.
        game.Driver.Tap(claim);
        claim.GetComponent<Button>()!.OnClick.Invoke();
        Assert.Equal((80, 1), (UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange()));
        // The level is on disk before the chest has opened, so ending the game now can't bring the
        // reward back.
        Assert.Equal("2", game.OnDisk()["achievement_win_levelskeyLevelCurrent"]);
        // The row keeps its old title while the chest opens and moves on to the next target only
        // afterwards.
        game.Driver.Run(0.3f);
        Assert.Equal("Win 20 levels", Title());
        game.Driver.Run(2);
        Assert.Equal("Win 50 levels", Title());
        Assert.Equal("1", game.Driver.Find("counters").Transform.Find("stars/amount")!.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void Who_taps_on_in_the_same_place_takes_one_reward_after_the_other()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "19", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
            ["achievement_pull_pinkeyCountCurrent"] = "15",
            ["achievement_win_levelskeyCountCurrent"] = "5", ["achievement_spinkeyCountCurrent"] = "3",
        });
        game.Driver.Run(1);
        game.Show("AchievementPopup", 3);
        // The place is taken once and kept. After each claim the next row with a reward has to
        // move up under the finger, so that the coins go 50, 100, 150.
        var place = GameDriver.ScreenPlace(game.Driver.Game.Scenes.FindAll<AchievementItem>().First().Transform.Find("claim")!.SceneObject);
        for (var claims = 1; claims <= 3; claims++)
        {
            game.Driver.TapScreen(place);
            game.Driver.Run(4);
            Assert.Equal(50 * claims, UserData.GetCurrentCoin());
        }
    }

    /// The last reward gives way to the button that leads out of the list.
    [Theory, InlineData(1), InlineData(2), InlineData(2.8f)]
    public void Who_taps_on_after_the_last_reward_stays_in_the_list(float pause)
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "19", ["achievement_pull_pinkeyCountCurrent"] = "15" });
        game.Driver.Run(1);
        game.Show("AchievementPopup", 3);
        var place = GameDriver.ScreenPlace(game.Driver.Game.Scenes.FindAll<AchievementItem>().First().Transform.Find("claim")!.SceneObject);
        game.Driver.TapScreen(place);
        // The pauses are shorter than the 4 seconds between claims in the test above, so the
        // second tap comes while the list may still be changing.
        game.Driver.Run(pause);
        game.Driver.TapScreen(place);
        game.Driver.Run(1);
        Assert.NotNull(game.Driver.Find<AchievementView>());
    }

    /// The reward has been fetched for him, or all of them are taken at once: other rows stand there, and lead out of the list.
    [Theory, InlineData(true), InlineData(false)]
    public void Who_taps_where_he_awaits_a_reward_stays_in_the_list(bool isFetched)
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "19", ["achievement_win_levelskeyCountCurrent"] = "5", ["achievement_spinkeyCountCurrent"] = "3",
        });
        game.Driver.Run(1);
        // Claimed before the list opens, so the first row has nothing to give when it appears.
        if (isFetched) game.Driver.Game.AsGame(() => Content.Asset<AchievementContainer>("achievements").ClaimAll());
        // The short wait matters: the tap has to come soon after the rows appear, as from someone
        // who expects the reward there. In the other case the 0.6 seconds after "claim all" do the
        // same.
        game.Show("AchievementPopup", isFetched ? 0.8f : 3);
        var place = GameDriver.ScreenPlace(game.Driver.Game.Scenes.FindAll<AchievementItem>().First().Transform.Find("claim")!.SceneObject);
        if (!isFetched) game.Tap("claim all", 0.6f);
        game.Driver.TapScreen(place);
        game.Driver.Run(1);
        Assert.NotNull(game.Driver.Find<AchievementView>());
    }

    /// <summary>
    /// Reads the running game's goals, so it is only of use while a TestGame is alive.
    /// </summary>
    static (int Pins, int Enemies, int Wins) Counted =>
        (Count("achievement_pull_pin"), Count("achievement_defeat_enemies"), Count("achievement_win_levels"));

    static int Count(string task) => Content.Asset<AchievementTaskSO>(task).CurrentCount;
}
