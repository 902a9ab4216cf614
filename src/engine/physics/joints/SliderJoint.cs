using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Lets the object slide along a line and not turn: lifts and bolts.
public sealed class SliderJoint : Joint
{
    [Designer] float direction;
    [Designer] Vector2? limits;

    /// Of the line, in degrees counter-clockwise from the x axis of the world when the joint begins to hold.
    public float Direction { get => direction; set => Change(ref direction, value); }

    /// How far it may go back and forth from where it began, in world units. None: without end.
    public Vector2? Limits { get => limits; set => Change(ref limits, value); }

    private protected override void Check()
    {
        base.Check();
        Require.Finite(limits ?? default, "limits", this);
        Require.Finite(direction, "direction", this);
    }

    private protected override Solver.Joint Make(Body other, Body own, Vector2 worldPoint) =>
        new Rail(other, own, worldPoint, Turn.Of(direction * Angles.ToRadians));

    private protected override void Apply(Solver.Joint joint) => ((Rail)joint).Limits = limits;
}
