namespace Lavafall.Engine.Solver;

/// Widens a hull by a convex outline. A box that moves past the hull touches it exactly where
/// the middle of the box, as a ray, meets the widened hull.
static class HullSum
{
    /// The outline goes counter-clockwise around its own middle and is symmetric to it.
    public static void Set(Hull sum, Hull hull, ReadOnlySpan<Vector2> outline)
    {
        Span<Vector2> points = stackalloc Vector2[hull.Count + outline.Length];
        var hullPoints = hull.Points.AsSpan(0, hull.Count);
        int first = Lowest(hullPoints), second = Lowest(outline);
        int i = 0, k = 0, count = 0;
        var hullEdges = hull.Count == 1 ? 0 : hull.Count;
        while (i < hullEdges || k < outline.Length)
        {
            points[count++] = At(hullPoints, first + i) + At(outline, second + k);
            var hullEdge = At(hullPoints, first + i + 1) - At(hullPoints, first + i);
            var outlineEdge = At(outline, second + k + 1) - At(outline, second + k);
            var turn = Turn.Cross(hullEdge, outlineEdge);
            var parallel = MathF.Abs(turn) < 1e-5f * hullEdge.Length() * outlineEdge.Length();
            var takeHull = i < hullEdges && (k == outline.Length || parallel || turn > 0);
            var takeOutline = k < outline.Length && (i == hullEdges || parallel || turn < 0);
            if (takeHull) i++;
            if (takeOutline) k++;
        }
        sum.Set(points[..count], hull.Radius);
        sum.Place(default, Turn.None);
    }

    static Vector2 At(ReadOnlySpan<Vector2> points, int i) => points[i % points.Length];

    static int Lowest(ReadOnlySpan<Vector2> points)
    {
        var lowest = 0;
        for (var i = 1; i < points.Length; i++)
            if (points[i].Y < points[lowest].Y || points[i].Y == points[lowest].Y && points[i].X < points[lowest].X)
                lowest = i;
        return lowest;
    }
}
