namespace Lavafall.Engine.Solver;

/// One point at which two bodies push each other during the running step.
struct ContactPoint
{
    /// Places of the two bodies among the motions.
    public int A, B;
    public Vector2 Normal;
    public Vector2 ArmA, ArmB;
    public float Gap;
    public float NormalMass, TangentMass;
    public float Friction, Bounce;
    /// Impulses along the normal and across it. They are kept for the next step, which starts from them.
    public float Push, Rub;
    public float HardestPush;
    /// Speed along the normal before the step; negative when the two approach.
    public float NormalSpeed;
    public bool AgainstFixed;

    public readonly Vector2 Tangent => new(Normal.Y, -Normal.X);
}

/// The contact points of two hulls, to find them again in the next step.
struct ContactPair
{
    public ulong Key;
    public int First, Count;
}
