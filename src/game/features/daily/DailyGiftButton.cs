namespace Orvane.SceneFlow;

/// The way to the daily gift at home.
public class DailyGiftButton : HomeButton
{
    [Designer] DailyRewards dailyRewards;

    public override bool GivesNow => !dailyRewards.IsClaimedToday;
}
