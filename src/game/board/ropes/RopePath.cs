namespace Lavafall;

/// Rounds the corners of a path: each pass cuts off those that are too sharp.
static class RopePath
{
    /// From 0, as drawn, to 1.
    internal static List<Vector2> Smooth(List<Vector2> points, float smoothness)
    {
        var passes = (int)MathF.Round(Math.Clamp(smoothness, 0, 1) * 4);
        var sharpest = 120 - 110 * MathF.Min(1, MathF.Sqrt(MathF.Max(smoothness, 0)));
        for (var pass = 0; pass < passes && points.Count > 2; pass++)
            if (!CutCorners(points, sharpest)) break;
        return points;
    }

    static bool CutCorners(List<Vector2> points, float sharpest)
    {
        // What comes before each point, and how far the corners move.
        var inserted = new Vector2?[points.Count];
        var moved = new Vector2[points.Count];
        var hasCut = false;
        for (var i = 1; i < points.Count - 1; i++)
        {
            var (before, corner, after) = (points[i - 1], points[i], points[i + 1]);
            if (Corner(corner - before, after - corner) <= sharpest) continue;
            hasCut = true;
            var left = inserted[i] ??= (before + corner) / 2;
            var right = inserted[i + 1] ??= (corner + after) / 2;
            moved[i] = (corner + left + right) / 3 - corner;
        }
        for (var i = points.Count - 1; i > 0; i--)
        {
            points[i] += moved[i];
            if (inserted[i] is { } point) points.Insert(i, point);
        }
        return hasCut;
    }

    /// Between two directions, in degrees.
    static float Corner(Vector2 from, Vector2 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(from, to) / lengths, -1, 1)) * Angles.ToDegrees;
    }
}
