using System.Collections;
using Lavafall.Engine;
using Orvane;

/// Brings lives back over time and shows how long the next one takes. It looks at the clock once a second while it is
/// enabled; what came back in the meantime is given at the first look.
public class LifeReplenishCountdown : EngineComponent
{
    [Designer] IntVariable lifeNumberVariable;
    [Designer] LifeReplenishmentSetting lifeReplenishmentSetting;

    Text _text;

    /// Shows its own words, such as "full", while there is nothing to count.
    LocaleTextComponent _localeRemainingTime;

    protected override void WhenCreated()
    {
        _text = Need<Text>();
        _localeRemainingTime = Need<LocaleTextComponent>();
    }

    protected override void WhenEnabled() => StartRoutine(Counting());

    /// Minutes and seconds, without the hours.
    public static string FormatTimeSpan(TimeSpan time) => "{0:00}:{1:00}".Format(time.Minutes, time.Seconds);

    IEnumerator Counting()
    {
        var second = Wait.Seconds(1);
        while (true)
        {
            Count();
            yield return second;
        }
    }

    void Count()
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
