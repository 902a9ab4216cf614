using System.Runtime.InteropServices;

namespace Lavafall.Engine;

/// A line through points, solid from both sides and without thickness. With fewer than two points it is nowhere.
public sealed class EdgeCollider : Collider
{
    const float Shortest = 0.001f;

    [Designer] List<Vector2> points = [];
    Vector2[] placed = [];

    /// In the object's own units.
    public ReadOnlySpan<Vector2> Points => CollectionsMarshal.AsSpan(points);

    /// The points are copied: a path that grows can hand over its list again and again.
    public void SetPoints(ReadOnlySpan<Vector2> path)
    {
        points.Clear();
        points.AddRange(path);
        Remake();
    }

    private protected override bool Make(in Matrix3x2 toBody)
    {
        if (placed.Length < points.Count) placed = new Vector2[points.Capacity];
        var reach = 0f;
        for (var i = 0; i < points.Count; i++)
        {
            placed[i] = Vector2.Transform(points[i] + Offset, toBody);
            reach = MathF.Max(reach, Vector2.Distance(placed[0], placed[i]));
        }
        if (reach < Shortest) return false;
        Shape.SetChain(placed.AsSpan(0, points.Count));
        return true;
    }
}
