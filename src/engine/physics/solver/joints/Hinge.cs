namespace Lavafall.Engine.Solver;

/// B turns around a point of A: rope links, see-saws, wheels. Angles in radians, counter-clockwise.
public sealed class Hinge(Body a, Body b, Vector2 worldPoint) : Joint(a, b, worldPoint, worldPoint)
{
    PointLock point;
    float motorImpulse, lowerImpulse, upperImpulse;
    float angle;

    public bool HasLimits { get; set; }
    public float LowestAngle { get; set => field = Require.Finite(value, "lowest angle of a hinge", B); }
    public float HighestAngle { get; set => field = Require.Finite(value, "highest angle of a hinge", B); }

    /// The motor runs while its torque is above 0.
    public float MotorSpeed { get; set => field = Require.Finite(value, "motor speed of a hinge", B); }
    public float MotorTorque { get; set => field = Require.NotNegative(value, "motor torque of a hinge", B); }

    internal override void Prepare()
    {
        base.Prepare();
        // Counted on over full turns, so that limits may be further apart than one.
        angle += Turn.Wrap(AngleBeforeStep - angle);
        if (!HasLimits) lowerImpulse = upperImpulse = 0;
        if (MotorTorque == 0) motorImpulse = 0;
    }

    internal override void WarmStart(ref Motion a, ref Motion b)
    {
        Anchors(a, b, out var armA, out var armB, out _);
        point.WarmStart(ref a, ref b, armA, armB);
        Axis.Angle.Push(ref a, ref b, motorImpulse + lowerImpulse - upperImpulse);
    }

    internal override void Solve(ref Motion a, ref Motion b, in JointStep step)
    {
        if (MotorTorque > 0)
            Axis.Angle.Drive(ref a, ref b, MotorSpeed, MotorTorque * step.Seconds, ref motorImpulse);
        if (HasLimits)
        {
            var now = angle + TurnedBy(a, b);
            Axis.Angle.Limit(ref a, ref b, now - LowestAngle, step, ref lowerImpulse);
            Axis.Angle.Opposite.Limit(ref a, ref b, HighestAngle - now, step, ref upperImpulse);
        }
        Anchors(a, b, out var armA, out var armB, out var way);
        point.Solve(ref a, ref b, armA, armB, way, step);
    }

    internal override void Forget()
    {
        point = default;
        motorImpulse = lowerImpulse = upperImpulse = 0;
    }
}
