using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Draws all drops of one kind of liquid as one living surface: first a soft spot for each into a small field, then
/// the field through the surface program. One painter serves all liquids, one after the other.
public sealed class FluidPainter : IDisposable
{
    /// Pixels of the field for each view unit. The surface is cut out of the smooth field at full sharpness.
    const float Density = 0.2f;
    const int Width = (int)(ViewFit.Width * Density), Height = (int)(ViewFit.Height * Density);

    const float UsualRadius = 0.125f;

    /// How far from a drop the surface can lie, in radii.
    const float Seen = 2.2f;

    /// The trace of blue that a drop in motion leaves in the field.
    const float Motion = 0.06f;

    readonly Layer field, shape;
    readonly FluidGlow glow;
    readonly Sheet spot = FluidField.CreateSpot();
    readonly SpriteBatch spots = new();
    readonly SKPaint paint = new();
    readonly FluidArea area = new();
    readonly SKRuntimeEffectUniforms shapeValues = new(FluidSurface.Shape), values = new(FluidSurface.Paint);

    public FluidPainter(Display display)
    {
        field = display.CreateLayer(Width, Height);
        shape = display.CreateLayer(Width, Height);
        glow = new(display, spots, spot);
    }

    /// Draws onto a canvas whose unit is the view unit. `time` keeps the surface moving. `lakes` are outlines in the
    /// world that are full of the liquid; drops join them.
    public void Draw(SKCanvas canvas, ReadOnlySpan<Drop> drops, FluidStyle style, in Matrix3x2 toView, float time,
        SKPath? lakes = null)
    {
        if (drops.IsEmpty && lakes == null) return;
        var scale = MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));
        var radius = (drops.IsEmpty ? UsualRadius : drops[0].Radius) * scale;
        area.Clear();
        DrawField(drops, toView, scale);
        if (lakes != null) area.Add(FluidLakes.Draw(field.Canvas, spots, spot, lakes, toView, radius, time));
        area.Join();
        if (style.Glow.A > 0) glow.Draw(canvas, drops, lakes, area.Bounds, style.Glow, toView, radius);

        // A lake goes on beyond the edges of the scene, into a wide window.
        var beyond = lakes == null ? SKShaderTileMode.Decal : SKShaderTileMode.Clamp;
        using var fieldPicture = field.Snapshot();
        using var fieldPaint = AsPaint(fieldPicture, beyond);
        DrawShape(fieldPaint, radius);
        using var shapePicture = shape.Snapshot();
        using var shapePaint = AsPaint(shapePicture, beyond);
        DrawSurface(canvas, shapePaint, fieldPaint, style, time);
    }

    public void Dispose()
    {
        paint.Dispose();
        spots.Dispose();
        spot.Dispose();
        field.Dispose();
        shape.Dispose();
        glow.Dispose();
    }

    static SKShader AsPaint(SKImage picture, SKShaderTileMode beyond) => picture.ToShader(beyond,
        SKShaderTileMode.Decal, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(1 / Density, 1 / Density));

    void DrawShape(SKShader fieldPaint, float radius)
    {
        shapeValues["radius"] = radius;
        using var children = new SKRuntimeEffectChildren(FluidSurface.Shape) { ["field"] = fieldPaint };
        using var program = FluidSurface.Shape.ToShader(shapeValues, children);
        var canvas = shape.Canvas;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        canvas.Scale(Density);
        paint.BlendMode = SKBlendMode.Src;
        Fill(canvas, program);
        paint.BlendMode = SKBlendMode.SrcOver;
    }

    void DrawSurface(SKCanvas canvas, SKShader shapePaint, SKShader fieldPaint, FluidStyle style, float time)
    {
        values["time"] = time;
        values["pixel"] = 1 / Math.Max(canvas.TotalMatrix.ScaleX, 1e-3f);
        Set("skin", style.Skin);
        Set("top", style.Top);
        Set("middle", style.Middle);
        Set("bottom", style.Bottom);
        Set("bubble", style.Bubble);
        using var children = new SKRuntimeEffectChildren(FluidSurface.Paint)
            { ["shape"] = shapePaint, ["field"] = fieldPaint };
        using var program = FluidSurface.Paint.ToShader(values, children);
        Fill(canvas, program);
    }

    /// Runs a program wherever there is liquid.
    void Fill(SKCanvas canvas, SKShader program)
    {
        paint.Shader = program;
        foreach (var part in area.Parts) canvas.DrawRect(part, paint);
        paint.Shader = null;
    }

    void DrawField(ReadOnlySpan<Drop> drops, in Matrix3x2 toView, float scale)
    {
        var canvas = field.Canvas;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        canvas.Scale(Density);
        spots.Begin(canvas);
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var bubble = new Look(new(0, 0, 1), Blend.Additive);
        foreach (ref readonly var drop in drops)
        {
            var at = Vector2.Transform(drop.Position, toView);
            var reach = drop.Radius * scale * FluidField.Reach;
            var seen = drop.Radius * scale * Seen + 10;
            area.Add(new(at.X - seen, at.Y - seen, at.X + seen, at.Y + seen));

            // Fast drops grow long and thin, and stand out of the body where slow ones make an even surface.
            var speed = drop.Velocity.Length();
            var along = speed > 0.1f ? Vector2.TransformNormal(drop.Velocity / speed, toView) / scale : Vector2.UnitY;
            var stretch = 1 + Math.Min(speed * 0.045f, 0.7f);
            Spot(at, along * reach * stretch, reach / MathF.Sqrt(stretch),
                new(new(1, 1, Math.Clamp(speed - 1, 0, 1) * Motion), Blend.Additive));
            // Neighbours have numbers in a row; their bubbles must not stand in one.
            var chance = (uint)drop.Number * 2654435761 >> 16;
            if (chance % 13 == 0)
            {
                var size = drop.Radius * scale * (0.4f + chance / 13 % 7 * 0.13f) * 2;
                Spot(at, new(0, size * 0.65f), size, bubble);
            }
        }
        spots.Flush();

        void Spot(Vector2 at, Vector2 along, float width, in Look look)
        {
            var across = Vector2.Normalize(new(along.Y, -along.X)) * width;
            spots.DrawQuad(spot, source, at - across - along, at + across - along, at + across + along,
                at - across + along, look);
        }
    }

    void Set(string name, Color color) => values[name] = new[] { color.R, color.G, color.B, color.A };
}
