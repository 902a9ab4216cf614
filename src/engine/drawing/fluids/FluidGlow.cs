using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The light around a hot liquid. It is so soft that very small pictures of it are enough.
sealed class FluidGlow : IDisposable
{
    const float Density = 1 / 16f;

    /// How far the light of a drop reaches, in radii.
    const float Reach = 13;

    readonly Layer strength, light;
    readonly SpriteBatch spots;
    readonly Sheet spot;
    readonly SKPaint paint = new();
    readonly SKPaint brighten = new() { BlendMode = SKBlendMode.Plus };

    public FluidGlow(Display display, SpriteBatch spots, Sheet spot)
    {
        (this.spots, this.spot) = (spots, spot);
        strength = NewLayer();
        light = NewLayer();

        Layer NewLayer() =>
            display.CreateLayer((int)(ViewFit.Width * Density) + 1, (int)(ViewFit.Height * Density));
    }

    /// `area` is that of the liquid, in view units.
    public void Draw(SKCanvas canvas, ReadOnlySpan<Drop> drops, SKPath? lakes, SKRect area, Color color,
        in Matrix3x2 toView, float radius)
    {
        DrawStrength(drops, lakes, toView, radius);
        using (var picture = strength.Snapshot())
        // The red of the spots becomes the strength of the light.
        using (var tint = SKColorFilter.CreateColorMatrix([
            0, 0, 0, 0, color.R, 0, 0, 0, 0, color.G, 0, 0, 0, 0, color.B, color.A * 1.1f, 0, 0, 0, 0]))
        {
            paint.ColorFilter = tint;
            light.Canvas.Clear();
            light.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
            paint.ColorFilter = null;
        }
        area.Inflate(radius * Reach * 0.7f, radius * Reach * 0.7f);
        area.Intersect(SKRect.Create(ViewFit.Width, ViewFit.Height));
        using var colored = light.Snapshot();
        canvas.DrawImage(colored, new SKRect(area.Left * Density, area.Top * Density, area.Right * Density,
            area.Bottom * Density), area, new SKSamplingOptions(SKFilterMode.Linear), brighten);
    }

    public void Dispose()
    {
        paint.Dispose();
        brighten.Dispose();
        strength.Dispose();
        light.Dispose();
    }

    /// One large faint spot for each drop.
    void DrawStrength(ReadOnlySpan<Drop> drops, SKPath? lakes, in Matrix3x2 toView, float radius)
    {
        var canvas = strength.Canvas;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        canvas.Scale(Density);
        spots.Begin(canvas);
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var faint = new Look(new(0.06f, 0, 0), Blend.Additive);
        var size = radius * Reach;
        var (x, y) = (new Vector2(size, 0), new Vector2(0, size));
        foreach (ref readonly var drop in drops)
        {
            var at = Vector2.Transform(drop.Position, toView);
            spots.DrawQuad(spot, source, at - x - y, at + x - y, at + x + y, at - x + y, faint);
        }
        spots.Flush();
        if (lakes != null) FluidLakes.DrawBody(canvas, lakes, toView, size * 0.25f);
    }
}
