using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// How long the season still lasts.
public class KingdomSeasonTime : EverySecond
{
    [Designer] Text textTime;
    [Designer] KingdomSeason kingdomSeason;

    protected override void Show()
    {
        var left = kingdomSeason.Left;
        textTime.Value = left.Days > 0 ? $"{left.Days}d:{left.Hours:00}h"
            : Countdown.Format((int)left.TotalSeconds);
    }
}
