/*
 * Compares two pictures pixel by pixel inside an area, and calls them different when enough pixels
 * there have clearly changed.
 */
using Lavafall.Engine;
using SkiaSharp;

namespace Lavafall.Bench.Levels;

/// Whether somebody sees what has changed: a curtain, the dark or a popup may hide it.
static class SlipPictures
{
    const int Noticeable = 90, FewestPixels = 250;
    const float SmallestShare = 0.25f;

    internal static bool Differ(string fileBefore, string fileAfter, Rect area)
    {
        using var before = SKBitmap.Decode(fileBefore);
        using var after = SKBitmap.Decode(fileAfter);
        // Without both pictures nothing speaks against the slip, so it stays.
        if (before == null || after == null) return true;
        var (changed, all) = (0, 0);
        // The area may reach beyond the picture, where there are no pixels to read.
        var (min, max) = (Vector2.Max(area.Min, default), Vector2.Min(area.Max, new(after.Width, after.Height)));
        for (var y = (int)min.Y; y < (int)max.Y; y++)
            for (var x = (int)min.X; x < (int)max.X; x++, all++)
                if (Distance(before.GetPixel(x, y), after.GetPixel(x, y)) > Noticeable) changed++;
        // Of 20 x 20 pixels more than 250 must change, of 40 x 40 more than 400.
        return changed > FewestPixels && changed > all * SmallestShare;
    }

    static int Distance(SKColor one, SKColor other) => Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
}
