namespace Orvane.ExLib.Maths;

/// A flat mesh: three indices into the vertices for each triangle.
public record Mesh(Vector3[] Vertices, int[] Triangles, Vector3[] Normals);

/// Makes one flat mesh of several outlines. One inside another is a hole, one inside a hole is solid again.
/// An outline that crosses itself is left out.
public class CompositeShape(IEnumerable<Shape> shapes)
{
    public Vector3[] vertices = [];
    public int[] triangles = [];
    public float height;
    readonly Shape[] shapes = [.. shapes];

    public Mesh GetMesh()
    {
        Process();
        var normals = new Vector3[vertices.Length];
        Array.Fill(normals, Vector3.UnitY);
        return new(vertices, triangles, normals);
    }

    public void Process()
    {
        var points = new List<Vector3>();
        var corners = new List<int>();
        foreach (var solid in Nest(ValidOutlines()))
        {
            var polygon = new Polygon(solid.GetPolygon()!.GetPoints(),
                [.. solid.GetHoles().ConvertAll(hole => hole.GetPolygon()!.GetPoints())]);
            // One that can't be cut has been logged; the others still make a mesh.
            foreach (var corner in new Triangulator(polygon).Triangulate() ?? []) corners.Add(points.Count + corner);
            foreach (var point in polygon.GetPoints()) points.Add(new(point.X, height, point.Y));
        }
        vertices = [.. points];
        triangles = [.. corners];
    }

    List<CompositeShapeData> ValidOutlines()
    {
        var outlines = new List<CompositeShapeData>();
        foreach (var shape in shapes)
            outlines.Add(new([.. shape.ConvertAll(point => new Vector3(point.X, 0, point.Y))]));
        outlines.RemoveAll(outline => !outline.IsValidShape);
        return outlines;
    }

    /// Gives each hole to the innermost outline around it and returns the solid ones.
    static List<CompositeShapeData> Nest(List<CompositeShapeData> outlines)
    {
        foreach (var outer in outlines)
            foreach (var inner in outlines)
                if (outer != inner && outer.IsParentOf(inner)) inner.GetParents().Add(outer);

        foreach (var outline in outlines)
            if (outline.GetParents().Count % 2 != 0) Innermost(outline.GetParents()).GetHoles().Add(outline);

        var solid = outlines.FindAll(outline => outline.GetParents().Count % 2 == 0);
        foreach (var outline in solid) outline.ValidateHoles();
        return solid;
    }

    static CompositeShapeData Innermost(List<CompositeShapeData> parents)
    {
        var innermost = parents[0];
        foreach (var parent in parents)
            if (parent.GetParents().Count > innermost.GetParents().Count) innermost = parent;
        return innermost;
    }
}
