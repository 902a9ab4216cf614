/*
 * Compiles one SkSL shader when the class is first used, and throws if that fails. EffectShader
 * fills its uniforms by name, partly through Material.CopyTo, and binds the picture as the child
 * `sheet`, so a name changed in the program must change there too. For each pixel the program
 * first bends the coordinates, then samples the sheet, then recolours, and dissolves last.
 */
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The one program behind all materials. With every value at 0 it shows the picture as it is.
static class SpriteEffect
{
    /// <summary>
    /// Colours are premultiplied: whatever is mixed in is scaled by `color.a`, and the last line
    /// caps rgb at alpha, because the streak can push it over. On a shared sheet, bent coordinates
    /// outside 0 to 1 return transparent, or neighbouring sprites would show. The ends of
    /// `dissolve` are exact: near 0, `left` is at least 0.25, above the ember limit of 0.24, so
    /// nothing glows; at 1 it is at most 1 - 1.3 + 0.25 = -0.05, so nothing remains. The streak's
    /// centre runs from -0.3 to 1.7, outside the picture at both ends.
    /// </summary>
    public static readonly SKRuntimeEffect Program = SKRuntimeEffect.CreateShader("""
        uniform shader sheet;
        uniform float4 area;      // the sprite on the sheet: left, top, width, height
        uniform float4 fxColor;
        uniform float alone;      // 1 when there is nothing else around the area
        uniform float dissolve, fxBlend, twirl, time, wave, grey, frost, shine;

        float random(float2 p) { return fract(sin(dot(p, float2(12.9898, 78.233))) * 43758.5453); }

        // Soft spots about one unit wide.
        float spots(float2 p)
        {
            float2 cell = floor(p), t = fract(p);
            t = t * t * (3 - 2 * t);
            return mix(mix(random(cell), random(cell + float2(1, 0)), t.x),
                mix(random(cell + float2(0, 1)), random(cell + float2(1, 1)), t.x), t.y);
        }

        half4 main(float2 pixel)
        {
            float2 uv = (pixel - area.xy) / area.zw;
            uv.x += wave * sin(uv.y * 9 + time * 5);
            float2 arm = uv - 0.5;
            float turn = twirl * pow(max(0, 1 - length(arm) * 2), 2);
            uv = 0.5 + float2(arm.x * cos(turn) - arm.y * sin(turn), arm.x * sin(turn) + arm.y * cos(turn));
            if (alone == 0 && (min(uv.x, uv.y) < 0 || max(uv.x, uv.y) > 1)) return half4(0);

            half4 color = sheet.eval(area.xy + uv * area.zw);
            half light = dot(color.rgb, half3(0.3, 0.59, 0.11));
            color.rgb = mix(color.rgb, half3(light), half(grey));
            // Carved out of ice: outlines stay dark, all else gets bright.
            half3 frozen = mix(half3(0.02, 0.05, 0.24), half3(0.68, 0.93, 1), smoothstep(0.08, 0.6, light)) * color.a;
            color.rgb = mix(color.rgb, frozen, half(frost));
            color.rgb = mix(color.rgb, half3(fxColor.rgb) * color.a, half(fxBlend));

            // A slanted streak of light that crosses the picture while `shine` goes from 0 to 1.
            float streak = 1 - abs(uv.x + uv.y * 0.4 - shine * 2 + 0.3) * 7;
            if (shine > 0 && shine < 1) color.rgb += half3(0.75 * max(0, streak)) * color.a;

            if (dissolve > 0)
            {
                float2 p = (pixel - area.xy) / max(max(area.z, area.w) / 10, 24);
                float left = smoothstep(0.1, 0.9, spots(p) * 0.75 + spots(p * 2.3) * 0.25) - dissolve * 1.3 + 0.25;
                // The edge of what is left glows like burning paper.
                half ember = half(1 - smoothstep(0.04, 0.24, left));
                color.rgb = mix(color.rgb, mix(half3(1, 0.35, 0.08), half3(1, 0.92, 0.5), ember) * color.a, ember);
                color *= half(smoothstep(0.0, 0.05, left));
            }
            return half4(min(color.rgb, color.a), color.a);
        }
        """, out var problem) ?? throw new InvalidOperationException($"The sprite effect does not compile: {problem}");
}
