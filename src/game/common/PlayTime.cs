using System.Globalization;
using Calendar = Lavafall.Engine.Calendar;

namespace Orvane.SceneFlow;

// Moments are kept as seconds since 1970, the same in every time zone.
public static partial class CommonUtil
{
    public static long GetCurrentTimestamp() => (long)SecondsSince1970;

    /// In local time.
    public static DateTime GetDateTime(long unixSeconds) => DateTime.UnixEpoch.AddSeconds(unixSeconds).ToLocalTime();

    /// Milliseconds since a moment that was kept as text. A text that holds none, as before the first level, gives 0.
    public static int GetMinisecondFromUnixTime(string? unixTime) =>
        long.TryParse(unixTime, NumberStyles.Integer, CultureInfo.InvariantCulture, out var seconds)
            ? (int)double.Clamp((SecondsSince1970 - seconds) * 1000, int.MinValue, int.MaxValue)
            : 0;

    static double SecondsSince1970 => (Calendar.UtcNow - DateTime.UnixEpoch).TotalSeconds;
}
