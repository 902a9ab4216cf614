using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A line that fades towards its edges. Blurring is dear and a blur shows no detail, so it is done once, in a small
/// picture that is drawn enlarged, but only where there is something on it: the inside of a room is empty.
sealed class SoftLine : IDisposable
{
    /// Pixels of the picture across the fading edge.
    const float Fineness = 8;

    /// Pixels of the picture across a square that is drawn or left out.
    const int Square = 12;

    static readonly SKPaint dye = new();

    List<SKRect> parts = [];
    SKShader? picture;
    int shape;

    /// `shape` stands for all that decides about the form of the line, `points` lie in the units of the canvas.
    internal void Draw(SKCanvas canvas, int shape, ReadOnlySpan<Vector2> points, bool smooth, float width, float edge,
        Color color, LineStrip strip)
    {
        if (picture == null || shape != this.shape)
        {
            picture?.Dispose();
            picture = Blur(points, smooth, width, edge, strip);
            this.shape = shape;
        }
        (dye.Color, dye.Shader) = (new(color.ToArgb()), picture);
        foreach (var part in parts) canvas.DrawRect(part, dye);
        dye.Shader = null;
    }

    public void Dispose() => picture?.Dispose();

    SKShader Blur(ReadOnlySpan<Vector2> points, bool smooth, float width, float edge, LineStrip strip)
    {
        var density = Fineness / edge;
        strip.Lay(points, smooth, Matrix3x2.CreateScale(density));
        var box = strip.Bounds;
        var margin = (width + edge) / 2 * density + 1;
        box.Inflate(margin, margin);
        var pixels = SKRectI.Ceiling(box, outwards: true);
        var toLine = SKMatrix.CreateScaleTranslation(1 / density, 1 / density, pixels.Left / density, pixels.Top / density);

        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Alpha8));
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        // A blur reaches about three times its sigma, half of that to each side of the edge.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Fineness / 3);
        strip.Draw(surface.Canvas, (width - edge) * density, Color.Black, blur);
        using (var drawn = surface.PeekPixels()) parts = FilledSquares.Find(drawn, Square).ConvertAll(toLine.MapRect);
        using var image = surface.Snapshot();
        return image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, new SKSamplingOptions(SKFilterMode.Linear), toLine);
    }
}
