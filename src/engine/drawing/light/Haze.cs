using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Makes what lies far behind a board soft, and pale with the air between, so that it doesn't vie with the board. It is
/// drawn small and then enlarged, which costs less than drawing it sharply.
sealed class Haze(Display display) : IDisposable
{
    /// Pixels of the small picture for a view unit, and how many of these units its blur reaches.
    const float Density = 0.28f, Softness = 3;

    /// The share of its colour that distance takes from a scene.
    const float Dullness = 0.1f;

    readonly WindowLayer small = new(display, Density, isEven: true);
    readonly SKPaint soften = new() { ImageFilter = SKImageFilter.CreateBlur(Softness, Softness, SKShaderTileMode.Clamp) };
    readonly SKPaint paint = new();
    Color paintedAir;

    /// The canvas for the scene, in view units.
    internal SKCanvas Begin()
    {
        var canvas = small.Get().Canvas;
        canvas.RestoreToCount(1);
        canvas.Clear();
        canvas.SaveLayer(soften);
        return canvas;
    }

    /// Lays what was drawn since `Begin` over the whole window.
    internal void End(SKCanvas canvas, Color air)
    {
        var layer = small.Get();
        layer.Canvas.Restore();
        if (air != paintedAir || paint.ColorFilter == null) Mix(air);
        using var picture = layer.Snapshot();
        canvas.Save();
        canvas.Concat(small.ToPixels.Invert());
        canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    internal void Refresh() => small.Release();

    public void Dispose()
    {
        small.Dispose();
        soften.Dispose();
        paint.Dispose();
    }

    /// Each colour gives a little of itself to the others, and then a share to the air.
    void Mix(Color air)
    {
        paintedAir = air;
        var clear = 1 - air.A;
        var (red, green, blue) = (0.3f * Dullness * clear, 0.59f * Dullness * clear, 0.11f * Dullness * clear);
        var own = (1 - Dullness) * clear;
        paint.ColorFilter?.Dispose();
        paint.ColorFilter = SKColorFilter.CreateColorMatrix([
            red + own, green, blue, 0, air.R * air.A,
            red, green + own, blue, 0, air.G * air.A,
            red, green, blue + own, 0, air.B * air.A,
            0, 0, 0, 1, 0]);
    }
}
