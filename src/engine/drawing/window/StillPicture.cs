using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Something that hardly ever changes, such as the backdrop of a level, drawn once at the size of the window and copied
/// in each frame. Draw it anew on `Canvas` whenever `IsStale` says so; a resized window makes it stale by itself.
public sealed class StillPicture(Display display) : IDisposable
{
    Layer? layer;
    ViewFit fit;
    bool drawn;

    public bool IsStale => !drawn || fit != display.Fit;

    /// For drawing the picture anew, with view units as on the display. Empties it first.
    public SKCanvas Redraw()
    {
        if (layer == null || fit != display.Fit)
        {
            layer?.Dispose();
            fit = display.Fit;
            layer = display.CreateLayer(fit.PixelWidth, fit.PixelHeight);
        }
        drawn = true;
        layer.Canvas.ResetMatrix();
        layer.Canvas.Clear();
        layer.Canvas.SetMatrix(fit.Matrix);
        return layer.Canvas;
    }

    public void MarkStale() => drawn = false;

    /// Copies the picture to the display, pixel by pixel.
    public void Draw()
    {
        if (layer == null) return;
        var canvas = display.Canvas;
        canvas.Save();
        canvas.ResetMatrix();
        layer.Draw(canvas);
        canvas.Restore();
    }

    public void Dispose() => layer?.Dispose();
}
