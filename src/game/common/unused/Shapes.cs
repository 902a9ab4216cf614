using System.Runtime.InteropServices;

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

// Boxes by their corners.
public static partial class UtilEx
{
    /// The 8 corners of the box; z changes fastest, then y.
    public static void GetPointsNoAlloc(this Bounds bounds, Vector3[] points)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        for (var i = 0; i < 8; i++)
            points[i] = new((i & 4) == 0 ? min.X : max.X, (i & 2) == 0 ? min.Y : max.Y, (i & 1) == 0 ? min.Z : max.Z);
    }

    /// Without points: an empty box at the origin.
    public static Bounds BoundsFromCorners(Vector3[] points)
    {
        if (points.Length == 0) return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return Bounds.FromCorners(min, max);
    }
}

// Rectangles.
public static partial class ExtensionEx
{
    /// By the amount on every side.
    public static Rect Grown(this Rect rect, float amount) => rect.Grown(new Vector2(amount));

    public static Rect Grown(this Rect rect, Vector2 halfSize) =>
        Rect.FromCorners(rect.Min - halfSize, rect.Max + halfSize);

    /// Where the picture lies on its sheet, in parts of the sheet.
    public static Rect LocalTextureRect(this Sprite sprite)
    {
        var (source, width, height) = (sprite.Source, sprite.Sheet.Size.Width, sprite.Sheet.Size.Height);
        return new(source.Left / width, source.Top / height, source.Width / width, source.Height / height);
    }
}

public static partial class ObjectUtils
{
    public static Rect FromCenter(this Rect rect, Vector2 center, Vector2 size) => Rect.Around(center, size);
}

public static partial class Extension
{
    public static void UpdateLine(this LineRenderer line, List<Vector2> points) =>
        line.SetPoints(CollectionsMarshal.AsSpan(points));
}
