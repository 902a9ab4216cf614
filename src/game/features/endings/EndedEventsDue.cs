namespace Orvane.SceneFlow;

/// Tells at home, once, what has run out meanwhile. A mission alone is told with the next one.
public class EndedEventsDue : PopupDue
{
    [Designer] EndedEvents endedEvents;

    protected override bool TakeIfDue() => endedEvents.NeedsCard;
}
