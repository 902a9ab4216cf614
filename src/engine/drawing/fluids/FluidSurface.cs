using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The program that turns the field of soft spots into a liquid: an ink outline of even width, a bright skin where the
/// surface looks up, colours that deepen below it, bubbles.
static class FluidSurface
{
    public static readonly SKRuntimeEffect Program = SKRuntimeEffect.CreateShader("""
        uniform shader field;
        uniform float radius, time, pixel;        // of a drop; seconds; size of a pixel in view units
        uniform half4 skin, top, middle, bottom, bubble;

        // 1 on the surface, more inside.
        float height(half4 f)
        {
            float body = f.r / 0.36;
            // Drops that lie in a body do not show as bumps on it.
            float drop = min(f.g * 3.94, 1.6) * (1 - 0.4 * smoothstep(0.25, 0.45, f.r));
            body *= body;
            drop *= drop;
            return sqrt(sqrt(body * body + drop * drop));
        }

        half4 main(float2 p)
        {
            p.y += sin(p.x * 0.043 + time * 2.1) * 1.6 + sin(p.x * 0.019 - time * 1.3) * 2;
            half4 here = field.eval(p);
            float h = height(here);
            if (h < 0.3) return half4(0);

            // How much liquid there is above this point tells how deep it lies.
            float depth = (min(field.eval(p - float2(0, radius * 1.5)).r, 0.9)
                + min(field.eval(p - float2(0, radius * 5)).r, 0.9)
                + min(field.eval(p - float2(0, radius * 11)).r, 0.9)) / 2.7;
            half3 color = mix(mix(top.rgb, middle.rgb, half(smoothstep(0.0, 0.5, depth))), bottom.rgb,
                half(smoothstep(0.45, 1.0, depth)));
            color = mix(color, bubble.rgb, 0.5 * smoothstep(0.4, 0.55, here.b));
            if (here.r > 0.85) return half4(color, 1);

            float step = radius * 0.4;
            half4 left = field.eval(p - float2(step, 0)), right = field.eval(p + float2(step, 0));
            half4 above = field.eval(p - float2(0, step)), below = field.eval(p + float2(0, step));
            float steep = length(float2(height(right) - height(left), height(below) - height(above))) / (2 * step);
            float inside = (h - 1) / max(steep, 0.25 / radius);     // distance from the surface
            float outline = clamp((inside + 5.2) / pixel + 0.5, 0, 1);
            if (outline <= 0) return half4(0);
            float shape = clamp(inside / pixel + 0.5, 0, 1);

            // The wide field alone tells which way the body faces, without the bumps of single drops.
            float2 away = normalize(float2(left.r - right.r, above.r - below.r) + float2(0, 1e-4));
            float up = smoothstep(0.25, 0.8, -away.y);
            // Rounded like everything else: dark towards the lower left edge, a soft sheen below the skin.
            inside = max(inside, 0);
            color = mix(color, bottom.rgb * 0.72, half(exp(-inside / 9) * 0.55 * max(0, dot(away, float2(-0.6, 0.8)))));
            color = mix(color, top.rgb, half(up * 0.55 * exp(-inside / 22)));
            color = mix(color, skin.rgb, half(clamp((9 * up - inside) / pixel + 0.5, 0, 1)));
            return half4(mix(half3(0.18, 0.086, 0.22), color, half(shape)), 1) * half(outline);
        }
        """, out var problem) ?? throw new InvalidOperationException($"The fluid surface does not compile: {problem}");
}
