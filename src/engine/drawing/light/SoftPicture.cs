using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A picture in one colour, drawn once and small, in the units of the thing that it belongs to. Wherever that and the camera
/// go, it costs far less than drawing its shapes again.
sealed class SoftPicture : IDisposable
{
    static readonly SKPaint paint = new();

    readonly SKRect area;
    readonly SKImage image;

    /// `density` is how many pixels a unit gets.
    internal SoftPicture(SKRect area, float density, Action<SKCanvas> draw)
    {
        this.area = area;
        var size = new SKSizeI((int)MathF.Ceiling(area.Width * density), (int)MathF.Ceiling(area.Height * density));
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Alpha8));
        surface.Canvas.Scale(size.Width / area.Width, size.Height / area.Height);
        surface.Canvas.Translate(-area.Left, -area.Top);
        draw(surface.Canvas);
        image = surface.Snapshot();
    }

    internal void Draw(SKCanvas canvas, SKColor color)
    {
        paint.Color = color;
        canvas.DrawImage(image, area, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    public void Dispose() => image.Dispose();
}
