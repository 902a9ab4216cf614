namespace Orvane.SceneFlow;

/// Tells on one page what has run out meanwhile.
public class EndedNews : News
{
    [Designer] EndedEvents endedEvents;

    /// Waits until something of it has brought a prize.
    [Designer] bool isPrizeWanted;

    protected override bool IsReady => isPrizeWanted ? endedEvents.HasPrize : !endedEvents.IsEmpty;
}
