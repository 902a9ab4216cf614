namespace Lavafall.Engine.Solver;

/// B turns around a point of A: rope links, see-saws, wheels. Angles in radians, counter-clockwise.
sealed class Hinge(Body a, Body b, Vector2 worldPoint) : Joint(a, b, worldPoint, worldPoint)
{
    PointLock point;
    AxisLimits stop;
    float angle;

    /// The lowest and the highest angle. None: it turns freely.
    public Vector2? Limits { get; set; }

    internal override void Prepare()
    {
        base.Prepare();
        // Counted on over full turns, so that limits may be further apart than one.
        angle += Turn.Wrap(AngleBeforeStep - angle);
        if (Limits == null) stop = default;
    }

    internal override void WarmStart(ref Motion a, ref Motion b)
    {
        Anchors(a, b, out var armA, out var armB, out _);
        point.WarmStart(ref a, ref b, armA, armB);
        Axis.Angle.Push(ref a, ref b, stop.Impulse);
    }

    internal override void Solve(ref Motion a, ref Motion b, in JointStep step)
    {
        if (Limits is { } ends) stop.Solve(Axis.Angle, ref a, ref b, angle + TurnedBy(a, b), ends, step);
        Anchors(a, b, out var armA, out var armB, out var way);
        point.Solve(ref a, ref b, armA, armB, way, step);
    }

    internal override void Forget()
    {
        point = default;
        stop = default;
    }
}
