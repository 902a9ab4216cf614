using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Holds the object as if it were one with the other.
public sealed class FixedJoint : Joint
{
    private protected override Solver.Joint Make(Body other, Body own, Vector2 worldPoint) =>
        new Weld(other, own, worldPoint);
}
