/*
 * Builds the manifold for two convex hulls whose corners are rounded by a radius. Find leaves
 * single points to CircleContact; otherwise it measures the widest gap over the edges of both
 * hulls, gives up early if that is too wide, and lets Touch make the points from the better edge.
 * Gaps are measured between the bare polygons first, and the radii are taken off later. The normal
 * always ends up pointing from a to b, whichever hull supplied the edge.
 */
namespace Lavafall.Engine.Solver;

/// Two hulls of any form: the edge that keeps them furthest apart carries the contact,
/// and the facing edge of the other hull is cut to its length.
static class HullContact
{
    /// Prefers one hull's edge over an equally good one of the other, so that resting boxes do not flicker.
    const float Preference = 0.0005f;

    public static bool Find(Hull a, Hull b, float margin, out Manifold contact)
    {
        if (b.Count == 1) return CircleContact.Find(a, b.Points[0], b.Radius, margin, out contact);
        if (a.Count == 1)
        {
            var found = CircleContact.Find(b, a.Points[0], a.Radius, margin, out contact);
            contact.Normal = -contact.Normal;
            return found;
        }

        contact = default;
        var radius = a.Radius + b.Radius;
        var gapA = WidestGap(a, b, out var edgeA);
        // No points of the hulls can be nearer than the gap along one edge normal, so one gap that
        // is too wide settles it and saves the second search.
        if (gapA > margin + radius) return false;
        var gapB = WidestGap(b, a, out var edgeB);
        if (gapB > margin + radius) return false;

        // With gaps of -0.0100 for a and -0.0098 for b, the edge of a is still used, as 0.0002 is
        // below the preference.
        var flip = gapB > gapA + Preference;
        if (flip) Touch(b, a, edgeB, gapB, margin, ref contact);
        else Touch(a, b, edgeA, gapA, margin, ref contact);
        if (flip) contact.Normal = -contact.Normal;
        return contact.Count > 0;
    }

    /// <summary>
    /// For each edge, the other hull's lowest corner along the normal tells the gap; the largest of
    /// these wins. Above 0 the polygons are apart, below 0 it is the shallowest overlap. On equal
    /// gaps the first edge stays.
    /// </summary>
    static float WidestGap(Hull hull, Hull other, out int edge)
    {
        var widest = float.MinValue;
        edge = 0;
        for (var i = 0; i < hull.Count; i++)
        {
            var lowest = float.MaxValue;
            for (var k = 0; k < other.Count; k++)
                lowest = MathF.Min(lowest, Vector2.Dot(hull.Normals[i], other.Points[k] - hull.Points[i]));
            if (lowest > widest) (widest, edge) = (lowest, i);
        }
        return widest;
    }

    static void Touch(Hull face, Hull other, int edge, float gap, float margin, ref Manifold contact)
    {
        var normal = face.Normals[edge];
        Vector2 from = face.Points[edge], to = face.Points[face.Next(edge)];
        var facing = FacingEdge(other, normal);
        Vector2 start = other.Points[facing], end = other.Points[other.Next(facing)];

        // The check for a gap also ensures that the distance is not 0 when dividing by it below.
        if (gap > Preference && CornersAreNearest(from, to, start, end, normal, out var near, out var way))
        {
            var distance = way.Length();
            var space = distance - face.Radius - other.Radius;
            if (space > margin) return;
            contact.Normal = way / distance;
            // The point lies midway between the rounded surfaces: with radii 0.1 and 0.2 and a
            // distance of 0.5, the space is 0.2 and the point lies 0.2 from the face's corner or
            // edge.
            contact.Add(near + contact.Normal * (face.Radius + space / 2), space);
            return;
        }

        // AddPoint reads this normal, so it must be set first.
        contact.Normal = normal;
        var along = Vector2.Normalize(to - from);
        var length = Vector2.Dot(to - from, along);
        float startAt = Vector2.Dot(start - from, along), endAt = Vector2.Dot(end - from, along);
        if (MathF.Abs(endAt - startAt) < Preference)
        {
            // A capsule that stands upright on the face touches with one end.
            var tip = Vector2.Dot(start, normal) < Vector2.Dot(end, normal) ? start : end;
            AddPoint(tip, from, face, other, margin, ref contact);
            return;
        }
        // The way along the other edge for each unit along the face. On a face of length 2, an
        // edge running from 3 to 1 is cut at 2, its middle, and keeps its end at 1.
        var slope = (end - start) / (endAt - startAt);
        AddPoint(start + slope * (Math.Clamp(startAt, 0, length) - startAt), from, face, other, margin, ref contact);
        AddPoint(start + slope * (Math.Clamp(endAt, 0, length) - startAt), from, face, other, margin, ref contact);
    }

    static void AddPoint(Vector2 point, Vector2 onFace, Hull face, Hull other, float margin, ref Manifold contact)
    {
        var gap = Vector2.Dot(point - onFace, contact.Normal) - face.Radius - other.Radius;
        // Each end is judged by itself, so a tilted hull may keep only one point, or none.
        if (gap <= margin) contact.Add(point - contact.Normal * (other.Radius + gap / 2), gap);
    }

    static int FacingEdge(Hull hull, Vector2 normal)
    {
        var facing = 0;
        var lowest = float.MaxValue;
        for (var i = 0; i < hull.Count; i++)
        {
            var direction = Vector2.Dot(hull.Normals[i], normal);
            if (direction < lowest) (lowest, facing) = (direction, i);
        }
        return facing;
    }

    /// Hulls that are apart may be nearest at two corners, where the normal of the edge would be wrong.
    static bool CornersAreNearest(Vector2 from, Vector2 to, Vector2 start, Vector2 end, Vector2 normal,
        out Vector2 near, out Vector2 way)
    {
        // Two segments that do not cross are nearest at an end of one of them, so testing the four
        // ends is enough.
        near = Segment.Nearest(from, to, start);
        way = start - near;
        Nearer(Segment.Nearest(from, to, end), end, ref near, ref way);
        Nearer(from, Segment.Nearest(start, end, from), ref near, ref way);
        Nearer(to, Segment.Nearest(start, end, to), ref near, ref way);
        // Within about 0.8 degrees of the normal the edge still counts as facing, which keeps two
        // points for hulls that lie nearly flat.
        return Vector2.Dot(way, normal) < 0.9999f * way.Length();
    }

    /// <summary>
    /// The first point must lie on the face and the second on the other hull, or the way would
    /// point backwards.
    /// </summary>
    static void Nearer(Vector2 a, Vector2 b, ref Vector2 near, ref Vector2 way)
    {
        if ((b - a).LengthSquared() < way.LengthSquared()) (near, way) = (a, b - a);
    }
}
