namespace Lavafall;

/// A gate that comes down out of the wall above it, and goes up into it.
public abstract class SlidingGate : BaseGate
{
    /// Its picture has some air above and below the bars.
    const float PictureToBars = 1.1f;

    [Designer] Audio soundGate;

    Vector3 closePosition, openPosition;

    public override Vector3 Position => gate.Position;

    protected override void SetUp()
    {
        var (picture, stretch) = (gateSprite.Transform, new Vector3(1, PictureToBars, 1));
        (picture.LocalPosition, picture.LocalScale) = (picture.LocalPosition * stretch, picture.LocalScale * stretch);
        closePosition = new(Transform.Position2D, 0);
        openPosition = closePosition + new Vector3(0, Height, 0);
        gate.Position = isCloseFromStart ? closePosition : openPosition;
    }

    protected override Tween Move(bool close)
    {
        gate.Position = close ? openPosition : closePosition;
        sfxPlayEvent.Raise(soundGate);
        return Tween.Position(gate, close ? closePosition : openPosition, rotateDuration);
    }
}
