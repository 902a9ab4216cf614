namespace Orvane.ExLib.Maths;

/// Points, lines and triangles on a plane.
public static class Math2D
{
    /// 1 on one side of the line through a and b, and on it; -1 on the other.
    public static int SideOfLine(Vector2 a, Vector2 b, Vector2 c) => Turn(a, b, c) >= 0 ? 1 : -1;

    public static int SideOfLine(float ax, float ay, float bx, float by, float cx, float cy) =>
        SideOfLine(new(ax, ay), new(bx, by), new(cx, cy));

    /// Grows with the distance of c from the line; good for comparing only.
    public static float PseudoDistanceFromPointToLine(Vector2 a, Vector2 b, Vector2 c) => MathF.Abs(Turn(a, b, c));

    /// Also true on the edges.
    public static bool PointInTriangle(Vector2 a, Vector2 b, Vector2 c, Vector2 p)
    {
        var area = 0.5f * (-b.Y * c.X + a.Y * (-b.X + c.X) + a.X * (b.Y - c.Y) + b.X * c.Y);
        var scale = 1 / (2 * area);
        var s = scale * (a.Y * c.X - a.X * c.Y + (c.Y - a.Y) * p.X + (a.X - c.X) * p.Y);
        var t = scale * (a.X * b.Y - a.Y * b.X + (a.Y - b.Y) * p.X + (b.X - a.X) * p.Y);
        return s >= 0 && t >= 0 && s + t <= 1;
    }

    /// Touching at an end does not count, nor do parallel segments.
    public static bool LineSegmentsIntersect(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        var denominator = (b.X - a.X) * (d.Y - c.Y) - (b.Y - a.Y) * (d.X - c.X);
        var alongA = (a.Y - c.Y) * (d.X - c.X) - (a.X - c.X) * (d.Y - c.Y);
        var alongC = (b.X - a.X) * (a.Y - c.Y) - (b.Y - a.Y) * (a.X - c.X);
        if (Math.Approximately(denominator, 0) || Math.Approximately(alongA, 0) || Math.Approximately(alongC, 0))
            return false;
        return alongA / denominator is > 0 and < 1 && alongC / denominator is > 0 and < 1;
    }

    public static bool PointInPolygon(Vector2 point, IReadOnlyList<Vector2> points)
    {
        var inside = false;
        for (var i = 0; i < points.Count; i++)
        {
            Vector2 from = points[i], to = points[i == 0 ? points.Count - 1 : i - 1];
            if (point.Y > from.Y != point.Y > to.Y
                && point.X > from.X + (point.Y - from.Y) / (to.Y - from.Y) * (to.X - from.X))
                inside = !inside;
        }
        return inside;
    }

    static float Turn(Vector2 a, Vector2 b, Vector2 c) => (a.Y - b.Y) * (c.X - a.X) + (b.X - a.X) * (c.Y - a.Y);
}
