using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Keeps two points at a distance, as a rod does; or as a string, which only pulls.
public sealed class DistanceJoint : Joint
{
    [Designer] float? distance;
    [Designer] bool onlyPulls;

    /// In world units. If it is not set, the distance when the joint begins to hold.
    public float? Distance { get => distance; set => Change(ref distance, value); }
    public bool OnlyPulls { get => onlyPulls; set => onlyPulls = value; }

    private protected override void Check()
    {
        base.Check();
        Require.NotNegative(distance ?? 0, "distance", this);
    }

    private protected override Solver.Joint Make(Body other, Body own, Vector2 worldPoint) =>
        new Rod(other, own, worldPoint, worldPoint);

    private protected override void Apply(Solver.Joint joint)
    {
        var rod = (Rod)joint;
        distance ??= Vector2.Distance(rod.A.ToWorld(rod.AnchorA), rod.B.ToWorld(rod.AnchorB));
        rod.Longest = distance.Value;
        rod.Shortest = onlyPulls ? 0 : distance.Value;
    }
}
