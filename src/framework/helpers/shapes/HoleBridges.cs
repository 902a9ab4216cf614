using static Orvane.ExLib.Maths.Triangulator;

namespace Orvane.ExLib.Maths;

/// Joins the holes of a polygon to its outline. From the rightmost point of a hole, a bridge leads to the right, to a
/// point of the ring that can be seen from there; the ring then runs over the bridge, around the hole and back.
static class HoleBridges
{
    readonly record struct HoleData(int HoleIndex, int BridgeIndex, Vector2 BridgePoint);

    internal static void Join(LinkedList<Vertex> ring, Polygon polygon)
    {
        var holes = new List<HoleData>();
        for (var hole = 0; hole < polygon.GetHolesCount(); hole++) holes.Add(Rightmost(polygon, hole));
        // A hole further right may lie between another one and the outline.
        holes.Sort((a, b) => b.BridgePoint.X.CompareTo(a.BridgePoint.X));
        foreach (var hole in holes) Insert(polygon, hole, FindBridge(ring, hole.BridgePoint));
    }

    static HoleData Rightmost(Polygon polygon, int hole)
    {
        var best = new HoleData(hole, 0, new(float.MinValue));
        for (var i = 0; i < polygon.GetPointsPerHoleCount()[hole]; i++)
            if (polygon.GetHolePoint(i, hole) is var point && point.X > best.BridgePoint.X)
                best = new(hole, i, point);
        return best;
    }

    static LinkedListNode<Vertex> FindBridge(LinkedList<Vertex> ring, Vector2 from)
    {
        LinkedListNode<Vertex>? best = null;
        var bestX = float.MaxValue;
        var hiding = new List<LinkedListNode<Vertex>>();
        for (var node = ring.First; node != null; node = node.Next)
        {
            var next = After(node);
            if (CrossingX(node.Value.position, next.Value.position, from) is { } x)
            {
                var end = node.Value.position.X > next.Value.position.X ? node : next;
                if (Math.Approximately(x, bestX) ? end.Previous?.Value.position.Y < from.Y : x < bestX)
                    (best, bestX) = (end, x);
            }
            if (node != best && node.Value.position.X > from.X && !node.Value.isConvex) hiding.Add(node);
        }
        if (best == null) throw new ArgumentException($"The hole at {from} does not lie inside its outline.");
        return Nearest(best, hiding, from, new(bestX, from.Y));
    }

    /// Where the edge crosses the horizontal line to the right of the point.
    static float? CrossingX(Vector2 a, Vector2 b, Vector2 from)
    {
        if (a.Y > from.Y == b.Y > from.Y) return null;
        var x = b.X;
        if (!Math.Approximately(a.X, b.X))
        {
            var gradient = (a.Y - b.Y) / (a.X - b.X);
            x = (from.Y - (b.Y - gradient * b.X)) / gradient;
        }
        return x > from.X ? x : null;
    }

    /// A point that hides the end of the edge takes its place; of several the one closest to the line.
    static LinkedListNode<Vertex> Nearest(
        LinkedListNode<Vertex> end, List<LinkedListNode<Vertex>> hiding, Vector2 from, Vector2 crossing)
    {
        var nearest = end;
        foreach (var node in hiding)
        {
            Vector2 position = node.Value.position, present = nearest.Value.position;
            if (node.Value.index != end.Value.index
                && Math2D.PointInTriangle(from, crossing, end.Value.position, position)
                && (Vector2.DistanceSquared(position, present) < 1e-10f
                    || MathF.Abs(position.Y - from.Y) < MathF.Abs(present.Y - from.Y)))
                nearest = node;
        }
        return nearest;
    }

    static void Insert(Polygon polygon, HoleData hole, LinkedListNode<Vertex> bridge)
    {
        var start = bridge.Value;
        var last = bridge;
        var count = polygon.GetPointsPerHoleCount()[hole.HoleIndex];
        for (var i = 0; i <= count; i++)
        {
            var at = (hole.BridgeIndex + i) % count;
            var position = polygon.GetHolePoint(at, hole.HoleIndex);
            var next = i == count ? start.position : polygon.GetHolePoint((at + 1) % count, hole.HoleIndex);
            Append(position, polygon.IndexOfPointInHole(at, hole.HoleIndex), next);
        }
        Append(start.position, start.index, After(last).Value.position);
        start.isConvex = IsConvex(Before(bridge).Value.position, start.position, hole.BridgePoint);

        void Append(Vector2 position, int index, Vector2 next) => last = last.List!.AddAfter(
            last, new Vertex(position, index, IsConvex(last.Value.position, position, next)));
    }
}
