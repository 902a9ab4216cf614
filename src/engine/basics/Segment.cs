namespace Lavafall.Engine;

/// A straight line from one point to another.
public static class Segment
{
    public static Vector2 Nearest(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        var length = way.LengthSquared();
        return length == 0 ? from : from + way * Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
    }
}
