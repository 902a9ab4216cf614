/*
 * Composes one level picture from sprites, two pools of fluid and interface pieces, placed through
 * two fixed matrices. The constructor loads the art and lets the pools settle, and Prepare draws
 * the warm-up in a frame of its own. Draw opens a frame and leaves it open, so that DrawCrowd can
 * add to the same canvas; ending the frame falls to the caller. Draw sets the command count and
 * DrawCrowd raises it, so Draw has to come first.
 */
using System.Numerics;
using Lavafall.Engine;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Bench.Drawing;

/// A full level as a player sees it: the picture to compare with the style guide, and the load to measure.
sealed class LevelSample : IDisposable
{
    /// <summary>
    /// A world unit is 100 units of the view, y points up, and the origin lies at (540, 960): (1,
    /// 2) lands on (640, 760).
    /// </summary>
    static readonly Matrix3x2 world = new(100, 0, 0, -100, 540, 960);

    /// The interface counts in hundredths of a world unit.
    static readonly Matrix3x2 screen = Matrix3x2.CreateScale(0.01f) * world;

    readonly ArtLibrary art = new(Samples.ArtFolder);
    readonly SpriteBatch batch = new();
    readonly Display display;
    readonly FluidPainter fluids;
    readonly StillPicture backdrop;
    /// <summary>
    /// The boxes lie on either side of the wall at x = 0, each floor 0.2 above a pin: 2.6 over 2.4,
    /// and -1.4 over -1.6.
    /// </summary>
    readonly Pool lava = new(new(0.3f, 2.6f, 3.85f, 3.6f), 115, 1);
    readonly Pool water = new(new(-4.15f, -1.4f, 3.85f, 3.6f), 115, 2);

    readonly SKPaint labelPaint = new() { Color = SKColors.White, IsAntialias = true };
    readonly SKTextBlob[] labels = new SKTextBlob[60];

    public LevelSample(Display display)
    {
        this.display = display;
        art.Prepare("pieces", "ui", "backdrops/castle-wall", "rigs/king", "rigs/ogre");
        fluids = new(display);
        backdrop = new(display);
        // 300 steps of 1/60 s are five seconds of falling. Nothing runs the pools later, so from
        // frame to frame only `time` changes the fluids.
        lava.Run(300);
        water.Run(300);
        using var font = new SKFont(SKTypeface.Default, 30);
        for (var i = 0; i < labels.Length; i++) labels[i] = SKTextBlob.Create($"Label {i}", font)!;
    }

    public int Commands { get; private set; }

    public void Prepare()
    {
        display.Begin(SKColors.Black);
        WarmUp.Draw(display, art, batch, fluids);
        display.End();
    }

    public void Draw(float time)
    {
        display.Begin(new(0x2A, 0x1C, 0x48));
        if (backdrop.IsStale)
        {
            // The batch fills the backdrop's own canvas here, so it has to be flushed before the
            // next Begin points it at the display.
            batch.Begin(backdrop.Redraw());
            batch.DrawBackdrop(art.Sprite("backdrops/castle-wall"), display.Fit.Visible, world, Look.Plain);
            batch.Flush();
        }
        backdrop.Draw();
        batch.Begin(display.Canvas);
        Fill("pieces/wall-straight-h", new(-4.4f, -6.7f, 8.8f, 13.4f), new(0.17f, 0.11f, 0.3f));
        // The fluids go straight to the canvas. A wall still waiting in the batch would land on
        // top of them.
        batch.Flush();
        fluids.Draw(display.Canvas, lava.Drops, FluidStyle.Lava, world, time);
        fluids.Draw(display.Canvas, water.Drops, FluidStyle.Water, world, time);
        batch.DrawIn(art.Sprite("pieces/wall-frame"), new(-4.8f, -7.2f, 9.6f, 14.4f), world, Look.Plain);
        // Eleven pieces, from -1.6 to 6.4. The bound lies halfway to the next step, 7.2, so
        // rounding in the sum can't change their number.
        for (var y = -1.6f; y < 6.8f; y += 0.8f) Put("pieces/wall-straight-v", 0, y);
        Put("pieces/wall-end-down", 0, -2.4f);
        Pin(-4.9f, 2.4f, 4.9f, flip: false);
        Pin(4.9f, 2.4f, 4.9f, flip: true);
        Pin(-4.9f, -1.6f, 4.9f, flip: false);
        // Rows of 7, 6, 5 and 4 coins, each moved in by half the spacing, so that a coin sits over
        // the gap below.
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 7 - row; i++) Put("pieces/coin", -3.5f + i * 0.5f + row * 0.25f, 2.9f + row * 0.42f);
        Put("rigs/king", -2.6f, -6.4f);
        Put("rigs/ogre", 1, -6.4f, mirror: true);
        Put("pieces/chest-open", 3, -6.2f);
        batch.DrawInInterface(art.Sprite("ui/hud-pill"), new(-480, 830, 260, 76), screen, Look.Plain);
        batch.DrawInInterface(art.Sprite("ui/btn-green"), new(-200, -900, 400, 132), screen, Look.Plain);
        batch.DrawInInterface(art.Sprite("ui/btn-blue"), new(-480, -900, 130, 132), screen, Look.Plain);
        batch.DrawInInterface(art.Sprite("ui/ribbon-red"), new(-230, 790, 460, 130), screen, Look.Plain);
        batch.Flush();
        Commands = batch.Commands;
    }

    /// What a level at its fullest adds: figures in moving parts, panels and texts.
    public void DrawCrowd(float time)
    {
        batch.Begin(display.Canvas);
        for (var i = 0; i < 12; i++)
        {
            var figure = art.Sprite(i % 2 == 0 ? "rigs/king" : "rigs/ogre");
            // Six figures in a row, by whole-number division: i = 7 stands at x = 1 * 1.5 - 4 =
            // -2.5 and y = 1 * 3 - 2 = 1.
            var place = Matrix3x2.CreateScale(0.5f) * Matrix3x2.CreateTranslation(i % 6 * 1.5f - 4, i / 6 * 3 - 2)
                * world;
            foreach (var part in figure.Parts)
                batch.Draw(part, Matrix3x2.CreateRotation(0.1f * MathF.Sin(time + i), part.Joint) * place, Look.Plain);
        }
        var panel = art.Sprite("ui/panel-plum");
        for (var i = 0; i < 40; i++)
            batch.DrawInInterface(panel, new(i % 8 * 130 - 520, i / 8 * 90 - 600, 120, 80), screen, Look.Plain);
        batch.Flush();
        Commands += batch.Commands;
        // Texts bypass the batch: they come after its flush to lie on top, and Commands doesn't
        // count them.
        for (var i = 0; i < 60; i++)
            display.Canvas.DrawText(labels[i], i % 8 * 130 + 30, i / 8 * 80 + 900, labelPaint);
    }

    /// <summary>
    /// The display came from the caller and stays open.
    /// </summary>
    public void Dispose()
    {
        labelPaint.Dispose();
        fluids.Dispose();
        backdrop.Dispose();
        batch.Dispose();
        art.Dispose();
    }

    /// <summary>
    /// Mirroring comes before the move, so a figure turns about its own origin and still stands at
    /// (x, y).
    /// </summary>
    void Put(string name, float x, float y, bool mirror = false) => batch.Draw(art.Sprite(name),
        Matrix3x2.CreateScale(mirror ? -1 : 1, 1) * Matrix3x2.CreateTranslation(x, y) * world, Look.Plain);

    void Fill(string name, Rect area, Color color)
    {
        // The world matrix turns y over, so `a` is the lower left corner and `b` the upper right.
        // The wall's (-4.4, -6.7) and (4.4, 6.7) become (100, 1630) and (980, 290), and the
        // corners go round from the upper left.
        Vector2 a = Vector2.Transform(area.Min, world), b = Vector2.Transform(area.Max, world);
        batch.DrawQuad(art.Sprite(name).Sheet, new(a.X, b.Y), b, new(b.X, a.Y), a, color);
    }

    void Pin(float x, float y, float length, bool flip)
    {
        var pin = art.Sprite("pieces/pin-normal");
        var toView = Matrix3x2.CreateScale(flip ? -1 : 1, 1) * Matrix3x2.CreateTranslation(x, y) * world;
        // Only the length is stretched; the height stays that of the picture. A flipped pin
        // reaches to the left, from 4.9 to 0.
        batch.DrawIn(pin, new(0, pin.View.Y, length, pin.View.Height), toView, Look.Plain);
    }
}
