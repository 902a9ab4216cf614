namespace Lavafall.Engine;

/// A convex outline. Other outlines are made of several.
public sealed class PolygonCollider : Collider
{
    [Designer] Vector2[] points = null!;

    /// The corners in their order, in either direction, in the object's own units.
    public Vector2[] Points { get => points; set => Change(ref points, value); }

    private protected override bool Make(in Matrix3x2 toBody)
    {
        if (points == null) return false;       // added by code that gives the corners next
        Span<Vector2> corners = points.Length <= 64 ? stackalloc Vector2[points.Length] : new Vector2[points.Length];
        for (var i = 0; i < corners.Length; i++) corners[i] = Vector2.Transform(points[i] + Offset, toBody);
        Shape.SetPolygon(corners);
        return true;
    }
}
