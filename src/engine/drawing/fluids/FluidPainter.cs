using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Draws all drops of one kind of liquid as one living surface: first a soft spot for each into a small field, then
/// the field through the surface program. One painter serves all liquids, one after the other.
public sealed class FluidPainter : IDisposable
{
    /// Pixels of the field for each view unit. The surface is cut out of the smooth field at full sharpness.
    const float Density = 0.25f;
    const int Width = (int)(ViewFit.Width * Density), Height = (int)(ViewFit.Height * Density);

    /// The glow is so soft that a very small picture of it is enough.
    const float GlowDensity = 1 / 16f;
    const float GlowReach = 13;
    const float UsualRadius = 0.125f;

    readonly Layer field, glow;
    readonly Sheet spot = FluidField.CreateSpot();
    readonly SpriteBatch spots = new();
    readonly SKPaint paint = new();
    readonly SKRuntimeEffectUniforms uniforms = new(FluidSurface.Program);

    public FluidPainter(Display display)
    {
        field = display.CreateLayer(Width, Height);
        glow = display.CreateLayer((int)(ViewFit.Width * GlowDensity) + 1, (int)(ViewFit.Height * GlowDensity));
    }

    /// Draws onto a canvas whose unit is the view unit. `time` keeps the surface moving. `lakes` are outlines in the
    /// world that are full of the liquid; drops join them.
    public void Draw(SKCanvas canvas, ReadOnlySpan<Drop> drops, FluidStyle style, in Matrix3x2 toView, float time,
        SKPath? lakes = null)
    {
        if (drops.IsEmpty && lakes == null) return;
        var scale = MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));
        var radius = (drops.IsEmpty ? UsualRadius : drops[0].Radius) * scale;
        var area = DrawField(drops, toView, scale);
        if (lakes != null)
        {
            var around = FluidLakes.Draw(field.Canvas, spots, spot, lakes, toView, radius, time);
            area = drops.IsEmpty ? around : SKRect.Union(area, around);
        }

        if (style.Glow.A > 0) DrawGlow(canvas, drops, lakes, area, style.Glow, toView, radius);
        using var picture = field.Snapshot();
        // A lake goes on beyond the edges of the scene, into a wide window.
        using var sampled = picture.ToShader(lakes == null ? SKShaderTileMode.Decal : SKShaderTileMode.Clamp, SKShaderTileMode.Decal,
            new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(1 / Density, 1 / Density));
        uniforms["radius"] = radius;
        uniforms["time"] = time;
        uniforms["pixel"] = 1 / Math.Max(canvas.TotalMatrix.ScaleX, 1e-3f);
        Set("skin", style.Skin);
        Set("top", style.Top);
        Set("middle", style.Middle);
        Set("bottom", style.Bottom);
        Set("bubble", style.Bubble);
        using var children = new SKRuntimeEffectChildren(FluidSurface.Program) { ["field"] = sampled };
        using var surface = FluidSurface.Program.ToShader(uniforms, children);
        paint.Shader = surface;
        canvas.DrawRect(area, paint);
        paint.Shader = null;
    }

    public void Dispose()
    {
        paint.Dispose();
        spots.Dispose();
        spot.Dispose();
        field.Dispose();
        glow.Dispose();
    }

    /// Returns the area that holds liquid, in view units.
    SKRect DrawField(ReadOnlySpan<Drop> drops, in Matrix3x2 toView, float scale)
    {
        var canvas = field.Canvas;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        canvas.Scale(Density);
        spots.Begin(canvas);
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var body = new Look(new(1, 1, 0), Blend.Additive);
        var bubble = new Look(new(0, 0, 1), Blend.Additive);
        foreach (ref readonly var drop in drops)
        {
            var at = Vector2.Transform(drop.Position, toView);
            var reach = drop.Radius * scale * FluidField.Reach;
            min = Vector2.Min(min, at - new Vector2(reach));
            max = Vector2.Max(max, at + new Vector2(reach));

            // Fast drops grow long and thin.
            var speed = drop.Velocity.Length();
            var along = speed > 0.1f ? Vector2.TransformNormal(drop.Velocity / speed, toView) / scale : Vector2.UnitY;
            var stretch = 1 + Math.Min(speed * 0.045f, 0.7f);
            Spot(at, along * reach * stretch, reach / MathF.Sqrt(stretch), body);
            // Neighbours have numbers in a row; their bubbles must not stand in one.
            var chance = (uint)drop.Number * 2654435761 >> 16;
            if (chance % 13 == 0)
            {
                var size = drop.Radius * scale * (0.4f + chance / 13 % 7 * 0.13f) * 2;
                Spot(at, new(0, size * 0.65f), size, bubble);
            }
        }
        spots.Flush();
        return new(min.X, min.Y, max.X, max.Y);

        void Spot(Vector2 at, Vector2 along, float width, in Look look)
        {
            var across = Vector2.Normalize(new(along.Y, -along.X)) * width;
            spots.DrawQuad(spot, source, at - across - along, at + across - along, at + across + along,
                at - across + along, look);
        }
    }

    /// Light around a hot liquid, one large faint spot for each drop.
    void DrawGlow(SKCanvas canvas, ReadOnlySpan<Drop> drops, SKPath? lakes, SKRect area,
        Color color, in Matrix3x2 toView, float radius)
    {
        var target = glow.Canvas;
        target.ResetMatrix();
        target.Clear(SKColors.Black);
        target.Scale(GlowDensity);
        spots.Begin(target);
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var light = new Look(new(0.06f, 0, 0), Blend.Additive);
        foreach (ref readonly var drop in drops)
        {
            var at = Vector2.Transform(drop.Position, toView);
            var size = radius * GlowReach;
            var (x, y) = (new Vector2(size, 0), new Vector2(0, size));
            spots.DrawQuad(spot, source, at - x - y, at + x - y, at + x + y, at - x + y, light);
        }
        spots.Flush();
        if (lakes != null) FluidLakes.DrawBody(target, lakes, toView, radius * GlowReach * 0.25f);

        using var picture = glow.Snapshot();
        // The red of the field becomes the strength of the light.
        using var tint = SKColorFilter.CreateColorMatrix([
            0, 0, 0, 0, color.R, 0, 0, 0, 0, color.G, 0, 0, 0, 0, color.B, color.A * 1.1f, 0, 0, 0, 0]);
        paint.ColorFilter = tint;
        paint.BlendMode = SKBlendMode.Plus;
        var reach = radius * GlowReach * 0.7f;
        area.Inflate(reach, reach);
        area.Intersect(SKRect.Create(ViewFit.Width, ViewFit.Height));
        canvas.DrawImage(picture, new SKRect(area.Left * GlowDensity, area.Top * GlowDensity, area.Right * GlowDensity,
            area.Bottom * GlowDensity), area, new SKSamplingOptions(SKFilterMode.Linear), paint);
        paint.ColorFilter = null;
        paint.BlendMode = SKBlendMode.SrcOver;
    }

    void Set(string name, Color color) => uniforms[name] = new[] { color.R, color.G, color.B, color.A };
}
