/*
 * Measures the gap between a circle and a hull and makes one contact point of it, with the normal
 * pointing from hull to circle. Nearest leaves out both radii; Find subtracts them afterwards.
 */
namespace Lavafall.Engine.Solver;

/// A circle against any hull.
static class CircleContact
{
    const float Tiny = 1e-5f;

    /// Finds nothing when the gap is wider than the margin.
    public static bool Find(Hull hull, Vector2 center, float radius, float margin, out Manifold contact)
    {
        contact = default;
        var reach = margin + radius + hull.Radius;
        if (!Nearest(hull, center, reach, out var normal, out var distance)) return false;
        var gap = distance - radius - hull.Radius;
        if (gap > margin) return false;
        contact.Normal = normal;
        // The point lies midway in the gap: with radius 0.5 and the centre 0.7 above an unrounded
        // edge, the gap is 0.2 and the point 0.6 below the centre.
        contact.Add(center - normal * (radius + gap / 2), gap);
        return true;
    }

    /// Direction and distance from the outline (without its rounding) to the point; below 0 inside a polygon.
    static bool Nearest(Hull hull, Vector2 point, float reach, out Vector2 normal, out float distance)
    {
        var points = hull.Points;
        if (hull.Count == 1)
        {
            var way = point - points[0];
            distance = way.Length();
            normal = distance > Tiny ? way / distance : Vector2.UnitY;
            return true;
        }

        var edge = 0;
        distance = float.MinValue;
        for (var i = 0; i < hull.Count; i++)
        {
            var height = Vector2.Dot(hull.Normals[i], point - points[i]);
            if (height > distance) (distance, edge) = (height, i);
        }
        normal = hull.Normals[edge];
        if (distance > reach) return false;
        // A hull of two points has no inside: a point on its line but past an end also has height
        // 0, so it must go on to the segment.
        if (distance <= Tiny && hull.Count > 2) return true;

        var apart = point - Segment.Nearest(points[edge], points[hull.Next(edge)], point);
        var length = apart.Length();
        if (length > Tiny) (normal, distance) = (apart / length, length);
        return true;
    }
}
