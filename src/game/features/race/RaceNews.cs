namespace Orvane.SceneFlow;

/// Brings the player to the coins of a race that he has won on the boards.
public class RaceWonNews : News
{
    [Designer] RaceContainer raceContainer;

    protected override bool IsReady => raceContainer.IsWon;
}
