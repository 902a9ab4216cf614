using System.Globalization;

/// The rule by which lives come back: one after each interval since the stamp. The stamp is the moment from which the
/// next life is counted; it moves on with each life gained, so that a part of an interval is never lost.
/// All times are in seconds since 1970.
public static class LifeClock
{
    const string StampKey = "last_time_replenish_life";

    /// Without a stamp that makes sense, counting starts now.
    public static long Stamp
    {
        get
        {
            var now = CommonUtil.GetCurrentTimestamp();
            if (long.TryParse(Data.Load(StampKey, ""), CultureInfo.InvariantCulture, out var stamp) && stamp <= now)
                return stamp;
            return Stamp = now;
        }
        set => Data.Save(StampKey, value.ToString(CultureInfo.InvariantCulture));
    }

    /// Lives are unlimited.
    public static bool IsInfinite => Data.Load("is_infinity_life", false);

    /// The lives gained since the stamp, and the new stamp.
    public static (int Gained, long Stamp) Count(long stamp, long now, int minutesForLife)
    {
        if (minutesForLife <= 0) return (0, stamp);
        var interval = minutesForLife * 60L;
        var gained = Math.Min((now - stamp) / interval, int.MaxValue);
        return ((int)gained, now - (now - stamp) % interval);
    }
}
