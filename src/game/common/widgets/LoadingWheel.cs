namespace Orvane.SceneFlow;

/// A wheel that turns while something is being fetched.
public class FadeAds : GameComponent
{
    [Designer] SceneObject icon;

    protected override void OnStarted() =>
        Tween.LocalEulerAngles(icon.Transform, Vector3.Zero, new(0, 0, 360),
            new(1) { Ease = Ease.Linear, Cycles = -1 });
}
