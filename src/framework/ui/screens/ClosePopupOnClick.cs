using Lavafall.Engine;

namespace Orvane.UI;

/// Makes a button the way out of the popup that it belongs to.
public sealed class ClosePopupOnClick : EngineComponent
{
    protected override void WhenStarted() =>
        Need<Button>().OnClick.Add(SceneObject.GetComponentInParent<View>()!.CloseByPlayer);
}
