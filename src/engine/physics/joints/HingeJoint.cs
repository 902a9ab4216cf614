using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Lets the object turn around a point of the other: rope links, see-saws, wheels.
public sealed class HingeJoint : Joint
{
    [Designer] Vector2? limits;

    /// The lowest and the highest angle to the other object, in degrees counter-clockwise. None: it turns freely.
    public Vector2? Limits { get => limits; set => Change(ref limits, value); }

    private protected override void Check()
    {
        base.Check();
        Require.Finite(limits ?? default, "limits", this);
    }

    private protected override Solver.Joint Make(Body other, Body own, Vector2 worldPoint) =>
        new Hinge(other, own, worldPoint);

    private protected override void Apply(Solver.Joint joint) => ((Hinge)joint).Limits = limits * Angles.ToRadians;
}
