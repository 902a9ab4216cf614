using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The home page: the castle, and around it the ways to everything else.
public class MenuMasterView : MenuSwapView
{
    /// The castle in its landscape lies behind the interface, and goes with the page.
    [Designer] Transform landscape;
    [Designer] ScriptableEventNoParam endbleNativeAdMenuEvent;

    public override void SetupWhenComplete() => endbleNativeAdMenuEvent.Raise();

    protected override void EachLateFrame() =>
        landscape.SetPositionX(Transform.Position.X);
}
