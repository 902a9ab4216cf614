namespace Orvane.SceneFlow;

/// An upright box in space, given by its centre and half its size.
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 Size => Extents * 2;

    public static Bounds FromCorners(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// What lies on the board has no depth.
    public static implicit operator Bounds(Lavafall.Engine.Rect flat) =>
        new(new(flat.Center, 0), new(flat.Size / 2, 0));

    /// The smallest box around both.
    public Bounds Encapsulate(Bounds other) =>
        FromCorners(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
}
