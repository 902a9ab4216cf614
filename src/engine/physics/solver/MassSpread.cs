namespace Lavafall.Engine.Solver;

/// How the mass of a body is spread over its shapes: evenly over their area.
/// Triggers weigh nothing, unless the body has nothing else.
static class MassSpread
{
    /// The centre of mass, and the moment of inertia around it for a mass of 1.
    public static (Vector2 Center, float Inertia) Of(ReadOnlySpan<Shape> shapes)
    {
        var solid = false;
        foreach (var shape in shapes) solid |= !shape.IsTrigger;

        float area = 0, inertia = 0;
        var center = Vector2.Zero;
        foreach (var shape in shapes)
        {
            if (shape.IsTrigger && solid) continue;
            foreach (var hull in shape.Hulls)
            {
                var part = Of(hull);
                area += part.Area;
                center += part.Area * part.Center;
                inertia += part.Inertia + part.Area * part.Center.LengthSquared();
            }
        }
        if (area <= 0) return default;
        center /= area;
        return (center, MathF.Max(inertia / area - center.LengthSquared(), 0));
    }

    static (float Area, Vector2 Center, float Inertia) Of(Hull hull) => hull.Count switch
    {
        1 => Disc(hull.Local[0], hull.Radius),
        2 => Stick(hull.Local[0], hull.Local[1], hull.Radius),
        _ => Polygon(hull.Local.AsSpan(0, hull.Count)),
    };

    static (float, Vector2, float) Disc(Vector2 center, float radius)
    {
        var area = MathF.PI * radius * radius;
        return (area, center, area * radius * radius / 2);
    }

    /// Taken as a box; an edge without thickness counts as very thin.
    static (float, Vector2, float) Stick(Vector2 from, Vector2 to, float radius)
    {
        var width = 2 * MathF.Max(radius, 0.005f);
        var length = (to - from).Length() + width;
        var area = length * width;
        return (area, (from + to) / 2, area * (length * length + width * width) / 12);
    }

    static (float, Vector2, float) Polygon(ReadOnlySpan<Vector2> points)
    {
        float area = 0, inertia = 0;
        var center = Vector2.Zero;
        for (var i = 1; i < points.Length - 1; i++)
        {
            var a = points[i] - points[0];
            var b = points[i + 1] - points[0];
            var doubled = Turn.Cross(a, b);
            area += doubled / 2;
            center += (a + b) * (doubled / 6);
            inertia += doubled * (Vector2.Dot(a, a) + Vector2.Dot(a, b) + Vector2.Dot(b, b)) / 12;
        }
        center /= area;
        return (area, center + points[0], inertia - area * center.LengthSquared());
    }
}
