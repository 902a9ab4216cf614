using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws lights and darkness together, as one film over the board. It is soft, so a small picture of it is enough.
sealed class LightPainter(Display display) : IDisposable
{
    /// Pixels of the film for each pixel of the window.
    const float Density = 0.25f;

    /// How much a coloured light dyes what it falls on, and how much any light brightens it.
    const float Dyeing = 0.45f, Brightening = 0.14f;

    static readonly Vector4 open = Vector4.One;

    /// The film is so much softer than its pixels that nothing of a light is seen this far from it, in view units.
    const float Margin = 16;

    readonly SKPaint night = new(), opening = new() { BlendMode = SKBlendMode.DstOut };
    readonly SKRuntimeEffectUniforms noValues = new(LightPrograms.Opening);
    readonly LightShape shape = new();
    readonly WindowLayer film = new(display, Density);

    /// `darkness` is the colour of the night, clear where there is none; `fire` lights it up, too.
    internal void Draw(SKCanvas canvas, ReadOnlySpan<Renderer> renderers, Color darkness, in Matrix3x2 toView, LightField? fire)
    {
        var layer = film.Get();
        layer.Canvas.Clear(new SKColor(darkness.ToArgb()));
        var area = SKRect.Empty;
        foreach (var renderer in renderers)
            if (renderer is Light { Shines: true } light)
            {
                shape.Aim(light, toView);
                shape.Draw(layer.Canvas, open, SKBlendMode.DstOut);
                shape.Draw(layer.Canvas, Shine(light.Color), SKBlendMode.Plus);
                area = area.IsEmpty ? shape.Area : SKRect.Union(area, shape.Area);
            }
        if (fire is { Area: { IsEmpty: false } warm })
        {
            Open(layer.Canvas, warm, fire);
            area = area.IsEmpty ? warm : SKRect.Union(area, warm);
        }
        area.Inflate(Margin, Margin);
        area.Intersect(display.Fit.Visible);
        if (darkness.A > 0) DrawNight(canvas, area, darkness);
        if (area.IsEmpty) return;
        using var picture = layer.Snapshot();
        canvas.Save();
        canvas.ClipRect(area);
        canvas.ResetMatrix();
        canvas.Scale(1 / Density);
        canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }

    void Open(SKCanvas layer, SKRect area, LightField fire)
    {
        using var shine = fire.Shine;
        using var children = new SKRuntimeEffectChildren(LightPrograms.Opening) { ["shine"] = shine };
        using var program = LightPrograms.Opening.ToShader(noValues, children);
        opening.Shader = program;
        layer.DrawRect(area, opening);
        opening.Shader = null;
    }

    /// Where no light reaches, the film has but one colour.
    void DrawNight(SKCanvas canvas, SKRect lit, Color darkness)
    {
        var all = display.Fit.Visible;
        night.Color = new(darkness.ToArgb());
        canvas.DrawRect(new(all.Left, all.Top, all.Right, lit.Top), night);
        canvas.DrawRect(new(all.Left, lit.Top, lit.Left, lit.Bottom), night);
        canvas.DrawRect(new(lit.Right, lit.Top, all.Right, lit.Bottom), night);
        canvas.DrawRect(new(all.Left, lit.Bottom, all.Right, all.Bottom), night);
    }

    public void Dispose()
    {
        night.Dispose();
        opening.Dispose();
        film.Dispose();
        shape.Dispose();
    }

    /// White light only brightens; the stronger a colour, the more it covers the board's own.
    static Vector4 Shine(Color color)
    {
        var cover = Dyeing * (1 - Math.Min(color.R, Math.Min(color.G, color.B)));
        return new Vector4(new Vector3(color.R, color.G, color.B) * (cover * 0.6f + Brightening), cover) * color.A;
    }
}
