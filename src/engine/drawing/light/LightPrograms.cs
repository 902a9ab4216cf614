using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The programs that lay light and shadow over a board that was drawn without them. The first works out how bright each place
/// is, in a small picture; the second brightens and darkens the board by it.
static class LightPrograms
{
    /// What stands for a place that is as bright as it was drawn. Less is shade, more is the light of a fire.
    const string Neutral = "0.25";
    internal static readonly SKColor NeutralColor = new(64, 64, 64);

    /// The map shows walls red, back walls green, the scenery blue, things black, and what shines itself both red and blue.
    /// Lengths are view units.
    internal static readonly SKRuntimeEffect Shade = Compile($$"""
        uniform shader map, shine, ways;
        uniform half3 shadow;        // how much of each colour a shadow takes
        uniform half fire;           // how much a fire can do against the daylight

        // The way from a shadow to what throws it: on a back wall, and on a wall on which something stands.
        const float2 far = float2(17, -22), near = float2(5, -13);

        half thing(float2 p)
        {
            half4 seen = map.eval(p);
            return max(1 - seen.r - seen.g - seen.b, 0);
        }

        half solid(float2 p)
        {
            half4 seen = map.eval(p);
            return 1 - seen.g - seen.b;
        }

        half4 main(float2 p)
        {
            half4 here = map.eval(p);
            half hot = min(here.r, here.b);
            here.rb -= hot;
            half own = max(1 - here.r - here.g - here.b - hot, 0);
            float2 thrower = mix(far, near, float(here.r));
            half dark = (here.r + here.g) * max(thing(p + thrower), 0.8 * thing(p + thrower * 0.45));

            // What stands upright is lit at the edge that faces the fire, however dark it is inside, and little by what is behind it.
            half3 from = ways.eval(p).rgb;
            float2 way = from.rg * 2 - 1;
            own *= 1 - 0.75 * from.b;
            half3 light = shine.eval(p).rgb, beside = shine.eval(p + way * 30).rgb;
            if (light.r + beside.r > 0.01)
            {
                half open = 1;
                for (int i = 1; i <= 6; i++) open -= solid(p + way * 7 * float(i)) / 6;
                light = light * (here.g + 0.5 * here.b) + beside * (here.r * (0.25 + 0.9 * open) + own * (0.18 + 1.1 * open));
            }
            return half4({{Neutral}} * (1 - dark * shadow) + (1 - {{Neutral}}) * min(light * fire, 1), 1);
        }
        """);

    internal static readonly SKRuntimeEffect Light = Compile($$"""
        uniform shader board, shade;

        half4 main(float2 p)
        {
            half3 color = board.eval(p).rgb, bright = shade.eval(p).rgb;
            half3 fire = max(bright - {{Neutral}}, 0) / (1 - {{Neutral}});
            color *= min(bright / {{Neutral}}, 1);
            // Water beside lava stays blue: so much light would make it milk.
            fire *= 1 - 0.85 * smoothstep(0.3, 0.6, color.b - color.r);
            // A blue wall has no red to give back: its brightness takes the colour of the fire. Outlines stay dark.
            half grey = dot(color, half3(0.3, 0.59, 0.11));
            half3 warm = half3(1, 1 - 0.1 * fire.r, 1 - 0.5 * fire.r);
            half3 lit = mix(color, half3(grey), 0.7 * fire.r) * (1 + fire * 2.2) * warm + fire * (grey * 1.6 + 0.14);
            // What would be brighter than white keeps some of its hue.
            return half4(mix(lit / max(1, max(lit.r, max(lit.g, lit.b))), min(lit, 1), 0.4), 1);
        }
        """);

    /// How far a fire opens the night: wide where it burns, and softly around it.
    internal static readonly SKRuntimeEffect Opening = Compile("""
        uniform shader shine;

        half4 main(float2 p)
        {
            half3 light = shine.eval(p).rgb;
            return half4(0, 0, 0, smoothstep(0.02, 0.6, max(light.r, max(light.g, light.b))));
        }
        """);

    static SKRuntimeEffect Compile(string program) => SKRuntimeEffect.CreateShader(program, out var problem)
        ?? throw new InvalidOperationException($"A program for light does not compile: {problem}");
}
