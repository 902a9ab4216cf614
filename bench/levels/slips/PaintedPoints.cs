using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Levels;

/// Points spread evenly over the painted part of a picture, in its own units; each stands for a square of `Step`.
sealed record PaintedPoints(Vector2[] Points, float Step)
{
    const float Side = 8;
    const byte Painted = 128;

    static readonly Dictionary<Sprite, PaintedPoints> known = [];

    internal static PaintedPoints Of(Sprite part)
    {
        if (!known.TryGetValue(part, out var points)) known[part] = points = Spread(part);
        return points;
    }

    static PaintedPoints Spread(Sprite part)
    {
        using var pixels = part.ReadPixels();
        var (min, size) = (part.Bounds.Min, part.Bounds.Size);
        var step = MathF.Max(size.X, size.Y) / Side;
        var points = new List<Vector2>();
        for (var y = step / 2; y < size.Y; y += step)
            for (var x = step / 2; x < size.X; x += step)
                if (pixels.GetPixel((int)(x / size.X * pixels.Width), (int)((1 - y / size.Y) * pixels.Height)).Alpha >= Painted) points.Add(min + new Vector2(x, y));
        return new([.. points], step);
    }
}
