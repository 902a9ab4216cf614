/*
 * Turns circles, boxes, capsules, polygons and chains into hulls, and lets a shape change its form
 * in place. The static makers create a shape without a body and call the matching setter. A setter
 * checks its input before it changes a hull, so a refused form leaves the old one as it was, and
 * it tells the body, if there is one, at the end.
 */
namespace Lavafall.Engine.Solver;

/// The forms a shape can take, in the coordinates of its body. Taking another size allocates nothing.
sealed partial class Shape
{
    /// Closer points are one point.
    const float SamePoint = 1e-4f;

    /// One hull, or one for each edge of a chain.
    internal ReadOnlySpan<Hull> Hulls => hulls.AsSpan(0, hullCount);

    /// <summary>
    /// Slots from hullCount on are spares from a larger form, kept for reuse.
    /// </summary>
    Hull[] hulls = [];
    int hullCount;

    internal Shape() { }

    public static Shape Circle(float radius, Vector2 center = default)
    {
        var shape = new Shape();
        shape.SetCircle(radius, center);
        return shape;
    }

    public static Shape Box(Vector2 size, Vector2 center = default, float angle = 0)
    {
        var shape = new Shape();
        shape.SetBox(size, center, angle);
        return shape;
    }

    public static Shape Capsule(Vector2 from, Vector2 to, float radius)
    {
        var shape = new Shape();
        shape.SetCapsule(from, to, radius);
        return shape;
    }

    public static Shape Polygon(ReadOnlySpan<Vector2> corners)
    {
        var shape = new Shape();
        shape.SetPolygon(corners);
        return shape;
    }

    public static Shape Chain(ReadOnlySpan<Vector2> points)
    {
        var shape = new Shape();
        shape.SetChain(points);
        return shape;
    }

    public void SetCircle(float radius, Vector2 center = default) =>
        SetHull([Require.Finite(center, "centre", this)], Require.Positive(radius, "radius", this));

    public void SetBox(Vector2 size, Vector2 center = default, float angle = 0)
    {
        Require.Finite(center, "centre", this);
        // Half the box along each of its own axes. Size (2, 4) at angle 0 gives x = (1, 0) and y =
        // (0, 2), so the corners run counter-clockwise from (-1, -2).
        var x = Turn.Of(Require.Finite(angle, "angle", this)) * (Require.Positive(size.X, "width", this) / 2);
        var y = Turn.Of(angle + MathF.PI / 2) * (Require.Positive(size.Y, "height", this) / 2);
        SetHull([center - x - y, center + x - y, center + x + y, center - x + y], 0);
    }

    /// The two points are the centres of its round ends.
    public void SetCapsule(Vector2 from, Vector2 to, float radius)
    {
        Require.Finite(from, "end", this);
        Require.Finite(to, "end", this);
        Require.Positive(radius, "radius", this);
        // Ends on one spot would make an edge without direction, whose normal is NaN; one point
        // makes a circle instead.
        if (Vector2.Distance(from, to) < SamePoint) SetHull([from], radius);
        else SetHull([from, to], radius);
    }

    /// A convex outline, in either direction.
    public void SetPolygon(ReadOnlySpan<Vector2> corners)
    {
        Span<Vector2> points = stackalloc Vector2[Math.Min(corners.Length, 64)];
        if (corners.Length is < 3 or > 64)
            throw new ArgumentException($"{this}: a polygon has 3 to 64 corners, not {corners.Length}.");
        corners.CopyTo(points);
        foreach (var point in points) Require.Finite(point, "corner", this);
        // Hull.Set takes (edge.Y, -edge.X) as outward, which holds only counter-clockwise. The
        // copy is reversed, not the caller's corners.
        if (GoesClockwise(points)) points.Reverse();
        RequireConvex(points);
        SetHull(points, 0);
    }

    /// A line of edges without thickness, solid from both sides. Repeat the first point at the end to close it.
    public void SetChain(ReadOnlySpan<Vector2> points)
    {
        // Points are measured from the last one kept, so small steps add up: at x = 0, 0.00006 and
        // 0.00012 the second is skipped, and one edge joins the first and the third.
        var edges = 0;
        for (int i = 1, last = 0; i < points.Length; i++)
        {
            if (Vector2.Distance(points[last], points[i]) < SamePoint) continue;
            last = i;
            edges++;
        }
        foreach (var point in points) Require.Finite(point, "point of the chain", this);
        if (edges == 0) throw new ArgumentException($"{this}: a chain needs two different points.");

        // The loop below must skip the same points as the one above, or edges and hulls would
        // differ in number.
        SetHullCount(edges);
        for (int i = 1, last = 0, edge = 0; i < points.Length; i++)
        {
            if (Vector2.Distance(points[last], points[i]) < SamePoint) continue;
            Hulls[edge++].Set([points[last], points[i]], 0);
            last = i;
        }
        body?.Reshaped();
    }

    void SetHull(ReadOnlySpan<Vector2> points, float radius)
    {
        SetHullCount(1);
        Hulls[0].Set(points, radius);
        body?.Reshaped();
    }

    void SetHullCount(int count)
    {
        if (hulls.Length < count) Array.Resize(ref hulls, count);
        // The array grows to exactly count and each new slot is filled, so it holds no null;
        // Attach relies on that when it numbers the whole array. Without a body the Id stays 0
        // until then.
        for (var i = hullCount; i < count; i++) hulls[i] ??= new(this) { Id = body?.World.NextId() ?? 0 };
        hullCount = count;
    }

    /// By the whole area: the first corners may lie on one line.
    static bool GoesClockwise(ReadOnlySpan<Vector2> points)
    {
        // Twice the signed area, in triangles from the first corner: a unit square gives 1 + 1 = 2
        // counter-clockwise and -2 clockwise.
        var area = 0f;
        for (var i = 2; i < points.Length; i++) area += Turn.Cross(points[i - 1] - points[0], points[i] - points[0]);
        return area < 0;
    }

    /// <summary>
    /// Expects counter-clockwise corners, so that the inside is to the left of each edge, where
    /// side is positive.
    /// </summary>
    void RequireConvex(ReadOnlySpan<Vector2> points)
    {
        for (var i = 0; i < points.Length; i++)
        {
            var next = (i + 1) % points.Length;
            var edge = points[next] - points[i];
            if (edge.Length() < SamePoint)
                throw new ArgumentException($"{this}: corners {i} and {next} of the polygon are one.");
            var widest = 0f;
            foreach (var point in points)
            {
                // Divided by the length, the cross product is a distance that SamePoint can
                // measure: edge (2, 0) and offset (1, 3) give 6 / 2 = 3.
                var side = Turn.Cross(edge, point - points[i]) / edge.Length();
                widest = MathF.Max(widest, side);
                if (side < -SamePoint)
                    throw new ArgumentException(
                        $"{this}: the polygon is not convex at {points[i]}. Use several shapes on the body.");
            }
            // Corners that all lie on one line pass the test above, but none is far enough from
            // the edge.
            if (widest < SamePoint) throw new ArgumentException($"{this}: the polygon has no area.");
        }
    }
}
