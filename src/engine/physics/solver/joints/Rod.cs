/*
 * Holds a length between two bounds, each with its own impulse on the one line through both
 * anchors. Solve handles too long as too short on the opposite axis, so both bounds use the same
 * Limit call.
 */
namespace Lavafall.Engine.Solver;

/// Keeps two points at a distance. With a shortest length of 0 it is a string that only pulls.
sealed class Rod : Joint
{
    float shortImpulse, longImpulse;

    public Rod(Body a, Body b, Vector2 worldPointA, Vector2 worldPointB) : base(a, b, worldPointA, worldPointB) =>
        Shortest = Longest = Vector2.Distance(worldPointA, worldPointB);

    public float Shortest { get; set => field = Require.NotNegative(value, "shortest length of a rod", B); }
    public float Longest { get; set => field = Require.NotNegative(value, "longest length of a rod", B); }

    /// <summary>
    /// The two impulses act against each other on one axis, so their difference is the whole push.
    /// </summary>
    internal override void WarmStart(ref Motion a, ref Motion b) =>
        Line(a, b, out _).Push(ref a, ref b, shortImpulse - longImpulse);

    internal override void Solve(ref Motion a, ref Motion b, in JointStep step)
    {
        var line = Line(a, b, out var length);
        if (Shortest > 0) line.Limit(ref a, ref b, length - Shortest, step, ref shortImpulse);
        // The room that is left: Longest 2 at length 2.5 gives -0.5.
        line.Opposite.Limit(ref a, ref b, Longest - length, step, ref longImpulse);
    }

    internal override void Forget() => shortImpulse = longImpulse = 0;

    Axis Line(in Motion a, in Motion b, out float length)
    {
        Anchors(a, b, out var armA, out var armB, out var way);
        length = way.Length();
        // Anchors almost on one spot give no usable direction; UnitY avoids a division by zero.
        return Axis.Along(length > 1e-5f ? way / length : Vector2.UnitY, armA, armB);
    }
}
