/*
 * Draws one picture with four pools and two rows of single drops. The upper pools have come to
 * rest; the lower ones are caught while they run out through a hole. Everything is placed in units
 * and goes through one matrix to the canvas of 1080 x 1920.
 */
using System.Numerics;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Bench.Drawing;

/// Liquids at rest, pouring out, and as single drops.
public static class FluidSamples
{
    [Benchmark("drawing/samples/fluids")]
    public static void Fluids()
    {
        using var display = Display.OpenOffscreen(1080, 1920);
        using var painter = new FluidPainter(display);
        var lava = new Pool(new(-4, 5.4f, 3.6f, 4), 110, 1);
        var water = new Pool(new(0.8f, 5.4f, 3.6f, 4), 150, 2);
        var pouring = new Pool(new(-4, 0, 3.6f, 4), 150, 3);
        var pouringWater = new Pool(new(0.8f, 0, 3.6f, 4), 120, 4);
        pouring.Run(240);
        pouringWater.Run(240);
        // Opened after 240 steps, so that settled liquid runs out during the 45 steps before the
        // drawing.
        pouring.Hole = 0.9f;
        pouringWater.Hole = 0.9f;
        var toView = new Matrix3x2(100, 0, 0, -100, 540, 960);
        display.Begin(new(0x2B, 0x1D, 0x4E));
        // The line's middle lies 8 pixels outside the pool, so its inner edge meets the liquid: a
        // pool of 360 x 400 pixels gets a frame of 376 x 416.
        using (var wall = new SKPaint { Color = new(0xA7, 0x9B, 0xC9), IsStroke = true, StrokeWidth = 16 })
            foreach (var (x, y) in ((float, float)[])[(-4, 5.4f), (0.8f, 5.4f), (-4, 0), (0.8f, 0)])
                display.Canvas.DrawRect(540 + x * 100 - 8, 960 - (y + 4) * 100 - 8, 376, 416, wall);
        painter.Draw(display.Canvas, lava.Run(300), FluidStyle.Lava, toView, 0);
        painter.Draw(display.Canvas, water.Run(300), FluidStyle.Water, toView, 0);
        painter.Draw(display.Canvas, pouring.Run(45), FluidStyle.Lava, toView, 0);
        painter.Draw(display.Canvas, pouringWater.Run(45), FluidStyle.Water, toView, 0);
        // One drop without speed, two falling at different speeds, and a fourth 0.25 units beside
        // the third, to show how neighbours look together.
        Drop[] single = [new(new(-3, -5), 0.12f, default, 1), new(new(-2, -5), 0.12f, new(0, -8), 2),
            new(new(-1, -5), 0.12f, new(0, -3), 3), new(new(-0.75f, -5), 0.12f, new(0, -3), 4)];
        painter.Draw(display.Canvas, single, FluidStyle.Water, toView, 0);
        // The same drops as lava, moved 4 units or 400 pixels to the right: the first is at x =
        // 640 instead of 240.
        painter.Draw(display.Canvas, single, FluidStyle.Lava, Matrix3x2.CreateTranslation(4, 0) * toView, 0);
        Samples.Save(display, "fluids");
        display.End();
    }
}
