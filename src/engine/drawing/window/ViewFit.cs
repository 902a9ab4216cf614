using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// How the portrait scene of 1080 x 1920 view units lies in a window of any shape. The scene always shows whole;
/// what a wide or tall window has to spare is `Visible` beyond its edges, for the backdrop to go on in.
/// View units run downwards from the left top corner of the scene; 100 of them are one world unit.
public readonly record struct ViewFit(int PixelWidth, int PixelHeight)
{
    public const float Width = 1080, Height = 1920, UnitsPerWorldUnit = 100;

    /// Pixels of one view unit.
    public float Scale => Math.Min(PixelWidth / Width, PixelHeight / Height);

    /// Where the scene's left top corner lies, in pixels.
    public Vector2 Origin => new((PixelWidth - Width * Scale) / 2, (PixelHeight - Height * Scale) / 2);

    /// The whole window in view units: at least the scene, and more on two sides.
    public SKRect Visible
    {
        get
        {
            var corner = -Origin / Scale;
            return new(corner.X, corner.Y, Width - corner.X, Height - corner.Y);
        }
    }

    public SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale, Scale, Origin.X, Origin.Y);

    /// From pixels of the window to view units.
    public Vector2 FromPixels(Vector2 pixels) => (pixels - Origin) / Scale;
}
