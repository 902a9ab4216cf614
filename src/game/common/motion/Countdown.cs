namespace Orvane.SceneFlow;

/// The time that is left of something, as a text.
public static class Countdown
{
    /// What a countdown shows when so many seconds are left: nobody wins anything in the last ones.
    public static int Shown(int secondsLeft) => secondsLeft > 2 ? secondsLeft - 1 : 0;

    /// For days on end; the text has places for the days and the hours.
    public static string Format(TimeSpan left, LocaleText daysAndHours) => daysAndHours.Fill($"{left.Days}", $"{left.Hours:00}");

    public static string Format(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(seconds, 0));
        return $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}";
    }

    /// For what takes hours. The last minute still counts as one.
    public static string FormatHours(TimeSpan left)
    {
        var minutes = (int)MathF.Ceiling((float)left.TotalMinutes);
        return $"{minutes / 60}h:{minutes % 60:00}m";
    }

    /// The time stands out from what it is for.
    public static string FormatHours(LocaleText caption, TimeSpan left) => $"<color=white>{caption.Value} <color=#A8F05A>{FormatHours(left)}";

    /// How long ago something was; each text has a place for the number.
    public static string FormatAge(TimeSpan passed, LocaleText minutesAgo, LocaleText hoursAgo, LocaleText daysAgo) => passed switch
    {
        { Days: > 0 } => daysAgo.Fill($"{passed.Days}"),
        { Hours: > 0 } => hoursAgo.Fill($"{passed.Hours}"),
        _ => minutesAgo.Fill($"{Math.Max(passed.Minutes, 1)}"),
    };
}
