using SkiaSharp;

namespace Lavafall.Engine.Drawing;

static class Fading
{
    /// What is drawn until the next `Restore` is laid down as one picture, half there: its parts do not show through
    /// each other. `area` is around all of it, ink included; without one it is everything that can be seen.
    internal static void SaveFading(this SKCanvas canvas, float alpha, SKPaint paint, SKRect? area = null)
    {
        paint.Color = new(Color.White.WithAlpha(alpha).ToArgb());
        if (area is { } limits) canvas.SaveLayer(limits, paint);
        else canvas.SaveLayer(paint);
    }
}
