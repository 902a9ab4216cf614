/*
 * Makes a denser line from a few points with a Catmull-Rom curve, which runs through each of them.
 * For each stretch Trace picks the points before and after it, skips the curve where IsStraight
 * finds nothing to bend, and otherwise has Between work out five points along it.
 */
namespace Lavafall.Engine;

/// A smooth line through points.
static class Spline
{
    const int StepsBetweenPoints = 6;

    /// Fills the list with the points and others between them. Points that fall together make a sharp corner.
    internal static void Trace(ReadOnlySpan<Vector2> points, bool closed, List<Vector2> into)
    {
        into.Clear();
        var last = points.Length - 1;
        for (var i = 0; i < points.Length; i++)
        {
            into.Add(points[i]);
            if (i == last && !closed) break;
            // At the ends of an open line the end point stands in for the missing neighbour.
            var before = points[i > 0 ? i - 1 : closed ? last : 0];
            var next = points[i < last ? i + 1 : 0];
            var after = points[i + 2 <= last ? i + 2 : closed ? (i + 2) % points.Length : last];
            if (IsStraight(before, points[i], next, after)) continue;
            for (var step = 1; step < StepsBetweenPoints; step++)
                into.Add(Between(before, points[i], next, after, step / (float)StepsBetweenPoints));
        }
    }

    static bool IsStraight(Vector2 before, Vector2 from, Vector2 to, Vector2 after)
    {
        var way = to - from;
        // Cross is the length of the way times the distance from its line, so this allows 0.2% of
        // the length: 0.02 for a way of 10. Two equal points give 0 <= 0 and count as straight.
        var tolerance = 0.002f * way.LengthSquared();
        return MathF.Abs(Cross(way, from - before)) <= tolerance && MathF.Abs(Cross(way, after - to)) <= tolerance;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static Vector2 Between(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float t) => 0.5f * (
        2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t)
        + (3 * from - before - 3 * to + after) * (t * t * t));
}
