namespace Orvane.SceneFlow;

/// How long the season still lasts.
public class KingdomSeasonTime : EverySecond
{
    [Designer] Text textTime;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] LocaleText daysAndHours;

    protected override void Show()
    {
        kingdomSeason.EndIfOver();
        var left = kingdomSeason.Left;
        textTime.Value = left.Days > 0 ? Countdown.Format(left, daysAndHours)
            : Countdown.Format((int)left.TotalSeconds);
    }
}
