namespace Orvane.UI;

/// The player has won levels since he last looked at the race.
public class RaceBadge : WaitingBadge
{
    [Designer] RaceContainer raceContainer;

    protected override bool IsWaiting =>
        raceContainer.IsInEventTime() && UserData.GetPreviousPointRace() != UserData.GetCurrentPointRace();
}
