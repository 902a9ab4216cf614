using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The light around hot liquids. It is so soft that a very small picture of it is enough for all of them.
sealed class FluidGlow(Display display, SpriteBatch spots) : IDisposable
{
    const float Density = 1 / 16f;

    /// How far the light of a drop reaches, in radii, and how strong it is.
    const float Reach = 13, Strength = 0.12f;

    /// Beyond this share of its reach, the light of many drops together can't be seen either.
    const float Seen = 0.8f;

    readonly Layer light = display.CreateLayer((int)(ViewFit.Width * Density) + 1, (int)(ViewFit.Height * Density),
        SKColorType.RgbaF16);
    readonly Sheet spot = FluidField.CreateLight();
    readonly SKPaint brighten = new() { BlendMode = SKBlendMode.Plus };
    readonly FluidArea area = new();
    SKRect reached;

    public void Prepare(IReadOnlyList<Liquid> liquids, in Matrix3x2 toView)
    {
        reached = SKRect.Empty;
        foreach (var liquid in liquids)
            if (liquid.Style.Glow.A > 0)
            {
                if (reached.IsEmpty) Begin();
                Add(liquid, toView);
            }
        if (reached.IsEmpty) return;
        area.Join();
        area.GoOn(reached);
    }

    /// Once for each picture, below the first liquid.
    public void Draw(SKCanvas canvas)
    {
        if (reached.IsEmpty) return;
        using var picture = light.Snapshot();
        using var shader = picture.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(1 / Density, 1 / Density));
        brighten.Shader = shader;
        foreach (var part in area.Parts) canvas.DrawRect(part, brighten);
        brighten.Shader = null;
        reached = SKRect.Empty;
    }

    public void Dispose()
    {
        spot.Dispose();
        brighten.Dispose();
        light.Dispose();
    }

    void Begin()
    {
        area.Clear();
        light.Canvas.ResetMatrix();
        light.Canvas.Clear(SKColors.Black);
        light.Canvas.Scale(Density);
    }

    void Add(Liquid liquid, in Matrix3x2 toView)
    {
        var size = liquid.Radius * Reach;
        var seen = size * Seen;
        foreach (var part in liquid.Area.Parts)
        {
            var lit = SKRect.Inflate(part, seen, seen);
            reached = reached.IsEmpty ? lit : SKRect.Union(reached, lit);
            area.Add(lit);
        }

        spots.Begin(light.Canvas);
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        var color = liquid.Style.Glow;
        var faint = new Look(Color.Lerp(Color.Black, color, color.A * Strength).WithAlpha(1), Blend.Additive);
        var (x, y) = (new Vector2(size, 0), new Vector2(0, size));
        foreach (ref readonly var drop in liquid.DropSpan)
        {
            var at = Vector2.Transform(drop.Position, toView);
            spots.DrawQuad(spot, source, at - x - y, at + x - y, at + x + y, at - x + y, faint);
        }
        spots.Flush();
        if (!liquid.HasLakes) return;
        using var lakes = liquid.Lakes.Snapshot();
        FluidLakes.DrawBody(light.Canvas, lakes, toView, size * 0.25f, color);
    }
}
