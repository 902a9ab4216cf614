namespace Orvane.SceneFlow;

/// Shows the chess tower to who has reached it and not seen it.
public class TowerNews : News
{
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override bool IsReady => !chessTowerContainer.IsFirstOpen;

    public override void NoteTold() => chessTowerContainer.BeginFirstDay();
}
