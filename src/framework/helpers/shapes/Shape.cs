namespace Orvane.ExLib.Maths;

/// A closed outline.
public class Shape : List<Vector2>
{
    public List<Vector2> GetPoints() => this;
    public bool IsPointInside(Vector2 point) => Math2D.PointInPolygon(point, this);
}
