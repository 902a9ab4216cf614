using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws lights and the darkness around them. Both are so soft that a small picture of the darkness is enough.
sealed class LightPainter(Display display) : IDisposable
{
    /// Pixels of the darkness for each pixel of the window.
    const float Density = 0.25f;

    /// How much a light colours and brightens what it falls on.
    const float Tinting = 0.55f, Brightening = 0.14f;

    static readonly SKRuntimeEffect program = SKRuntimeEffect.CreateShader("""
        uniform float2 at, aim;
        uniform float range, edge, intensity;
        uniform half4 color, around;        // in the full light, and where it does not reach

        half4 main(float2 p)
        {
            float2 way = (p - at) / range;
            float distance = length(way);
            float light = 1 - smoothstep(0.25, 1.0, distance);
            if (edge > -1)
            {
                // A cone with soft edges, and a small pool of light where it comes from.
                float side = dot(way / max(distance, 1e-4), aim);
                float soft = (1 - edge) * 0.5;
                light *= max(smoothstep(edge - soft * 0.4, edge + soft, side), 1 - smoothstep(0.0, 0.14, distance));
            }
            return mix(around, color, half(clamp(light * intensity, 0, 1)));
        }
        """, out var problem) ?? throw new InvalidOperationException($"The light program does not compile: {problem}");

    readonly SKRuntimeEffectUniforms uniforms = new(program);
    readonly SKPaint paint = new();
    Layer? layer;
    ViewFit fit;

    /// Falls on what has been drawn so far.
    internal void DrawShine(SKCanvas canvas, Light light, in Matrix3x2 toView)
    {
        var color = light.Color.WithAlpha(1);
        if (color != Color.White)
            Draw(canvas, light, toView, Color.Lerp(Color.White, color, light.Color.A * Tinting), Color.White,
                SKBlendMode.Modulate);
        Draw(canvas, light, toView, color.WithAlpha(light.Color.A * Brightening), Color.Clear, SKBlendMode.Plus);
    }

    internal void DrawDarkness(SKCanvas canvas, Color night, ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView)
    {
        if (layer == null || fit != display.Fit)
        {
            layer?.Dispose();
            fit = display.Fit;
            layer = display.CreateLayer((int)MathF.Ceiling(fit.PixelWidth * Density),
                (int)MathF.Ceiling(fit.PixelHeight * Density));
        }
        var small = layer.Canvas;
        small.ResetMatrix();
        small.Clear(new SKColor(night.ToArgb()));
        small.SetMatrix(fit.Matrix.PostConcat(SKMatrix.CreateScale(Density, Density)));
        foreach (var renderer in renderers)
            if (renderer is Light { Shines: true } light) Draw(small, light, toView, Color.White, Color.Clear, SKBlendMode.DstOut);
        using var picture = layer.Snapshot();
        canvas.Save();
        canvas.ResetMatrix();
        canvas.Scale(1 / Density);
        canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }

    public void Dispose() => paint.Dispose();

    void Draw(SKCanvas canvas, Light light, in Matrix3x2 toView, Color color, Color around, SKBlendMode blend)
    {
        var at = Vector2.Transform(light.Transform.Position2D, toView);
        var range = light.Range * MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));
        var aim = Vector2.Normalize(Vector2.TransformNormal(light.Aim, toView));
        uniforms["at"] = new[] { at.X, at.Y };
        uniforms["aim"] = new[] { aim.X, aim.Y };
        uniforms["range"] = range;
        uniforms["edge"] = light.Edge;
        uniforms["intensity"] = light.Intensity;
        uniforms["color"] = Premultiplied(color);
        uniforms["around"] = Premultiplied(around);
        using var shader = program.ToShader(uniforms);
        paint.Shader = shader;
        paint.BlendMode = blend;
        canvas.DrawRect(Area(light, at, aim, range), paint);
        paint.Shader = null;
    }

    /// A cone fills only a part of the square around its light.
    static SKRect Area(Light light, Vector2 at, Vector2 aim, float range)
    {
        const float pool = 0.15f, steps = 4, soft = 1.2f;
        if (light.Edge <= 0) return new(at.X - range, at.Y - range, at.X + range, at.Y + range);
        var (min, max) = (at - new Vector2(range * pool), at + new Vector2(range * pool));
        for (var i = -steps; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Acos(light.Edge) * soft * i / steps);
            var rim = at + new Vector2(aim.X * cos - aim.Y * sin, aim.X * sin + aim.Y * cos) * range;
            (min, max) = (Vector2.Min(min, rim), Vector2.Max(max, rim));
        }
        return new(min.X, min.Y, max.X, max.Y);
    }

    static float[] Premultiplied(Color color) =>
        [color.R * color.A, color.G * color.A, color.B * color.A, color.A];
}
