namespace Orvane.UI;

/// The player has won levels since he last looked at the race, or doesn't know yet how it has ended.
public class RaceBadge : WaitingBadge
{
    [Designer] RaceContainer raceContainer;

    protected override bool IsWaiting => raceContainer.HasResult ||
        raceContainer.IsInEventTime() && UserData.GetPreviousPointRace() != UserData.GetCurrentPointRace();
}
