using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Animation;

/// Draws figures. One that fades, burns or is whirled away is put together on a layer of its own first, so that it goes
/// as one picture: drawn one by one, its parts would show through each other.
sealed class FigurePainter(SpriteBatch batch, Display display) : IDisposable
{
    /// How far effects may carry a figure beyond its own place, in parts of its size.
    const float Reach = 0.3f;

    readonly EffectShader effects = new();
    readonly SKPaint paint = new();
    readonly WindowLayer layer = new(display);

    /// The canvas is the one on which the batch draws, with view units.
    internal void Draw(SKCanvas canvas, Skeleton figure, in Matrix3x2 toView, in Look look)
    {
        var tint = look.FullTint;
        if (tint.A >= 1 && look.Effect is null)
        {
            batch.Draw(figure, toView, tint);
            return;
        }
        var resting = figure.Data.RestingArea.Transformed(toView);
        var area = figure.Bounds().Transformed(toView);
        if (look.Effect is not null)
            area = Rect.Around(area.Center, area.Size + resting.Size * (Reach * 2));
        var place = area.ToSkia();
        place.Intersect(display.Fit.Visible);
        if (tint.A <= 0 || place.IsEmpty) return;

        using (batch.On(Empty(place))) batch.Draw(figure, toView, tint.WithAlpha(1));
        paint.Color = new(Color.White.WithAlpha(tint.A).ToArgb());
        Show(canvas, place, look.Effect, resting.ToSkia());
    }

    /// Few figures need the layer, and a page or a level may have none of them.
    internal void Refresh() => layer.Release();

    public void Dispose()
    {
        layer.Dispose();
        paint.Dispose();
    }

    /// Only the part of the layer that is needed is emptied and used.
    SKCanvas Empty(SKRect place)
    {
        var canvas = layer.Get().Canvas;
        canvas.RestoreToCount(1);
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Clear();
        return canvas;
    }

    void Show(SKCanvas canvas, SKRect place, Material? effect, SKRect resting)
    {
        using var picture = layer.Get().Snapshot();
        using var plain = picture.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal,
            new SKSamplingOptions(SKFilterMode.Linear), layer.ToPixels.Invert());
        using var changed = effect is null ? null : effects.Make(effect, plain, resting, isAlone: true);
        paint.Shader = changed ?? plain;
        canvas.DrawRect(place, paint);
        paint.Shader = null;
    }
}
