namespace Lavafall.Engine.Solver;

/// A convex outline with round corners, the one form that the solver knows:
/// one point is a circle, two are a capsule or an edge, more are a box or a polygon (counter-clockwise).
sealed class Hull(Shape? shape = null)
{
    public readonly Shape Shape = shape!;
    public int Id;
    public int Count;
    public float Radius;
    public Vector2[] Local = [];
    Vector2[] localNormals = [];

    /// Points, outward normals of the edges that start there, and bounds, in the world.
    public Vector2[] Points = [];
    public Vector2[] Normals = [];
    public Vector2 Min, Max;

    public void Set(ReadOnlySpan<Vector2> points, float radius)
    {
        if (Local.Length < points.Length)
        {
            Local = new Vector2[points.Length];
            localNormals = new Vector2[points.Length];
            Points = new Vector2[points.Length];
            Normals = new Vector2[points.Length];
        }
        points.CopyTo(Local);
        Count = points.Length;
        Radius = radius;
        if (Count == 1) return;
        for (var i = 0; i < Count; i++)
        {
            var edge = Local[Next(i)] - Local[i];
            localNormals[i] = Vector2.Normalize(new Vector2(edge.Y, -edge.X));
        }
    }

    public int Next(int i) => i + 1 == Count ? 0 : i + 1;

    public void Place(Vector2 position, Vector2 rotation)
    {
        Min = new(float.MaxValue);
        Max = new(float.MinValue);
        for (var i = 0; i < Count; i++)
        {
            var point = position + Turn.Apply(rotation, Local[i]);
            Points[i] = point;
            Normals[i] = Turn.Apply(rotation, localNormals[i]);
            Min = Vector2.Min(Min, point);
            Max = Vector2.Max(Max, point);
        }
        Min -= new Vector2(Radius);
        Max += new Vector2(Radius);
    }
}
