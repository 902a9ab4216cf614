/*
 * Checks the tower, race, mission and achievement assets directly, with no popup opened or button
 * tapped. A new instance serves each test: the field initializers build a game in the loading
 * scene and then fetch the containers, and only after that does the constructor put the clock at a
 * fixed morning. Time passes mainly by assigning Calendar.Now, which is shared static state, so
 * the order of assignments and calls within a test matters. A container is first set up, then the
 * clock is moved, then it is asked what it thinks of the new time.
 */
namespace Lavafall.Game.Tests;

/// The tower, the race, missions and achievements: what they count and when they begin anew.
public sealed class TimedEventTests : IDisposable
{
    static readonly DateTime start = new(2027, 3, 1, 9, 30, 0);

    /// <summary>
    /// Stands before the containers because initializers run in the order in which they are
    /// written, so the game exists when they ask Content for their assets.
    /// </summary>
    readonly TestGame game = new(scene: "loading");
    readonly ChessTowerContainer tower = Content.Asset<ChessTowerContainer>("chess_tower");
    readonly RaceContainer race = Content.Asset<RaceContainer>("race");
    readonly MissionContainer missions = Content.Asset<MissionContainer>("missions");

    public TimedEventTests() => Calendar.Now = start;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Missions_and_races_have_their_whole_time_again_when_the_clock_was_set_back()
    {
        missions.ResetNewEvent();
        race.SetupNewDateData(UserColorOrder: 2);
        Calendar.Now = start.AddYears(-2);
        // Follow is what notices that both starts now lie two years ahead. The mission then has
        // its 72 hours again and the race its 3600 seconds, instead of two years and more.
        Content.Asset<Contests>("contests").Follow();
        Assert.Equal(72, missions.TimeFromStart().TotalHours, 0.01);
        Assert.InRange(race.SecondsLeft, 3599, 3600);
    }

    [Fact]
    public void The_towers_day_turns_at_the_hour_of_its_first_one()
    {
        Assert.True(tower.IsNewDay);
        // Before a first start time is set there is no day to run down, so the day counts as new
        // and the time remaining is below zero.
        Assert.True(tower.GetTimeRemainingBySecond() < 0);
        tower.SetFirstStartTimeDayByNowDay();
        Calendar.Now = start.AddHours(24).AddSeconds(-60);
        Assert.False(tower.IsNewDay);
        Assert.InRange(tower.GetTimeRemainingBySecond(), 59, 60);
        // Two days and five hours after the start it is 14:30. The new day is counted from 9:30,
        // the hour of the first one, and not from now, so 19 of its 24 hours are left.
        Calendar.Now = start.AddDays(2).AddHours(5);
        Assert.True(tower.IsNewDay);
        tower.SetStartTimeDayByNowDay();
        Assert.InRange(tower.GetTimeRemainingBySecond(), 19 * 3600 - 1, 19 * 3600);
    }

    [Fact]
    public void Everybody_in_the_tower_drops_out_somewhere_or_reaches_the_top()
    {
        // The contestants are drawn afresh by InitData, so one run would prove little.
        for (var run = 0; run < 20; run++)
        {
            tower.InitData();
            Assert.True(tower.IsPLaying);
            // Nine lies beyond the seventh floor and must still count as the highest level.
            tower.CurrentLevelIndex = tower.PreviousLevelIndex = 9;
            Assert.True(tower.IsMaxLevel);
            // At the top stand the player and the bots that last to the end, which is where the 1
            // comes from.
            Assert.Equal(1 + tower.NumBotEnd, tower.ContestantsAt(7));
            Assert.All(tower.AvatarSaveUnit, Assert.NotNull);
        }
        tower.ResetData();
        Assert.Equal((false, 0), (tower.IsPLaying, tower.CurrentLevelIndex));
    }

    [Fact]
    public void A_race_lasts_an_hour_and_its_bots_differ()
    {
        Assert.False(race.IsInEventTime());
        race.SetupNewDateData(UserColorOrder: 2);
        Calendar.Now = start.AddMinutes(59);
        Assert.True(race.IsInEventTime());
        Calendar.Now = start.AddMinutes(60);
        Assert.False(race.IsInEventTime());
        // A start that lies in the future is outside the race as well, so the window is closed on
        // both sides: minute 59 is in, minutes 60 and -1 are out.
        Calendar.Now = start.AddMinutes(-1);
        Assert.False(race.IsInEventTime());

        var bots = race.ListRaceBotData;
        Assert.Equivalent(new[] { 1, 2, 3, 4 }, bots.ConvertAll(bot => bot.ShowOrder), strict: true);
        // Colour 2 is missing because the player took it, and the four bots share out the others.
        Assert.Equivalent(new[] { 0, 1, 3, 4 }, bots.ConvertAll(bot => bot.ColorOrder), strict: true);
        bots[3].PreviousLevel = 6;
        race.SaveBotData(bots[3]);
        // The list is asked for again after the save, so the changed level must come back at the
        // same place among the bots.
        Assert.Equal([.. bots.ConvertAll(bot => bot.PreviousLevel)], race.ListRaceBotData.ConvertAll(bot => bot.PreviousLevel));

        Calendar.Now = start.AddHours(3);
        race.SetupNewDateData(2);
        // The count belongs to the calendar: a second race three hours later makes 2, and one on
        // the next day begins at 1 again.
        Assert.Equal(2, race.StartRaceCount);
        Calendar.Now = start.AddDays(1);
        race.SetupNewDateData(2);
        Assert.Equal(1, race.StartRaceCount);
    }

    [Fact]
    public void Progress_of_a_mission_goes_over_into_its_next_levels()
    {
        Content.Asset<IntVariable>("current_level_index").Value = 19;
        Assert.False(missions.IsCanResetEvent);
        Content.Asset<IntVariable>("current_level_index").Value = 20;
        Assert.True(missions.IsCanResetEvent);
        missions.ResetNewEvent();
        Assert.Equal((true, ETypeMission.PullPin), (missions.IsStartEvent, missions.TypeMissionCurrent));

        // The current mission is about pins, so these hundred enemies must leave its count alone.
        missions.AddTarget(ETypeMission.DefeatEnemy, 100);
        missions.AddTarget(ETypeMission.PullPin, 11);                     // the first levels ask for 5, 4 and 4
        // Of the 11 pins 5 fill the first level and 4 the second, which leaves 2 towards the
        // third, whose index is 2.
        Assert.Equal((2, 2), (missions.LevelCurrent, missions.CountTargetCurrent));
        Assert.Equal(2, missions.GetMissionReward(0, 2).Count);
        // A reward is handed out by the first call only, so asking twice for the same levels gives
        // an empty list.
        Assert.Empty(missions.GetMissionReward(0, 2));

        missions.AddTarget(ETypeMission.PullPin, 10000);
        // Level 6 is the last, and its count stops at its target however much is added.
        Assert.Equal((6, missions.ListCountTargetWithType()[6]), (missions.LevelCurrent, missions.CountTargetCurrent));
        Assert.Equal(10, missions.GetMissionReward(0, 6).Count);
        Assert.Empty(missions.GetMissionReward(0, 6));

        // One second more than the 72 hours that a mission lasts.
        Calendar.Now = start.AddDays(3).AddSeconds(1);
        Assert.True(missions.IsCanResetEvent);
        missions.ResetNewEvent();
        Assert.NotEqual(ETypeMission.PullPin, missions.TypeMissionCurrent);
        Assert.Equal(0, missions.LevelCurrent);
    }

    /// After level 103 come three without anybody to defeat.
    [Theory, InlineData(103, false), InlineData(60, true)]
    public void The_next_mission_is_another_one_and_only_of_what_the_next_levels_have(int levelIndex, bool hasEnemies)
    {
        Content.Asset<IntVariable>("current_level_index").Value = levelIndex;
        // Last begins as null, so the first comparison passes with whatever type comes, and from
        // the second round on it holds the type before.
        var (last, seen) = (default(ETypeMission?), new HashSet<ETypeMission>());
        for (var i = 0; i < 30; i++)
        {
            missions.ResetNewEvent();
            Assert.NotEqual(last, missions.TypeMissionCurrent);
            seen.Add((last = missions.TypeMissionCurrent).Value);
        }
        Assert.Equal(hasEnemies, seen.Contains(ETypeMission.DefeatEnemy));
    }

    [Fact]
    public void What_a_mission_has_reached_is_paid_also_to_who_comes_when_it_is_over()
    {
        missions.ResetNewEvent();
        missions.AddTarget(ETypeMission.PullPin, 15);
        Calendar.Now = start.AddDays(4);
        missions.ResetNewEvent();
        // The reset leaves the purse alone: what was reached is kept until TakeResult. The 15 pins
        // cover the first three levels, 5 + 4 + 4 = 13.
        Assert.Equal(0, UserData.GetCurrentCoin());
        missions.TakeResult();                          // he hears of it
        Assert.Equal((130, 1), (UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange()));
    }

    [Fact]
    public void An_achievement_counts_for_life_and_pays_at_each_target()
    {
        var task = Content.Asset<AchievementTaskSO>("achievement_login_days");          // 3, 7, 14, 30, 60
        task.AddTarget(8);
        Assert.True(task.IsGetReward);
        task.IncreaseLevel();
        // Eight days pass both 3 and 7, so a reward is still waiting after the first is taken.
        // After the second the target is 14 and nothing is due.
        Assert.True(task.IsGetReward);
        task.IncreaseLevel();
        Assert.Equal((false, 14), (task.IsGetReward, task.CurrentMaxCount));
        task.AddTarget(1000);
        // The count stops at the last target, 60.
        Assert.Equal(60, task.CurrentCount);
        // Three more steps from level 2 take the rewards for 14, 30 and 60. The level stays at 4,
        // the last index, and IsGetAllReward tells that nothing is left.
        for (var level = 2; level < 5; level++) task.IncreaseLevel();
        Assert.Equal((true, false, 4), (task.IsGetAllReward, task.IsGetReward, task.CurrentLevel));
    }
}
