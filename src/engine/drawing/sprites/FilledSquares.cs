/*
 * Reads back a picture's alpha, tests it square by square, and joins filled neighbours in a row
 * into one rectangle, cut off at the picture's edge.
 */
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Where there is anything on a picture that is mostly empty: rows of squares, so that nothing is drawn between them.
static class FilledSquares
{
    internal static List<SKRect> Find(SKImage picture, int square)
    {
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Alpha8));
        if (!picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0))
            throw new InvalidOperationException("A picture could not be read back from the display");
        using var drawn = pixels.PeekPixels();
        return Find(drawn, square);
    }

    /// <summary>
    /// Needs one byte per pixel, since IsEmpty takes columns as byte offsets, and a `square` above
    /// 0, or the loops don't advance.
    /// </summary>
    internal static List<SKRect> Find(SKPixmap drawn, int square)
    {
        var found = new List<SKRect>();
        for (var y = 0; y < drawn.Height; y += square)
            for (var x = 0; x < drawn.Width; x += square)
            {
                // The run stops on an empty square or past the edge, so the loop's own step skips
                // nothing filled.
                var first = x;
                while (x < drawn.Width && !IsEmpty(drawn, x, y, square)) x += square;
                if (x > first) found.Add(new(first, y, Math.Min(x, drawn.Width), Math.Min(y + square, drawn.Height)));
            }
        return found;
    }

    /// Neighbours shine in at the edges.
    static bool IsEmpty(SKPixmap drawn, int left, int top, int square)
    {
        var pixels = drawn.GetPixelSpan();
        // One pixel more on each side: a square of 10 at 10 tests columns 9 to 20, as `to` is
        // exclusive.
        var (from, to) = (Math.Max(left - 1, 0), Math.Min(left + square + 1, drawn.Width));
        for (var y = Math.Max(top - 1, 0); y < Math.Min(top + square + 1, drawn.Height); y++)
            if (pixels[(y * drawn.RowBytes + from)..(y * drawn.RowBytes + to)].ContainsAnyExcept((byte)0)) return false;
        return true;
    }
}
