namespace Lavafall.Engine.Solver;

/// Ties two bodies together. To hang a body on the board itself, use PhysicsWorld.Ground as the first one.
abstract class Joint
{
    Vector2 armA, armB, between;

    private protected Joint(Body a, Body b, Vector2 worldPointA, Vector2 worldPointB)
    {
        if (a == b) throw new ArgumentException($"{a} cannot be joined to itself.");
        A = a;
        B = b;
        AnchorA = a.ToLocal(worldPointA);
        AnchorB = b.ToLocal(worldPointB);
        RestAngle = b.Angle - a.Angle;
    }

    public Body A { get; }
    public Body B { get; }

    /// The joined points, each in the coordinates of its body.
    public Vector2 AnchorA { get; set => field = Require.Finite(value, "anchor of a joint", A); }
    public Vector2 AnchorB { get; set => field = Require.Finite(value, "anchor of a joint", B); }

    /// The angle of B to A that counts as 0; at first the one they have when they are joined.
    public float RestAngle { get; set => field = Require.Finite(value, "rest angle of a joint", B); }

    public bool Enabled { get; set; } = true;
    public bool CollideConnected { get; set; }

    internal bool IsActive => Enabled && A.Simulated && B.Simulated;

    internal virtual void Prepare()
    {
        armA = Turn.Apply(A.Rotation, AnchorA - A.LocalCenter);
        armB = Turn.Apply(B.Rotation, AnchorB - B.LocalCenter);
        between = B.Center - A.Center;
    }

    internal abstract void WarmStart(ref Motion a, ref Motion b);
    internal abstract void Solve(ref Motion a, ref Motion b, in JointStep step);

    /// Drops the impulses of earlier steps.
    internal abstract void Forget();

    /// The anchors as seen from the centres of mass, and the way from the first to the second, right now.
    private protected void Anchors(in Motion a, in Motion b, out Vector2 nowA, out Vector2 nowB, out Vector2 way)
    {
        nowA = Turn.Apply(a.Turned, armA);
        nowB = Turn.Apply(b.Turned, armB);
        way = b.Moved - a.Moved + between + nowB - nowA;
    }

    private protected float AngleBeforeStep => Turn.Wrap(B.Angle - A.Angle - RestAngle);

    private protected static float TurnedBy(in Motion a, in Motion b) =>
        MathF.Asin(Math.Clamp(Turn.Cross(a.Turned, b.Turned), -1, 1));
}

/// One pass over the joints: length of the sub-step and how firmly errors are corrected.
readonly struct JointStep(float seconds, bool soft)
{
    public readonly float Seconds = seconds;
    public readonly Softness Softness =
        soft ? Softness.Spring(MathF.Min(60, 0.5f / seconds), 2, seconds) : Softness.Rigid;
}
