namespace Lavafall;

/// A padlock that shows which pin bolts another. When the bolt is pulled, it springs open, drops and is gone.
public sealed class PinLock : GameComponent
{
    const float Seconds = 0.25f, Way = 0.7f, Tilt = 35;

    [Designer] PinNormal bolt;

    protected override void OnCreated() => bolt.ActionClick += Open;

    void Open(PinNormal pin)
    {
        pin.ActionClick -= Open;
        Tween.Position(Transform, Transform.Position - new Vector3(0, Way, 0), (Seconds, Ease.InQuad));
        Tween.Rotation(Transform, new(0, 0, Tilt), Seconds);
        SceneObject.FadeAway();
    }
}
