/*
 * Writes what is left of the season into a text, inside the caption if one is set.
 */
namespace Orvane.SceneFlow;

/// How long the season still lasts.
public class KingdomSeasonTime : EverySecond
{
    [Designer] Text textTime;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] LocaleText daysAndHours;

    /// Before the time.
    [Designer] LocaleText? caption;

    protected override void Show()
    {
        var left = kingdomSeason.Left;
        // Days counts whole days only: 23:59:59 is passed on as 86399 seconds.
        var time = left.Days > 0 ? Countdown.Format(left, daysAndHours) : Countdown.Format((int)left.TotalSeconds);
        textTime.Value = caption == null ? time : caption.Fill(time);
    }
}
