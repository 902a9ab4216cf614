namespace Orvane.SceneFlow;

/// The same wheel over a picture that is still to come, on a shade of that picture's shape.
public class FadeLoading : FadeAds
{
    /// Without one, the nearest picture above this object.
    [Designer] Image? imgTarget;
    [Designer] Image model;

    protected override void OnStarted()
    {
        base.OnStarted();
        var target = imgTarget.Alive() ?? Transform.Parent?.SceneObject.GetComponentInParent<Image>();
        if (target == null) return;
        model.Sprite = target.Sprite;
        model.Rect.Size = target.Rect.Size;
    }
}
