/*
 * Compiles the shader programs with which `FluidPainter` draws liquids, and makes the filter for
 * their plain outline. `Shape` runs first, on the small shared field, and packs distance, facing
 * and depth into the colour channels of a second small picture. `Paint` or `PaintRunning` then
 * reads that picture and the field again for each pixel of the canvas, and `Filled` reads only its
 * red channel. They all rely on the same packing by `Outside` and `Inside`, so it must change in
 * all of them together. The names of uniforms and children are a contract too: `FluidPainter` sets
 * them by string.
 */
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The programs that turn the field of soft spots into a liquid: a bright skin where the surface looks up,
/// colours that deepen below it, bubbles. The first works out the shape at the size of the field, the second paints it at
/// full sharpness.
static class FluidSurface
{
    /// A splash before somebody's legs ends so softly, in view units.
    public const int SoftEdge = 40;

    /// Distances from the surface are kept in one channel: from this far outside to `Inside` view units inside.
    const float Outside = 8, Inside = 24;

    /// Red: distance from the surface. Green: from a shaded side (0) over an upright one to one that looks up (1).
    /// Blue: how deep below the surface.
    public static readonly SKRuntimeEffect Shape = Compile($$"""
        uniform shader field;
        uniform float radius, time;        // of a drop; in seconds
        uniform float torn;                // how deep the edge of what falls tears, in radii

        // 1 on the surface, more inside.
        float height(half4 f)
        {
            float body = f.r / 0.36;
            float drop = min(f.g * 3.94, 1.6);
            body *= body;
            drop *= drop;
            return sqrt(sqrt(body * body + drop * drop));
        }

        // Whether it falls fast: its trace of blue is strong for its mass, but not as strong as a bubble.
        half falling(half mass, half trace)
        {
            half share = trace / max(mass, 0.05);
            return smoothstep(0.24, 0.36, share) * (1 - smoothstep(0.5, 0.8, share));
        }

        // Drops at rest leave steps in the surface: where it is calm, they do not show, and a look to both sides evens
        // them out.
        half4 look(float2 p, half calm)
        {
            half4 f = field.eval(p);
            float2 side = float2(radius * mix(2.0, 3.4, calm), 0);
            half falls = falling(f.r, f.b);
            f.g *= (1 - calm) * (1 - 0.9 * (1 - falls) * smoothstep(0.22, 0.4, f.r));
            f.r *= 1 + falls;
            half left = field.eval(p - side).r, right = field.eval(p + side).r;
            // Beyond a wall there is nothing: it must not pull the surface down.
            half sides = mix(right, left, smoothstep(0.05, 0.3, left)) + mix(left, right, smoothstep(0.05, 0.3, right));
            // The ends of a body that falls are round, and no torn cloth.
            f.r = mix(f.r, (f.r * 2 + sides) / 4, max(calm, smoothstep(0.05, 0.4, min(left, right))));
            return f;
        }

        half4 main(float2 p)
        {
            // How far the liquid goes on above this point, as dense as it is here, tells how deep it lies.
            float full = clamp(field.eval(p).r, 0.3, 0.6), wet = 1, depth = 0;
            for (float i = 1; i <= 8; i++)
            {
                float up = radius * i * (1 + i * 0.25);
                wet = min(wet, field.eval(float2(p.x, max(p.y - up, -100))).r / full);
                depth += wet / 8;
            }

            // It is calm above a body that lies still, be it as thin as one drop.
            half4 lowLeft = field.eval(p + float2(-2, 2.5) * radius);
            half4 lowRight = field.eval(p + float2(2, 2.5) * radius);
            half calm = smoothstep(0.29, 0.4, max(lowLeft.r, lowRight.r))
                * (1 - smoothstep(0.014, 0.08, min(lowLeft.b, lowRight.b)));

            float step = radius * 0.4;
            half4 left = look(p - float2(step, 0), calm), right = look(p + float2(step, 0), calm);
            half4 above = look(p - float2(0, step), calm), below = look(p + float2(0, step), calm);
            float steep = length(float2(height(right) - height(left), height(below) - height(above))) / (2 * step);
            half4 here = look(p, calm);
            // Where a thin place all but reaches the surface, there is no edge yet: it would be a dark rag.
            float over = height(here) - 1;
            float inside = over / max(steep, (over < 0 ? 0.06 : 0.25) / radius);
            float core = smoothstep(0.48, 0.66, here.r);        // where the field is too even to tell a direction
            inside = mix(inside, {{Inside}}, core);

            // The wide field alone tells which way the body faces, without the bumps of single drops.
            float2 away = normalize(float2(left.r - right.r, above.r - below.r) + float2(0, 1e-4));
            float up = smoothstep(0.25, 0.8, -away.y);
            // Walls and floors are drawn over the liquid: a body that lies there reaches under them, also into the corners.
            float2 body = p - away * radius * 2, along = float2(away.y, -away.x) * radius * 1.5;
            half4 one = field.eval(body - along), other = field.eval(body + along);
            half fast = min(one.b, other.b);
            half falls = falling(max(one.r, other.r), fast);
            inside += radius * (abs(away.x) + max(away.y, 0)) * (1 - up)
                * smoothstep(0.3, 0.5, field.eval(body).r) * (1 - smoothstep(0.014, 0.08, fast));
            // No foam and hardly a soft edge on what falls: they would come and go along its rim.
            up *= 1 - falls;
            if (inside < 0) inside *= 1 + 2 * falls;
            // What falls tears at its edge.
            float2 run = float2(p.x, p.y - time * 900) / radius;
            float tear = sin(run.y * 0.55 + 2 * sin(run.x * 0.35)) * sin(run.x * 1.1 + 1.5 * sin(run.y * 0.23));
            inside -= falls * radius * torn * max(tear, 0);
            float shade = max(0, dot(away, float2(-0.6, 0.8)));
            return half4(half((inside + {{Outside}}) / {{Outside + Inside}}),
                half(0.5 + (up - shade) * (1 - core) * 0.5), half(depth), 1);
        }
        """);

    /// <summary>
    /// For a liquid without streaks: `FluidPainter` picks it when `Liquid.Streaks` is empty, and
    /// then binds no `streaks` child, so none may be declared here. The second text still has to
    /// declare `falls`, because the shared template reads it further down. At 0 it leaves the whole
    /// ember rim to drops on their own, as the factor `1 - falls` is 1.
    /// </summary>
    public static readonly SKRuntimeEffect Paint = Compile(Painting("", "half falls = 0;"));

    /// For a liquid some of which runs or falls: it is dark at its rim there, or foams if it is water, and has ribbons within.
    public static readonly SKRuntimeEffect PaintRunning = Compile(Painting("uniform shader streaks;", """
        half4 run = streaks.eval(p);
        half water = 1 - ember.a;
        // Hot, thick liquids are all of one piece to their front, also between the ribbons: dark gaps there would be claws.
        half piece = max(run.b, (1 - water) * streaks.eval(p - float2(0, 5 * radius)).b);
        half falls = max(smoothstep(0.03, 0.15, piece), water * smoothstep(0.1, 0.25, spots.b / max(spots.r, 0.1)) * (1 - smoothstep(0.4, 0.55, spots.b)));
        half light = run.r / max(run.b, 0.02) * 0.65 + smoothstep(4, 12, deep) * 0.35 + 0.15 * (1 - smoothstep(0.2, 0.45, spots.r));
        half soft = mix(0.2, 0.45, water);        // sharp ones would be flames, and in water splinters of ice
        half3 ribbon = mix(mix(middle.rgb, top.rgb, smoothstep(0.5 - soft, 0.5 + soft, light)), bubble.rgb,
            mix(0.6, 0.4, water) * smoothstep(0.77 - soft, 0.77 + soft, light));
        // Water foams at its rim, now more, now less, and not at the gaps within.
        half3 rim = mix(mix(bottom.rgb, middle.rgb, 0.5), mix(top.rgb, skin.rgb, 0.75), water);
        half ragged = water * 5 * half(sin(p.y * 0.11 - time * 14 + 2 * sin(p.x * 0.13)));
        half within = max(smoothstep(2, 11 + 3 * water, deep + ragged), water * smoothstep(0.36, 0.46, spots.r));
        color = mix(color, mix(rim, ribbon, within), falls);
        """));

    /// <summary>
    /// Builds either painting program: `more` goes among the declarations, `running` into the
    /// middle of `main`, where it may use `here`, `spots`, `deep` and `color`, may change `color`
    /// and must declare `falls`. Its place matters, as foam and ember rims are laid over what it
    /// paints. Red unpacks as r * 32 - 8, so 0.25 is the surface and 1 is 24 units inside. With
    /// `pixel` 0.5, `sharp` is 2 and the edge goes from clear to full between -0.25 and 0.25; where
    /// `thin` is 1 it takes from -2 to 2. The result is multiplied by its own opacity, as Skia
    /// expects from a shader.
    /// </summary>
    static string Painting(string more, string running) => $$"""
        {{more}}
        uniform shader shape, field;
        uniform float time, pixel, radius;        // seconds; sizes of a pixel and of a drop in view units
        uniform half4 skin, top, middle, bottom, bubble, ember;
        uniform half clear;               // how much is seen through it
        uniform float start;              // from which height down on it appears, softly

        half4 main(float2 p)
        {
            p.y += sin(p.x * 0.043 + time * 2.1) * 1.6 + sin(p.x * 0.019 - time * 1.3) * 2;
            p.y = clamp(p.y, 3, {{ViewFit.Height - 3}});        // beyond the scene there is no shape
            half4 here = shape.eval(p);
            half inside = here.r * {{Outside + Inside}} - {{Outside}};
            half facing = here.g * 2 - 1, up = max(facing, 0), shade = max(-facing, 0);
            half sharp = half(1 / pixel);
            half4 spots = field.eval(p);

            // Single drops and shallow puddles are wet, and no things: they have a soft edge.
            half below = field.eval(p + float2(0, radius * 2.6)).r;
            half shallow = (1 - smoothstep(0.3, 0.55, here.b)) * (1 - smoothstep(0.52, 0.7, max(below, spots.r)));
            half thin = max(shallow, 1 - smoothstep(0.18, 0.26, spots.r));
            inside -= 2 * thin;

            half3 color = mix(mix(top.rgb, middle.rgb, smoothstep(0.0, 0.5, here.b)), bottom.rgb,
                smoothstep(0.45, 1.0, here.b));
            color = mix(color, bubble.rgb, 0.5 * smoothstep(0.4, 0.55, spots.b));
            // Rounded like everything else: dark towards the lower left edge, a soft sheen below the skin.
            half deep = max(inside, 0);
            color = mix(color, bottom.rgb * 0.72, exp(-deep / 9) * 0.55 * shade);
            color = mix(color, top.rgb, up * 0.55 * exp(-deep / 22));
            {{running}}
            half foam = clamp(((9 - 5 * thin) * up - deep) * sharp + 0.5, 0, 1);
            color = mix(color, skin.rgb, foam);
            half alone = ember.a * (1 - falls) * (1 - smoothstep(0.2, 0.36, spots.r));
            half3 hot = mix(mix(ember.rgb, middle.rgb, smoothstep(1, 7, deep)), top.rgb, smoothstep(7, 16, deep));
            color = mix(color, hot, alone);

            half body = clamp(inside * mix(sharp, min(sharp, 0.25), thin) + 0.5, 0, 1);
            return half4(color, 1) * body * (1 - clear * (1 - foam)) * half(smoothstep(start, start + {{SoftEdge}}, p.y));
        }
        """;

    /// Turns a shape into plain colour with a soft edge.
    public static SKColorFilter Filled(Color color)
    {
        // `surface` is the red value at distance 0: 8 / (8 + 24) = 0.25. Opacity is then 6 * red +
        // 0.5 - 1.5, or 6 * red - 1: half at 0.25, nothing at 1/6 and full at 1/3. Unpacked, these
        // two lie about 2.7 view units outside and inside the surface, so the soft edge is some
        // 5.3 units wide. A greater steepness makes it narrower without moving its middle, because
        // the offset in the last row is worked out from both constants.
        const float steepness = 6, surface = Outside / (Outside + Inside);
        // Four rows make red, green, blue and alpha; in each, four factors for the incoming
        // channels are followed by a constant. The first three rows have only the constant, so
        // that the packed distance, facing and depth don't tint the colour. The last turns red
        // into opacity, and what falls outside 0 to 1 is cut off: where the shape is empty, red is
        // 0, which gives -1 and so nothing at all. Whoever calls this owns the filter, and
        // `DrawOutline` disposes it after use.
        return SKColorFilter.CreateColorMatrix([0, 0, 0, 0, color.R, 0, 0, 0, 0, color.G, 0, 0, 0, 0, color.B,
            steepness, 0, 0, 0, 0.5f - surface * steepness]);
    }

    /// <summary>
    /// `CreateShader` gives null for a program with an error and puts the message into `problem`,
    /// which is passed on here because the text of a program is checked only at run time. The calls
    /// come from static initializers, so one bad program makes the whole class unusable: its first
    /// use throws a `TypeInitializationException` with this one inside. The effects are shared by
    /// all painters and live as long as the class, which is why `FluidPainter.Dispose` must leave
    /// them alone.
    /// </summary>
    static SKRuntimeEffect Compile(string program) => SKRuntimeEffect.CreateShader(program, out var problem)
        ?? throw new InvalidOperationException($"The fluid surface does not compile: {problem}");
}
