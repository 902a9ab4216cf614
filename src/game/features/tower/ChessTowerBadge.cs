namespace Orvane.UI;

/// The player can begin or go on to climb, and has not looked at the tower since.
public class ChessTowerBadge : WaitingBadge
{
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override bool IsWaiting => chessTowerContainer.CallsPlayer;
}
