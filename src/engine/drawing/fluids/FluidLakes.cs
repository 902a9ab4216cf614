using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Liquid that isn't made of drops: a filled outline in the field from which the surface is cut.
static class FluidLakes
{
    /// One bubble for so many squares of a drop's radius.
    const float RoomForBubble = 130;

    /// Pixels of a blurred picture for the softness of its edge.
    const float Fineness = 1.9f;

    static readonly Color field = new(1, 0, 0);
    static readonly SKPaint body = new() { BlendMode = SKBlendMode.Plus }, soft = new() { IsAntialias = true };

    /// The canvas counts in view units. Returns the area of the lakes there.
    public static SKRect Draw(SKCanvas canvas, SpriteBatch spots, Sheet spot, Liquid liquid, in Matrix3x2 toView,
        float time)
    {
        var radius = liquid.Radius;
        using var lakes = liquid.Lakes.Snapshot();
        DrawBody(canvas, lakes, toView, radius * 1.3f, field);
        var around = Around(lakes, toView);
        spots.Begin(canvas);
        DrawBubbles(spots, spot, around, radius, time);
        var area = around.ToSkia();
        area.Inflate(radius * 3, radius * 3);
        return area;
    }

    /// Blurring is dear on the device, and a blur shows no detail: it is done in a tiny picture, which is enlarged.
    public static void DrawBody(SKCanvas canvas, SKPath lakes, in Matrix3x2 toView, float softness, Color color)
    {
        var seen = new SKRect(0, 0, ViewFit.Width, ViewFit.Height);
        var lit = Around(lakes, toView).ToSkia();
        var margin = softness * 3;
        lit.Inflate(margin, margin);
        seen.Inflate(margin * 2, margin * 2);
        if (!lit.IntersectsWith(seen)) return;
        lit.Intersect(seen);

        var density = Fineness / softness;
        var size = new SKSizeI((int)MathF.Ceiling(lit.Width * density), (int)MathF.Ceiling(lit.Height * density));
        using var small = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Alpha8));
        small.Canvas.Scale(density);
        small.Canvas.Translate(-lit.Left, -lit.Top);
        small.Canvas.Concat(toView.ToSkia());
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / MathF.Sqrt(MathF.Abs(toView.GetDeterminant())));
        soft.MaskFilter = blur;
        small.Canvas.DrawPath(lakes, soft);
        soft.MaskFilter = null;

        using var picture = small.Snapshot();
        body.Color = new(color.ToArgb());
        canvas.DrawImage(picture, SKRect.Create(lit.Left, lit.Top, size.Width / density, size.Height / density),
            new SKSamplingOptions(SKFilterMode.Linear), body);
    }

    static Rect Around(SKPath lakes, in Matrix3x2 toView)
    {
        var bounds = lakes.Bounds;
        return new Rect(bounds.Left, bounds.Top, bounds.Width, bounds.Height).Transformed(toView);
    }

    /// They rise slowly all over the area; where there is no liquid they don't show.
    static void DrawBubbles(SpriteBatch spots, Sheet spot, Rect area, float radius, float time)
    {
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var look = new Look(new(0, 0, 1), Blend.Additive);
        var count = (int)Math.Min(area.Width * area.Height / (radius * radius * RoomForBubble), 200);
        for (var i = 1; i <= count; i++)
        {
            var size = radius * (0.9f + i % 7 * 0.3f);
            var rise = (i * 0.618034f + time * radius * (0.25f + i % 5 * 0.05f) / area.Height) % 1;
            var at = new Vector2(area.X + area.Width * (i * 0.754878f % 1), area.Max.Y - area.Height * rise);
            Vector2 x = new(size, 0), y = new(0, size * 0.65f);
            spots.DrawQuad(spot, source, at - x - y, at + x - y, at + x + y, at - x + y, look);
        }
        spots.Flush();
    }
}
