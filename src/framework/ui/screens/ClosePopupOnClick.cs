namespace Orvane.UI;

/// Makes a button the way out of the popup that it belongs to.
public sealed class ClosePopupOnClick : GameComponent
{
    protected override void OnStarted() =>
        Need<Button>().OnClick.Add(SceneObject.GetComponentInParent<View>()!.CloseByPlayer);
}
