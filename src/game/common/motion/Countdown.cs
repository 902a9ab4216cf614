namespace Orvane.SceneFlow;

/// The time that is left of something, as a text that changes each second. Ends when nothing is left; a component that
/// was switched off begins it anew.
public static class Countdown
{
    /// Asks the calendar through `secondsLeft` each time, so that a computer that has slept shows the right time.
    public static IEnumerator Run(Func<int> secondsLeft, Action<string> show, Action? over = null)
    {
        while (true)
        {
            var left = secondsLeft() - 1;
            if (left <= 1) left = 0;                  // nobody wins anything in the last second
            show(Format(left));
            if (left == 0) break;
            yield return Wait.Seconds(1);
        }
        over?.Invoke();
    }

    /// For days on end; the text has places for the days and the hours.
    public static string Format(TimeSpan left, LocaleText daysAndHours) => daysAndHours.Fill($"{left.Days}", $"{left.Hours:00}");

    public static string Format(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}";
    }
}
