namespace Orvane.SceneFlow;

/// Shows the daily gift once on each day, whether or not the player then takes it; but not once he has it.
public class DailyGiftNews : News
{
    const string ShownKey = "daily_show_time";

    [Designer] DailyRewards dailyRewards;

    protected override bool IsReady =>
        !dailyRewards.IsClaimedToday && Data.Load(ShownKey, DateTime.MinValue).Date != Calendar.Now.Date;

    public override void NoteTold() => Data.Save(ShownKey, Calendar.Now);
}
