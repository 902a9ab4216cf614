/*
 * Writes the contest's remaining time as text, coarser the longer it is, with the caption around
 * it if there is one.
 */
namespace Orvane.SceneFlow;

/// How long a contest still lasts.
public class ContestTime : EverySecond
{
    [Designer] Contest contest;
    [Designer] Text textTimeSecondLeft;
    [Designer] LocaleText daysAndHours;

    /// Before the time.
    [Designer] LocaleText? caption;

    protected override void Show()
    {
        var left = contest.Left;
        // The first match wins: 90 minutes give "01h:30m", 45 seconds "00:45". Negative time must
        // come first, or the last case would show it with minus signs.
        var time = left switch
        {
            { Ticks: < 0 } => "00:00",
            { Days: > 0 } => Countdown.Format(left, daysAndHours),
            { Hours: > 0 } => $"{left.Hours:00}h:{left.Minutes:00}m",
            _ => $"{left.Minutes:00}:{left.Seconds:00}",
        };
        textTimeSecondLeft.Value = caption == null ? time : caption.Fill(time);
    }
}
