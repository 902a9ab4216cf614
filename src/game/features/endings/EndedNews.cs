namespace Orvane.SceneFlow;

/// Tells on one page what has run out meanwhile.
public class EndedNews : News
{
    [Designer] EndedEvents endedEvents;

    protected override bool IsReady => !endedEvents.IsEmpty;
}
