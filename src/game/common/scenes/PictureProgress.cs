namespace Orvane.UI;

/// A bar that tells how far the pictures are, once the player has waited for them for a moment. That happens while they are
/// made for the first time on a computer; later they are there at once.
public class PictureProgress : GameComponent
{
    const float Patience = 0.4f;

    [Designer] Slider bar;

    /// Pictures are also made ahead, while he plays: only these make him wait.
    [Designer] bool onlyBetweenScreens;
    float waited;

    bool IsWaiting => Preparation.Progress < 1
        && (!onlyBetweenScreens || SceneLoader.IsChanging || ScreenContainer.IsAnyInTransition);

    protected override void Tick()
    {
        waited = IsWaiting ? waited + Time.UnscaledDelta : 0;
        bar.SceneObject.SetActive(waited > Patience);
        if (waited > 0) bar.Value = Preparation.Progress;
    }
}
