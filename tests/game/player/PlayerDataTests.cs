/*
 * Checks the rules UserData keeps for what a player owns: starting values, lower and upper limits,
 * and what is written on leaving. Each test begins with a new player in a game of its own, calls
 * UserData directly and reads the value back, through Data or from the save file where UserData is
 * not enough.
 */
namespace Lavafall.Game.Tests;

public sealed class PlayerDataTests : IDisposable
{
    readonly TestGame game = new(scene: "loading");

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_has_five_bombs_and_a_shield()
    {
        // The feature is the word "null", not a missing value.
        Assert.Equal((0, 0, 5, 1, "US", 1, 1, "null"),
            (UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange(), UserData.GetCurrentBomb(),
            UserData.GetCurrentShield(), UserData.GetCurrentCountryCode(), UserData.GetCurrentWeekDailyReward(),
            UserData.GetCurrentDayDailyReward(), UserData.FeatureActive));
    }

    [Fact]
    public void Coins_may_be_owed_but_other_things_not()
    {
        UserData.AddCoin(3);
        UserData.MinusCoin(10);
        // 3 - 10 leaves a debt of 7. The totals for coins gained and spent grow apart from it and
        // are not netted.
        Assert.Equal((-7, 3, 10),
            (UserData.GetCurrentCoin(), Data.Load("total_achieved_coin", 0), Data.Load("total_spent_coin", 0)));
        // More is taken than the 5 bombs, the 1 shield and the 0 points there are, and each stops
        // at 0.
        UserData.MinusBomb(10);
        UserData.MinusShield(2);
        UserData.MinusPointKingdom(1);
        Assert.Equal((0, 0, 0),
            (UserData.GetCurrentBomb(), UserData.GetCurrentShield(), UserData.GetCurrentPointKingdom()));
    }

    [Fact]
    public void Race_points_count_only_while_the_race_is_on()
    {
        // Points from outside the race are dropped, not kept for later: the sum below is 5 and not
        // 10.
        UserData.AddCurrentPointRace(5);
        Assert.Equal(0, UserData.GetCurrentPointRace());
        UserData.IsInRaceEvent = true;
        UserData.AddCurrentPointRace(5);
        Assert.Equal((5, "race"), (UserData.GetCurrentPointRace(), UserData.FeatureActive));
    }

    /// <summary>
    /// A day beyond the seventh, such as 12, is brought back to 7.
    /// </summary>
    [Theory, InlineData(5, 6), InlineData(6, 7), InlineData(7, 7), InlineData(12, 7)]
    public void The_daily_reward_stops_at_the_seventh_day(int day, int next)
    {
        UserData.SetCurrentDayDailyReward(day);
        UserData.NextDayDailyReward();
        Assert.Equal(next, UserData.GetCurrentDayDailyReward());
    }

    [Theory, InlineData("", "en"), InlineData("fr", "fr"), InlineData("xx", "en")]
    public void The_saved_language_is_spoken_as_long_as_it_is_offered(string saved, string spoken)
    {
        UserData.SetCurrentLanguage(saved);
        // The device is not asked, so the result does not depend on the machine. An empty or
        // unknown code becomes "en", and that is saved in place of the old one.
        UserData.LoadLanguageSetting(detectDeviceLanguage: false);
        Assert.Equal((spoken, spoken), (Locale.CurrentLanguage!.Code, UserData.GetCurrentLanguage()));
    }

    [Fact]
    public void Quitting_keeps_the_progress()
    {
        UserData.AddCoin(120);
        // Closing the driver writes the save. The folder is still needed below, so the game itself
        // is disposed later.
        game.Driver.Dispose();
        var save = File.ReadAllText(Path.Combine(game.Folder, "masterdata_0.json"));
        Assert.Contains("\"user_current_coin\":\"120\"", save, StringComparison.Ordinal);
    }
}
