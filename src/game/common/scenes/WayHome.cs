namespace Orvane.SceneFlow;

/// Leaves the level for the home scene, behind the cover that hides the change of scenes.
public class WayHome : DataAsset
{
    [Designer] ScriptableEventString changeSceneEvent;

    /// `underCover` is called when nobody sees the scene any more.
    public async Task Go(Action underCover)
    {
        await SceneTransitionPopup.Cover();
        underCover();
        changeSceneEvent.Raise(SceneLoader.Home);
    }
}
