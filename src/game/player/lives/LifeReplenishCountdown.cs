/// Brings lives back over time and shows how long the next one takes. What came back while it couldn't be seen is
/// given at the first look.
public class LifeReplenishCountdown : EverySecond
{
    [Designer] IntVariable lifeNumberVariable;
    [Designer] LifeReplenishmentSetting lifeReplenishmentSetting;

    Text _text;

    /// Shows its own words, such as "full", while there is nothing to count.
    LocaleTextComponent _localeRemainingTime;

    protected override void OnCreated()
    {
        _text = Need<Text>();
        _localeRemainingTime = Need<LocaleTextComponent>();
    }

    /// Minutes and seconds, without the hours.
    public static string FormatTimeSpan(TimeSpan time) => "{0:00}:{1:00}".Format(time.Minutes, time.Seconds);

    protected override void Show()
    {
        var minutes = lifeReplenishmentSetting.NumberOfMinuteToReplenish;
        if (IsCounting) GiveWhatCameBack(minutes);
        _localeRemainingTime.Enabled = !IsCounting;
        if (!IsCounting) return;
        var seconds = LifeClock.Stamp + minutes * 60L - CommonUtil.GetCurrentTimestamp();
        _text.Value = FormatTimeSpan(TimeSpan.FromSeconds(Math.Max(0, seconds)));
    }

    bool IsCounting => !LifeClock.IsInfinite && lifeNumberVariable.Value < lifeReplenishmentSetting.MaxLife;

    void GiveWhatCameBack(int minutes)
    {
        var (gained, stamp) = LifeClock.Count(LifeClock.Stamp, CommonUtil.GetCurrentTimestamp(), minutes);
        if (gained == 0) return;
        LifeClock.Stamp = stamp;
        lifeNumberVariable.Value = Math.Min(lifeNumberVariable.Value + gained, lifeReplenishmentSetting.MaxLife);
        TrackingUtil.TrackEarnResource("item", "life", gained, "by_time", "replenish_life");
    }
}
