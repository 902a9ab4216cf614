using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A part of what was drawn, as it was at one moment.
sealed class Photograph : IDisposable
{
    SKImage? picture;

    /// Of the board, in world units; taken with the next picture that is drawn.
    internal Rect? Wanted { get; set; }

    /// The board has been drawn, and nothing over it yet.
    internal void Take(Display display)
    {
        if (Wanted is not { } area) return;
        Wanted = null;
        Take(display, area.Transformed(Camera.MainToView).ToSkia());
    }

    /// In view units.
    internal void Take(Display display, SKRect area)
    {
        picture?.Dispose();
        picture = display.Copy(display.Fit.Matrix.MapRect(area));
    }

    internal void Draw(SKCanvas canvas, SKRect at, SKPaint paint)
    {
        if (picture != null) canvas.DrawImage(picture, at, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    public void Dispose()
    {
        picture?.Dispose();
        picture = null;
    }
}
