namespace Lavafall;

/// A gate with a hinge: it turns about it, so that a closed one is seen from its edge.
public abstract class RotateGate : BaseGate
{
    static readonly Vector3 Across = new(0, 90, 0);

    /// The edge, which is all that is seen of a closed gate.
    [Designer] Transform gateHinge;
    [Designer] float gateHingeThickness = 1;

    protected override void SetUp()
    {
        if (isCloseFromStart) Close();
    }

    protected override Tween Move(bool close)
    {
        Tween.ScaleX(gateHinge, close ? gateHingeThickness : 0, rotateDuration);
        return Tween.LocalEulerAngles(gate, gate.LocalEulerAngles, close ? Across : Vector3.Zero, rotateDuration);
    }
}

public sealed class EntranceRotateGate : RotateGate;

public sealed class ExitRotateGate : RotateGate
{
    protected override bool IsExit => true;
}
