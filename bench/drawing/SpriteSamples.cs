/*
 * Draws a single picture on which effects, blends and ways of stretching can be compared by eye.
 * One batch collects everything in one frame, and the flush has to come before the picture is
 * saved. Places are in world units, from the top row downwards.
 */
using System.Numerics;
using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Drawing;

/// Each row one effect in six steps, then stretched, repeated and tiled pictures.
public static class SpriteSamples
{
    static readonly Matrix3x2 world = new(100, 0, 0, -100, 540, 960);

    [Benchmark("drawing/samples/sprites")]
    public static void Sprites()
    {
        using var display = Display.OpenOffscreen(1080, 1920);
        using var art = new ArtLibrary(Samples.ArtFolder);
        using var batch = new SpriteBatch();
        display.Begin(new(0x4A, 0x38, 0x70));
        batch.Begin(display.Canvas);
        var row = 0;
        // Each effect comes with its highest value, since their ranges differ.
        foreach (var (name, most) in ((string, float)[])[("_DissolveAmount", 1), ("_FxBlend", 1), ("_Twirl", 6),
            ("_WaveAmp", 0.1f), ("_Grey", 1), ("_Shine", 1)])
        {
            for (var step = 0; step < 6; step++)
            {
                // The first step is 0 and the last the full value: _Twirl goes 0, 1.2, 2.4, 3.6,
                // 4.8, 6.
                var effect = new Material { [name] = most * step / 5, Color = new(1, 0.3f, 0.3f) };
                batch.Draw(art.Sprite(row % 2 == 0 ? "rigs/king" : "pieces/chest-open"), Matrix3x2.CreateScale(0.45f)
                    * Matrix3x2.CreateTranslation(step * 1.7f - 4.4f, 7.6f - row * 1.8f) * world,
                    new(Color.White, Blend.Normal, effect));
            }
            row++;
        }
        var glow = art.Sprite("pieces/glow");
        // The cast takes the blends numbered 0 to 2, so reordering that enum changes what is
        // shown.
        for (var i = 0; i < 3; i++)
            batch.Draw(glow, Matrix3x2.CreateScale(2) * Matrix3x2.CreateTranslation(i * 2 - 4, -2.6f) * world,
                new(new(1, 0.6f, 0.2f), (Blend)i));
        // The pin grows in width and the gate in height; the other side keeps the picture's size.
        foreach (var length in (float[])[2, 3.3f, 5])
        {
            var pin = art.Sprite("pieces/pin-skin-candy");
            batch.DrawIn(pin, new(-5, -3.4f - length * 0.4f, length, pin.Size.Y), world, Look.Plain);
            var gate = art.Sprite("pieces/gate-exit");
            batch.DrawIn(gate, new(length - 1.5f, -8, gate.Size.X, length), world, Look.Plain);
        }
        batch.DrawTiled(art.Sprite("pieces/rope-line"), new(-5, -6.6f, 3.3f, 0.8f), world, Look.Plain);
        // With a scale of 1 the interface counts in units of the view, while the origin stays at
        // (540, 960). The panel of 60 starts at 60 * 1.3 - 580 = -502, which is 38 from the left.
        foreach (var size in (float[])[60, 110, 300])
            batch.DrawInInterface(art.Sprite("ui/panel-gold"), new(size * 1.3f - 580, -930, size, size * 0.8f), world
                with { M11 = 1, M22 = -1 }, Look.Plain);
        batch.Flush();
        Samples.Save(display, "sprites");
        display.End();
    }
}
