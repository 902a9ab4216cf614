namespace Orvane.SceneFlow;

/// Leads to the home scene.
public class WayHome : DataAsset
{
    [Designer] ScriptableEventString changeSceneEvent;

    /// Behind the cover that hides the change of scenes. `underCover` is called when nobody sees the scene any more.
    public async Task Go(Action underCover)
    {
        await SceneTransitionPopup.Cover();
        underCover();
        Jump();
    }

    /// At once, while nobody looks.
    public void Jump() => changeSceneEvent.Raise(SceneLoader.Home);
}
