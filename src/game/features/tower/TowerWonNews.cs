namespace Orvane.SceneFlow;

/// Brings the player to the treasure when he has climbed to the top and gone home without it.
public class TowerWonNews : News
{
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override bool IsReady => chessTowerContainer.IsTreasureLeft;
}
