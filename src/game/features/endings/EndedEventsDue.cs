namespace Orvane.SceneFlow;

/// Tells at home, once, what has run out meanwhile.
public class EndedEventsDue : PopupDue
{
    /// Whoever has won something comes before those who haven't.
    [Designer] bool onlyWithPrize;
    [Designer] EndedEvents endedEvents;

    public override bool AfterPopups => true;

    protected override bool TakeIfDue() => onlyWithPrize ? endedEvents.HasPrize : endedEvents.IsWaiting;
}

/// Ends at home what nobody looks at: races, missions, seasons.
public class EndingTime : EverySecond
{
    [Designer] RaceContainer raceContainer;
    [Designer] MissionContainer missionContainer;
    [Designer] KingdomSeason kingdomSeason;

    protected override void Show()
    {
        raceContainer.EndIfOver();
        missionContainer.EndIfOver();
        kingdomSeason.EndIfOver();
    }
}
