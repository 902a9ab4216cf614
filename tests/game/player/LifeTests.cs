/*
 * Checks how lost lives come back with time. Calendar.Now is set by hand, and Pass moves it on and
 * then runs the game briefly, so hours go by in a moment. The tests read the "life_number" asset
 * and the label of the countdown. Unless remote values say otherwise, a life takes 30 minutes and
 * 5 are full.
 */
namespace Lavafall.Game.Tests;

public sealed class LifeTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/lives");
    readonly IntVariable lives = Content.Asset<IntVariable>("life_number");

    public LifeTests()
    {
        Content.Make("life_numbers");
        // A fixed start keeps the tests free from the clock of the machine.
        Calendar.Now = new(2027, 3, 1, 12, 0, 0);
    }

    public void Dispose() => game.Dispose();

    string Label => game.Driver.Find<LifeReplenishCountdown>().GetComponent<Text>()!.Value;

    void Pass(float minutes)
    {
        Calendar.Now = Calendar.Now.AddMinutes(minutes);
        // Moving the calendar alone changes nothing; the game has to run on to notice it.
        game.Driver.Run(1.1f);
    }

    [Theory, InlineData(29, 0, 29), InlineData(65, 2, 5), InlineData(95, 3, 5), InlineData(0, 0, 0)]
    public void A_started_interval_counts_towards_the_next_life(int minutes, int gained, int left) =>
        Assert.Equal((gained, 1_000_000L - left * 60), LifeClock.Count(1_000_000 - minutes * 60, 1_000_000, 30));

    [Fact]
    public void The_first_life_lost_after_a_long_time_takes_a_whole_interval()
    {
        Pass(minutes: 1000);
        lives.Value--;
        game.Driver.Run(2);
        Assert.Equal(4, lives.Value);
        // Two seconds after the loss almost the whole interval is left. The 1000 minutes spent
        // with full lives count for nothing.
        Assert.StartsWith("29:5", Label, StringComparison.Ordinal);
        lives.Value--;
        Pass(minutes: 30);
        Assert.Equal(4, lives.Value);
        // Time for ten lives gives just the one that is missing.
        Pass(minutes: 300);
        Assert.Equal((5, "Full"), (lives.Value, Label));
    }

    [Fact]
    public void Counting_goes_on_when_more_lives_than_usual_have_been_spent()
    {
        lives.Value = 8;
        game.Driver.Run(2);
        Assert.Equal("Full", Label);
        // From 8 to 4 in one step, without ever standing at 5: the clock must start all the same.
        lives.Value = 4;
        Pass(minutes: 31);
        Assert.Equal(5, lives.Value);
    }

    [Fact]
    public void Remote_values_cant_take_the_lives_away()
    {
        // No lives at most and a negative interval are useless values, and a life still comes back
        // within 31 minutes.
        Content.Asset<StringVariable>("remote_config_max_life").Value = "0";
        Content.Asset<StringVariable>("remote_config_life_replenish_interval").Value = "-1";
        lives.Value = 4;
        Pass(minutes: 31);
        Assert.Equal(5, lives.Value);
    }

    [Theory, InlineData("soon"), InlineData("99999999999")]
    public void A_stamp_without_sense_means_now(string stamp)
    {
        lives.Value = 1;
        // One stamp is no number, the other lies far in the future when read as seconds. Neither
        // may give a life now or hold back the one due in 30 minutes.
        Data.Save("last_time_replenish_life", stamp);
        game.Driver.Run(1.1f);
        Assert.Equal(1, lives.Value);
        Pass(minutes: 30);
        Assert.Equal(2, lives.Value);
    }

    [Fact]
    public void Endless_lives_need_no_clock_and_no_shop()
    {
        Data.Save("is_infinity_life", true);
        lives.Value = 3;
        Pass(minutes: 100);
        Assert.Equal((3, "Full"), (lives.Value, Label));
        Assert.True(game.Driver.Find("endless").ActiveInHierarchy);
        Assert.Null(game.Driver.Game.Scenes.FindObject("more"));
    }

    [Fact]
    public void All_lives_are_given_once_when_the_remote_values_are_there()
    {
        lives.Value = 0;
        Content.Asset<StringVariable>("remote_config_max_life").Value = "7";
        game.Driver.Run(2);
        // A changed maximum alone gives nothing; the lives are filled when the fetch is reported
        // as complete.
        Assert.Equal(0, lives.Value);
        Content.Asset<BoolVariable>("remote_config_is_fetch_completed").Value = true;
        game.Driver.Run(1);
        Assert.Equal(7, lives.Value);

        lives.Value = 2;
        // Making the counter a second time must not fill the lives again.
        Content.Make("life_numbers");
        game.Driver.Run(2);
        Assert.Equal(2, lives.Value);
    }
}
