using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A layer that always covers the whole window, drawn on in view units. A new one takes its place when the window has
/// been resized. `density` is how many of its pixels there are for each pixel of the window; with `isEven`, for each view
/// unit, so that what it shows is equally soft in all windows.
sealed class WindowLayer(Display display, float density = 1, bool isEven = false) : IDisposable
{
    Layer? layer;
    ViewFit fit;

    /// False when `Get` would make a new and empty one.
    internal bool IsCurrent => layer != null && fit == display.Fit;

    internal Layer Get()
    {
        if (IsCurrent) return layer!;
        layer?.Dispose();
        fit = display.Fit;
        layer = display.CreateLayer((int)MathF.Ceiling(fit.PixelWidth * Density),
            (int)MathF.Ceiling(fit.PixelHeight * Density));
        layer.Canvas.SetMatrix(ToPixels);
        return layer;
    }

    /// From view units to the pixels of the layer.
    internal SKMatrix ToPixels => fit.Matrix.PostConcat(SKMatrix.CreateScale(Density, Density));

    float Density => isEven ? density / fit.Scale : density;

    /// Its memory goes; whoever draws on it next gets a new one.
    internal void Release()
    {
        layer?.Dispose();
        layer = null;
    }

    public void Dispose() => Release();
}
