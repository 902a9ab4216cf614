/*
 * Finds the first hit of a ray among the circles around the corners and the edges moved outward by
 * the radius. Each hit shortens the distance, which is the bound for the tests that follow. The
 * direction must have length 1, as Corner leaves its square out of the quadratic.
 */
namespace Lavafall.Engine.Solver;

/// Where a ray meets a hull.
static class HullRay
{
    public static bool Find(Hull hull, Vector2 origin, Vector2 direction, float length,
        out float distance, out Vector2 normal)
    {
        distance = 0;
        if (CircleContact.Find(hull, origin, 0, 0, out var inside))
        {
            normal = inside.Normal;
            return true;
        }
        distance = length;
        normal = default;
        if (length == 0) return false;
        var found = false;
        for (var i = 0; i < hull.Count; i++)
        {
            if (hull.Radius > 0) found |= Corner(hull, i, origin, direction, ref distance, ref normal);
            // Two points give two edges with opposite normals, one for each side of a capsule.
            if (hull.Count > 1) found |= Edge(hull, i, origin, direction, ref distance, ref normal);
        }
        return found;
    }

    static bool Corner(Hull hull, int i, Vector2 origin, Vector2 direction, ref float distance, ref Vector2 normal)
    {
        var way = origin - hull.Points[i];
        var along = Vector2.Dot(way, direction);
        // Radius 1 around (0, 0), seen from (-3, 0) along (1, 0): along is -3, root is 9 - 9 + 1 =
        // 1, and the hit is at 3 - 1 = 2.
        var root = along * along - way.LengthSquared() + hull.Radius * hull.Radius;
        if (root < 0) return false;
        var at = -along - MathF.Sqrt(root);
        if (at < 0 || at > distance) return false;
        distance = at;
        normal = (way + direction * at) / hull.Radius;
        return true;
    }

    static bool Edge(Hull hull, int i, Vector2 origin, Vector2 direction, ref float distance, ref Vector2 normal)
    {
        var outward = hull.Normals[i];
        var approach = Vector2.Dot(direction, outward);
        // Only a ray that goes against the normal can enter here; this also keeps the divisor from
        // being 0.
        if (approach >= 0) return false;
        var start = hull.Points[i] + outward * hull.Radius;
        var at = Vector2.Dot(start - origin, outward) / approach;
        if (at < 0 || at > distance) return false;
        var edge = hull.Points[hull.Next(i)] - hull.Points[i];
        var along = Vector2.Dot(origin + direction * at - start, edge);
        // The edge isn't normalized, so the projection runs from 0 to its squared length.
        if (along < 0 || along > edge.LengthSquared()) return false;
        distance = at;
        normal = outward;
        return true;
    }
}
