using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A part of what was drawn, as it was at one moment.
sealed class Photograph : IDisposable
{
    /// A pixel more or less is no other shape.
    const float AlmostAsWide = 0.97f;

    SKImage? picture;

    /// Of the board, in world units; taken with the next picture that is drawn.
    internal Rect? Wanted { get; set; }

    /// What hides one of these places isn't on it.
    internal Vector2[] Clear { get; set; } = [];

    /// Its width, in parts of its height: of the one that is still to be taken, if there is one. While the window is hidden, none is.
    internal float? Shape => Wanted is { } area ? area.Width / area.Height : picture is { } taken ? (float)taken.Width / taken.Height : null;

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

    /// An upright one stands in the middle.
    internal void Draw(SKCanvas canvas, SKRect at, SKPaint paint)
    {
        if (picture == null) return;
        var whole = at.AspectFit(new(picture.Width, picture.Height));
        if (whole.Width < at.Width * AlmostAsWide) at = whole;
        canvas.DrawImage(picture, at, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    public void Dispose()
    {
        picture?.Dispose();
        picture = null;
    }
}
