namespace Lavafall.Engine.Solver;

/// One direction in which two bodies can move against each other, and the two rules a joint can set for it.
/// Each rule changes the velocities and adds to the impulse that the joint keeps.
readonly struct Axis(Vector2 direction, float leverA, float leverB)
{
    public static readonly Axis Angle = new(default, 1, 1);

    /// Along a direction through points at the ends of two arms.
    public static Axis Along(Vector2 direction, Vector2 armA, Vector2 armB) =>
        new(direction, Turn.Cross(armA, direction), Turn.Cross(armB, direction));

    public Axis Opposite => new(-direction, -leverA, -leverB);

    /// Keeps the error at 0.
    public void Hold(ref Motion a, ref Motion b, float error, in JointStep step, ref float impulse)
    {
        var softness = step.Softness;
        impulse += Push(ref a, ref b,
            -softness.MassScale * Mass(a, b) * (Speed(a, b) + softness.Correction * error)
            - softness.ImpulseScale * impulse);
    }

    /// Stops the movement when no room is left.
    public void Limit(ref Motion a, ref Motion b, float room, in JointStep step, ref float impulse)
    {
        var softness = room > 0 ? Softness.Rigid : step.Softness;
        var correction = room > 0 ? room / step.Seconds : softness.Correction * room;
        var wanted = impulse - softness.MassScale * Mass(a, b) * (Speed(a, b) + correction)
            - softness.ImpulseScale * impulse;
        impulse += Push(ref a, ref b, MathF.Max(wanted, 0) - impulse);
    }

    public float Push(ref Motion a, ref Motion b, float impulse)
    {
        a.Velocity -= direction * (impulse * a.InverseMass);
        a.Spin -= a.InverseInertia * leverA * impulse;
        b.Velocity += direction * (impulse * b.InverseMass);
        b.Spin += b.InverseInertia * leverB * impulse;
        return impulse;
    }

    float Speed(in Motion a, in Motion b) =>
        Vector2.Dot(direction, b.Velocity - a.Velocity) + leverB * b.Spin - leverA * a.Spin;

    float Mass(in Motion a, in Motion b)
    {
        var inverse = (a.InverseMass + b.InverseMass) * direction.LengthSquared()
            + a.InverseInertia * leverA * leverA + b.InverseInertia * leverB * leverB;
        return inverse > 0 ? 1 / inverse : 0;
    }
}
