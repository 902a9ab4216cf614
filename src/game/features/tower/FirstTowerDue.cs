namespace Orvane.SceneFlow;

/// Shows the chess tower to whoever has reached it and not seen it after a won level.
public class FirstTowerDue : PopupDue
{
    const int FirstLevelIndex = 15;

    [Designer] IntVariable levelCurrentIndex;
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override bool TakeIfDue()
    {
        if (levelCurrentIndex.Value < FirstLevelIndex || chessTowerContainer.IsFirstOpen) return false;
        chessTowerContainer.BeginFirstDay();
        return true;
    }
}
