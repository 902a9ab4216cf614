namespace Lavafall.Engine.Solver;

/// B slides along a line fixed in A and keeps its angle to A.
public sealed class Rail : Joint
{
    readonly Vector2 localDirection;
    Vector2 direction;
    float angle;
    float sideImpulse, turnImpulse, motorImpulse, lowerImpulse, upperImpulse;

    public Rail(Body a, Body b, Vector2 worldPoint, Vector2 worldDirection) : base(a, b, worldPoint, worldPoint)
    {
        Require.Finite(worldDirection, "direction of a rail", b);
        Require.Positive(worldDirection.Length(), "length of the direction of a rail", b);
        localDirection = Turn.Undo(a.Rotation, Vector2.Normalize(worldDirection));
    }

    public bool HasLimits { get; set; }
    public float Lowest { get; set => field = Require.Finite(value, "lowest place of a rail", B); }
    public float Highest { get; set => field = Require.Finite(value, "highest place of a rail", B); }

    /// The motor runs while its force is above 0.
    public float MotorSpeed { get; set => field = Require.Finite(value, "motor speed of a rail", B); }
    public float MotorForce { get; set => field = Require.NotNegative(value, "motor force of a rail", B); }

    internal override void Prepare()
    {
        base.Prepare();
        direction = Turn.Apply(A.Rotation, localDirection);
        angle = AngleBeforeStep;
        if (!HasLimits) lowerImpulse = upperImpulse = 0;
        if (MotorForce == 0) motorImpulse = 0;
    }

    internal override void WarmStart(ref Motion a, ref Motion b)
    {
        Lines(a, b, out var along, out var across, out _, out _);
        along.Push(ref a, ref b, motorImpulse + lowerImpulse - upperImpulse);
        across.Push(ref a, ref b, sideImpulse);
        Axis.Angle.Push(ref a, ref b, turnImpulse);
    }

    internal override void Solve(ref Motion a, ref Motion b, in JointStep step)
    {
        Lines(a, b, out var along, out var across, out var place, out var offLine);
        if (MotorForce > 0) along.Drive(ref a, ref b, MotorSpeed, MotorForce * step.Seconds, ref motorImpulse);
        if (HasLimits)
        {
            along.Limit(ref a, ref b, place - Lowest, step, ref lowerImpulse);
            along.Opposite.Limit(ref a, ref b, Highest - place, step, ref upperImpulse);
        }
        Axis.Angle.Hold(ref a, ref b, angle + TurnedBy(a, b), step, ref turnImpulse);
        across.Hold(ref a, ref b, offLine, step, ref sideImpulse);
    }

    internal override void Forget() =>
        sideImpulse = turnImpulse = motorImpulse = lowerImpulse = upperImpulse = 0;

    void Lines(in Motion a, in Motion b, out Axis along, out Axis across, out float place, out float offLine)
    {
        Anchors(a, b, out var armA, out var armB, out var way);
        var forward = Turn.Apply(a.Turned, direction);
        var sideways = new Vector2(-forward.Y, forward.X);
        // A carries the line, so its arm reaches to where B is on it.
        along = Axis.Along(forward, armA + way, armB);
        across = Axis.Along(sideways, armA + way, armB);
        place = Vector2.Dot(way, forward);
        offLine = Vector2.Dot(way, sideways);
    }
}
