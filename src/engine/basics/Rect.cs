namespace Lavafall.Engine;

/// An upright rectangle; y grows upwards, as everywhere in the game except inside pictures.
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    public static Rect Around(Vector2 center, Vector2 size) =>
        new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    public bool Contains(Vector2 point) =>
        point.X >= X && point.X < X + Width && point.Y >= Y && point.Y < Y + Height;

    public bool Overlaps(Rect other) =>
        other.X < X + Width && X < other.X + other.Width && other.Y < Y + Height && Y < other.Y + other.Height;

    /// The upright rectangle around this one after it has been moved, turned and sized.
    public Rect Transformed(in Matrix3x2 by)
    {
        var middle = Vector2.Transform(Center, by);
        var half = Size / 2;
        var reach = new Vector2(MathF.Abs(by.M11) * half.X + MathF.Abs(by.M21) * half.Y,
            MathF.Abs(by.M12) * half.X + MathF.Abs(by.M22) * half.Y);
        return FromCorners(middle - reach, middle + reach);
    }

    public Rect Encapsulate(Rect other) => FromCorners(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));
}
