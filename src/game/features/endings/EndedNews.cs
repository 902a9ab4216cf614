namespace Orvane.SceneFlow;

/// Tells what has run out meanwhile. A mission alone is told with the next one.
public class EndedNews : News
{
    [Designer] EndedEvents endedEvents;

    protected override bool IsReady => endedEvents.NeedsCard;
}
