namespace Lavafall.Engine.Solver;

/// What the solver knows of a body during a step: small and packed, since it is read thousands of times.
/// Entry 0 stands for all static bodies.
struct Motion
{
    public Vector2 Velocity;
    public float Spin;
    public float InverseMass;
    public float InverseInertia;
    /// Way and rotation since the step began.
    public Vector2 Moved;
    public Vector2 Turned;
    /// Something drives it into a wall harder than the wall pushes back.
    public bool IsPressed;

    public readonly Vector2 VelocityAt(Vector2 arm) => Velocity + Turn.Cross(Spin, arm);

    public void Push(Vector2 impulse, Vector2 arm)
    {
        Velocity += impulse * InverseMass;
        Spin += Turn.Cross(arm, impulse) * InverseInertia;
    }
}

/// What speeds a body up or slows it down during a step.
struct Drive
{
    public Vector2 Acceleration;
    public float SpinAcceleration;
    public float Damping;
    public float SpinDamping;
}
