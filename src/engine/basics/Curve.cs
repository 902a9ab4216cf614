namespace Lavafall.Engine;

/// A designer's curve through [time, value] points, smooth between them.
public sealed class Curve
{
    [Designer] readonly Vector2[] points = [];

    public Curve() { }
    public Curve(params Vector2[] points) => this.points = points;

    public float Duration => points.Length == 0 ? 0 : points[^1].X;

    /// The value at a time; the first and last values go on outside.
    public float At(float time)
    {
        if (points.Length == 0) return 0;
        var next = 0;
        while (next < points.Length && points[next].X <= time) next++;
        if (next == 0) return points[0].Y;
        if (next == points.Length) return points[^1].Y;

        var (from, to) = (points[next - 1], points[next]);
        var width = to.X - from.X;
        var t = (time - from.X) / width;
        float t2 = t * t, t3 = t2 * t;
        return from.Y * (2 * t3 - 3 * t2 + 1) + Slope(next - 1) * width * (t3 - 2 * t2 + t)
               + to.Y * (3 * t2 - 2 * t3) + Slope(next) * width * (t3 - t2);
    }

    float Slope(int i)
    {
        var (before, after) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 1, points.Length - 1)]);
        return after.X == before.X ? 0 : (after.Y - before.Y) / (after.X - before.X);
    }
}
