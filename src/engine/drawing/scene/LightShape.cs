/*
 * Draws one light as a square whose shader fades from the middle outwards and, for a cone, towards
 * its sides. Aim has to come before Draw: it puts place, direction, range and strength into the
 * shared uniforms and sets Area. Draw adds only colour and blend mode, so one Aim serves several
 * draws.
 */
using SkiaSharp;

namespace Lavafall.Engine;

/// The soft circle or cone that one light makes.
sealed class LightShape : IDisposable
{
    static readonly SKRuntimeEffect program = SKRuntimeEffect.CreateShader("""
        uniform float2 at, aim;
        uniform float range, edge, intensity;
        uniform half4 color;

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
            return color * half(clamp(light * intensity, 0, 1));
        }
        """, out var problem) ?? throw new InvalidOperationException($"The light program does not compile: {problem}");

    readonly SKRuntimeEffectUniforms uniforms = new(program);
    readonly SKPaint paint = new();

    /// What the light reaches, in view units.
    internal SKRect Area { get; private set; }

    internal void Aim(Light light, in Matrix3x2 toView)
    {
        var at = Vector2.Transform(light.Transform.Position2D, toView);
        // TransformNormal leaves out the shift, and normalizing takes out the scale, so the
        // shader's dot product is a true cosine.
        var aim = Vector2.Normalize(Vector2.TransformNormal(light.Aim, toView));
        // The root of the determinant is the scale of lengths; Abs is needed because a view that
        // flips the height has a negative one. At scale 50 a range of 3 becomes 150.
        var range = light.Range * MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));
        uniforms["at"] = new SKPoint(at.X, at.Y);
        uniforms["aim"] = new SKPoint(aim.X, aim.Y);
        uniforms["range"] = range;
        uniforms["edge"] = light.Edge;
        uniforms["intensity"] = light.Intensity;
        // The shader's light is zero from a distance of one range on, so this square cuts nothing
        // off.
        Area = new(at.X - range, at.Y - range, at.X + range, at.Y + range);
    }

    internal void Draw(SKCanvas canvas, Vector4 color, SKBlendMode blend)
    {
        uniforms["color"] = new SKColorF(color.X, color.Y, color.Z, color.W);
        using var shader = program.ToShader(uniforms);
        paint.Shader = shader;
        paint.BlendMode = blend;
        canvas.DrawRect(Area, paint);
        // The shader is disposed when this method ends, so the paint must not keep it.
        paint.Shader = null;
    }

    public void Dispose() => paint.Dispose();
}
