using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Fills many rectangles with one command.
sealed class Mosaic
{
    const int MostParts = 512;

    readonly QuadArrays quads = new(MostParts);

    /// The paint is that of the canvas, not of each part.
    internal void Draw(SKCanvas canvas, List<SKRect> parts, SKPaint paint)
    {
        for (var first = 0; first < parts.Count; first += MostParts)
        {
            var count = Math.Min(parts.Count - first, MostParts);
            for (var i = 0; i < count; i++)
            {
                var part = parts[first + i];
                quads.Set(i, part, new(part.Left, part.Top), new(part.Right, part.Top), new(part.Right, part.Bottom),
                    new(part.Left, part.Bottom), Color.White);
            }
            quads.Draw(canvas, count, paint);
        }
    }
}
