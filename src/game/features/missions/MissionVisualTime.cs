/*
 * Writes the mission's remaining time into a text, and again at once when a new mission begins.
 */
namespace Orvane.SceneFlow;

/// How long the mission still runs.
public class MissionVisualTime : EverySecond
{
    [Designer] Text textTimeSecondLeft;
    [Designer] MissionContainer missionContainer;
    [Designer] LocaleText daysAndHours;

    protected override void OnCreated() => missionContainer.SetActionNewEvent(Show);
    protected override void OnDestroyed() => missionContainer.RemoveActionNewEvent(Show);

    protected override void Show()
    {
        var left = missionContainer.TimeFromStart();
        // The first match wins, so a negative rest never reaches the formats below; 1:05:09 gives
        // "01h:05m", 59:30 gives "59:30".
        textTimeSecondLeft.Value = left switch
        {
            { Ticks: < 0 } => "00:00",
            { Days: > 0 } => Countdown.Format(left, daysAndHours),
            { Hours: > 0 } => $"{left.Hours:00}h:{left.Minutes:00}m",
            _ => $"{left.Minutes:00}:{left.Seconds:00}",
        };
    }
}
