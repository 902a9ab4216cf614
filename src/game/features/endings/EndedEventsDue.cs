namespace Orvane.SceneFlow;

/// Tells at home, once, what has run out meanwhile. Home asks each second, so it is also here that things end which
/// nobody looks at.
public class EndedEventsDue : PopupDue
{
    [Designer] EndedEvents endedEvents;
    [Designer] RaceContainer raceContainer;
    [Designer] MissionContainer missionContainer;
    [Designer] KingdomSeason kingdomSeason;

    public override bool AfterPopups => true;

    protected override bool TakeIfDue()
    {
        raceContainer.EndIfOver();
        missionContainer.EndIfOver();
        kingdomSeason.EndIfOver();
        return endedEvents.Next != null;
    }
}
