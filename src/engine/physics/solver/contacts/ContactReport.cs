namespace Lavafall.Engine.Solver;

enum ContactPhase : byte { Enter, Stay, Exit }

/// What happened between two shapes in the last step.
struct ContactReport
{
    public ContactPhase Phase;

    /// False for an exit because a shape was switched off, removed, changed its layer or may no longer touch.
    public bool MovedApart;

    /// At least one of the two is a trigger.
    public bool IsTrigger;

    public Shape A, B;

    /// From A to B. Normal, points and velocity are empty in an exit.
    public Vector2 Normal;
    public int PointCount;
    public Vector2 Point0, Point1;

    /// Of B as seen from A at the first point, before the two pushed each other.
    public Vector2 RelativeVelocity;

    /// The hardest push of the step; 0 for triggers.
    public float Impulse;

    internal ulong Key;
    internal int Changes;
    internal bool Continues;

    /// The other shape, for the one that is told.
    public readonly Shape Other(Shape one) => one == A ? B : A;
}
