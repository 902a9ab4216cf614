/*
 * Draws a dark outline and then a narrower light one on the same path, so the dark still shows 4
 * units wide on both sides of the light.
 */
using SkiaSharp;

namespace Lavafall.Engine;

/// The outline around the widget that the keys would press.
static class FocusRing
{
    const float Gap = 6, Radius = 34;
    static readonly SKPaint edge = Stroke(new(0x2E, 0x16, 0x38), 16);
    static readonly SKPaint light = Stroke(new(0xFF, 0xE7, 0x68), 8);

    internal static void Draw(SKCanvas canvas, SKRect around)
    {
        // A copy is inflated; the caller's rectangle stays as it was.
        around.Inflate(Gap, Gap);
        canvas.DrawRoundRect(around, Radius, Radius, edge);
        canvas.DrawRoundRect(around, Radius, Radius, light);
    }

    static SKPaint Stroke(SKColor color, float width) =>
        new() { Color = color, StrokeWidth = width, Style = SKPaintStyle.Stroke, IsAntialias = true };
}
