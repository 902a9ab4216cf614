namespace Lavafall.Engine.Solver;

/// Where two hulls touch or nearly touch: up to two points, and the normal from the first hull to the second.
struct Manifold
{
    public int Count;
    public Vector2 Normal;
    public Vector2 Point0, Point1;
    /// Space between the surfaces; negative when they overlap.
    public float Gap0, Gap1;

    public readonly float SmallestGap => Count == 2 ? MathF.Min(Gap0, Gap1) : Gap0;

    public void Add(Vector2 point, float gap)
    {
        if (Count++ == 0) (Point0, Gap0) = (point, gap);
        else (Point1, Gap1) = (point, gap);
    }
}
