namespace Orvane.SceneFlow;

/// Shows the daily gift at the first visit of each day, whether or not the player then takes it; but not once he has it.
public class DailyGiftDue : PopupDue
{
    const int FirstLevelIndex = 2;
    const string ShownKey = "daily_show_time";

    [Designer] IntVariable levelCurrentIndex;
    [Designer] DailyRewards dailyRewards;

    protected override bool TakeIfDue()
    {
        var now = Calendar.Now;
        if (levelCurrentIndex.Value < FirstLevelIndex || dailyRewards.IsClaimedToday) return false;
        if (Data.Load(ShownKey, DateTime.MinValue).Date == now.Date) return false;
        Data.Save(ShownKey, now);
        return true;
    }
}
