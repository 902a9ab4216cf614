namespace Orvane.ExLib.Maths;

/// Cuts a polygon into triangles. Its holes are first joined to the outline by bridges (HoleBridges), which gives one
/// ring of points; then one corner after the other is cut off it.
public class Triangulator
{
    readonly LinkedList<Vertex> vertsInClippedPolygon = new();
    readonly int[] tris;
    int triIndex;

    internal sealed class Vertex(Vector2 position, int index, bool isConvex)
    {
        public readonly Vector2 position = position;
        public readonly int index = index;
        public bool isConvex = isConvex;
    }

    public Triangulator(Polygon polygon)
    {
        tris = new int[3 * System.Math.Max(0, polygon.GetPointsCount() + 2 * polygon.GetHolesCount() - 2)];
        var points = polygon.GetPoints();
        var count = polygon.GetHullPointsCount();
        for (var i = 0; i < count; i++)
        {
            var isConvex = IsConvex(points[(i - 1 + count) % count], points[i], points[(i + 1) % count]);
            vertsInClippedPolygon.AddLast(new Vertex(points[i], i, isConvex));
        }
        HoleBridges.Join(vertsInClippedPolygon, polygon);
    }

    /// Three indices into the polygon's points for each triangle; null when it can't be done.
    public int[]? Triangulate()
    {
        while (vertsInClippedPolygon.Count > 2)
            if (!ClipEar())
            {
                Log.Error("Error triangulating mesh. Aborted.");
                return null;
            }
        return tris;
    }

    bool ClipEar()
    {
        for (var node = vertsInClippedPolygon.First; node != null; node = node.Next)
        {
            LinkedListNode<Vertex> before = Before(node), after = After(node);
            if (!node.Value.isConvex || TriangleContainsVertex(before.Value, node.Value, after.Value)) continue;

            if (!before.Value.isConvex)
                before.Value.isConvex =
                    IsConvex(Before(before).Value.position, before.Value.position, after.Value.position);
            if (!after.Value.isConvex)
                after.Value.isConvex =
                    IsConvex(before.Value.position, after.Value.position, After(after).Value.position);
            tris[triIndex++] = after.Value.index;
            tris[triIndex++] = node.Value.index;
            tris[triIndex++] = before.Value.index;
            vertsInClippedPolygon.Remove(node);
            return true;
        }
        return false;
    }

    bool TriangleContainsVertex(Vertex a, Vertex b, Vertex c)
    {
        foreach (var vertex in vertsInClippedPolygon)
            if (!vertex.isConvex && vertex.index != a.index && vertex.index != b.index && vertex.index != c.index
                && Math2D.PointInTriangle(a.position, b.position, c.position, vertex.position))
                return true;
        return false;
    }

    internal static bool IsConvex(Vector2 a, Vector2 b, Vector2 c) => Math2D.SideOfLine(a, c, b) == -1;

    internal static LinkedListNode<Vertex> Before(LinkedListNode<Vertex> node) => node.Previous ?? node.List!.Last!;
    internal static LinkedListNode<Vertex> After(LinkedListNode<Vertex> node) => node.Next ?? node.List!.First!;
}
