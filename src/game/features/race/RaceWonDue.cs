namespace Orvane.SceneFlow;

/// Brings the player to the coins of a race that he has won on the boards.
public class RaceWonDue : PopupDue
{
    [Designer] RaceContainer raceContainer;

    public override bool CanWait => false;

    protected override bool TakeIfDue() => raceContainer.IsWon;
}
