namespace Orvane.SceneFlow;

/// The home page: the castle, and around it the ways to everything else.
public class MenuMasterView : MenuSwapView
{
    /// The castle in its landscape lies behind the interface, and goes with the page.
    [Designer] Transform landscape;
    [Designer] ScriptableEventNoParam endbleNativeAdMenuEvent;

    public override void SetupWhenComplete() => endbleNativeAdMenuEvent.Raise();

    /// Other pages hide it whole: nobody has to draw it.
    protected override void OnEnabled() => landscape.SceneObject.SetActive(true);
    protected override void OnDisabled() => landscape.Alive()?.SceneObject.SetActive(false);

    protected override void LateTick() =>
        landscape.SetPositionX(Transform.Position.X);
}
