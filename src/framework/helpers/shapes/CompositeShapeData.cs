namespace Orvane.ExLib.Maths;

/// One outline while a CompositeShape is being made: what it contains and what contains it.
public class CompositeShapeData
{
    readonly Vector2[] points;
    readonly Polygon? polygon;
    readonly int[]? triangles;
    readonly List<CompositeShapeData> parents = [];
    readonly List<CompositeShapeData> holes = [];

    /// Only x and z count.
    public CompositeShapeData(Vector3[] points)
    {
        this.points = Array.ConvertAll(points, point => new Vector2(point.X, point.Z));
        IsValidShape = points.Length > 2 && !IntersectsWithSelf();
        if (!IsValidShape) return;
        polygon = new(this.points);
        triangles = new Triangulator(polygon).Triangulate();
    }

    public bool IsValidShape { get; private set; }
    public Polygon? GetPolygon() => polygon;
    public List<CompositeShapeData> GetParents() => parents;
    public List<CompositeShapeData> GetHoles() => holes;

    /// Drops every hole that partly covers a later one.
    public void ValidateHoles()
    {
        for (var i = 0; i < holes.Count; i++)
            for (var j = i + 1; j < holes.Count; j++)
                if (holes[i].OverlapsPartially(holes[j])) holes[i].IsValidShape = false;
        holes.RemoveAll(hole => !hole.IsValidShape);
    }

    public bool IsParentOf(CompositeShapeData other)
    {
        if (other.parents.Contains(this)) return true;
        return !parents.Contains(other) && Covers(other.points[0]) && !OverlapsPartially(other);
    }

    public bool OverlapsPartially(CompositeShapeData other)
    {
        for (var i = 0; i < points.Length; i++)
            for (var j = 0; j < other.points.Length; j++)
                if (EdgesIntersect(i, other, j)) return true;
        return false;
    }

    public bool IntersectsWithSelf()
    {
        for (var i = 0; i < points.Length; i++)
            for (var j = i + 2; j < points.Length; j++)
                if ((j + 1) % points.Length != i && EdgesIntersect(i, this, j)) return true;
        return false;
    }

    bool EdgesIntersect(int edge, CompositeShapeData other, int otherEdge) => Math2D.LineSegmentsIntersect(
        points[edge], points[(edge + 1) % points.Length],
        other.points[otherEdge], other.points[(otherEdge + 1) % other.points.Length]);

    bool Covers(Vector2 point)
    {
        if (triangles == null) return false;
        var corners = polygon!.GetPoints();
        for (var i = 0; i < triangles.Length; i += 3)
            if (Math2D.PointInTriangle(
                    corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]], point))
                return true;
        return false;
    }
}
