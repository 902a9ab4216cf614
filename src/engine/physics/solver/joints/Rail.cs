/*
 * Splits the motion of B against A into three axes: along the line, across it, and the angle.
 * Prepare has to run before WarmStart and Solve, as it takes the direction and the angle at the
 * start of the step; Lines then turns the direction on with A. The impulses stay in the fields
 * from call to call, so WarmStart can push them again until Forget clears them.
 */
namespace Lavafall.Engine.Solver;

/// B slides along a line fixed in A and keeps its angle to A.
sealed class Rail : Joint
{
    readonly Vector2 localDirection;
    Vector2 direction;
    float angle;
    float sideImpulse, turnImpulse;
    AxisLimits stop;

    public Rail(Body a, Body b, Vector2 worldPoint, Vector2 worldDirection) : base(a, b, worldPoint, worldPoint)
    {
        Require.Finite(worldDirection, "direction of a rail", b);
        Require.Positive(worldDirection.Length(), "length of the direction of a rail", b);
        // Stored relative to A, so that the line turns along with A.
        localDirection = Turn.Undo(a.Rotation, Vector2.Normalize(worldDirection));
    }

    /// How far B may go back and forth. None: without end.
    public Vector2? Limits { get; set; }

    internal override void Prepare()
    {
        base.Prepare();
        direction = Turn.Apply(A.Rotation, localDirection);
        angle = AngleBeforeStep;
        // WarmStart pushes this impulse whether or not there are limits, so one left from earlier
        // limits has to go.
        if (Limits == null) stop = default;
    }

    internal override void WarmStart(ref Motion a, ref Motion b)
    {
        Lines(a, b, out var along, out var across, out _, out _);
        along.Push(ref a, ref b, stop.Impulse);
        across.Push(ref a, ref b, sideImpulse);
        Axis.Angle.Push(ref a, ref b, turnImpulse);
    }

    internal override void Solve(ref Motion a, ref Motion b, in JointStep step)
    {
        Lines(a, b, out var along, out var across, out var place, out var offLine);
        if (Limits is { } ends) stop.Solve(along, ref a, ref b, place, ends, step);
        Axis.Angle.Hold(ref a, ref b, angle + TurnedBy(a, b), step, ref turnImpulse);
        across.Hold(ref a, ref b, offLine, step, ref sideImpulse);
    }

    internal override void Forget()
    {
        sideImpulse = turnImpulse = 0;
        stop = default;
    }

    void Lines(in Motion a, in Motion b, out Axis along, out Axis across, out float place, out float offLine)
    {
        Anchors(a, b, out var armA, out var armB, out var way);
        var forward = Turn.Apply(a.Turned, direction);
        // A quarter turn counter-clockwise: forward (1, 0) gives (0, 1).
        var sideways = new Vector2(-forward.Y, forward.X);
        // A carries the line, so its arm reaches to where B is on it.
        along = Axis.Along(forward, armA + way, armB);
        across = Axis.Along(sideways, armA + way, armB);
        place = Vector2.Dot(way, forward);
        offLine = Vector2.Dot(way, sideways);
    }
}
