using Lavafall.Engine;

namespace Orvane.UI;

/// A badge that beats like a heart, so that the player looks at it.
public class NotiIconScale : GameComponent
{
    const float Seconds = 0.5f;

    [Designer] float scale = 1.15f;

    Vector3 scaleDefault;
    Tween myTween;

    protected override void WhenStarted()
    {
        scaleDefault = Transform.LocalScale;
        PlayScale();
    }

    /// From the beginning.
    public void PlayScale()
    {
        myTween.Stop();
        Transform.LocalScale = scaleDefault;
        myTween = Tween.Scale(Transform, scaleDefault * scale,
            new(Seconds) { Ease = Ease.Linear, Cycles = -1, CycleMode = CycleMode.Yoyo });
    }
}
