/*
 * Draws into a display in memory, reads its pixels back and compares them with places worked out
 * by hand. The constructor opens the display and then the batch on its canvas; the tests add
 * sprites, and Finish flushes the batch before it reads, because drawings may wait there until
 * then. World coordinates go through toView to units of a tenth of a pixel, and the y axis turns
 * over: x, y in the world is pixel 10x, 100 - 10y. The world point 1.5, 1.5, for example, is seen
 * at pixel 15, 85.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// Draws a test sprite of 1 x 1 world unit onto a small view in which a world unit has 10 pixels.
public sealed class SpriteBatchTests : IDisposable
{
    static readonly Matrix3x2 toView = new(100, 0, 0, -100, 0, 1000);

    readonly Display display = Display.InMemory(108, 192);
    readonly SpriteBatch batch = new();
    readonly Sheet sheet;
    readonly Sprite sprite;

    public SpriteBatchTests()
    {
        // A red frame 10 pixels wide around a blue middle.
        using var pixels = new SKBitmap(new SKImageInfo(110, 110, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.Erase(SKColors.Red);
        pixels.Erase(SKColors.Blue, new(20, 20, 100, 100));
        pixels.Erase(SKColors.White, new(0, 0, Sheet.WhiteSize, Sheet.WhiteSize));
        sheet = new(SKImage.FromBitmap(pixels)) { HasSmallerCopies = false };       // its edges stay sharp
        // Source leaves out the first 10 pixels at left and top, so 100 x 100 remain. At 0.01
        // units each they fill the 1 x 1 Bounds, and a border of 0.1 is just the red frame.
        sprite = new("test", new SpriteData
        {
            Sheet = sheet, Source = new(10, 10, 110, 110), Bounds = new(0, 0, 1, 1),
            View = new(0, 0, 1, 1), UnitSize = 0.01f, Borders = new(0.1f, 0.1f, 0.1f, 0.1f),
        });
        display.Begin(SKColors.Black);
        batch.Begin(display.Canvas);
    }

    public void Dispose()
    {
        batch.Dispose();
        sheet.Dispose();
        display.Dispose();
    }

    [Fact]
    public void Stretched_picture_keeps_its_borders()
    {
        // Stretched evenly, the left border would be 8 pixels wide and pixel 13 would be red.
        batch.DrawIn(sprite, new(1, 1, 8, 4), toView, Look.Plain);

        using var picture = Finish();
        // Upper edge at 50 pixels, left edge at 10, borders one pixel wide.
        Assert.Equal(SKColors.Black, picture.GetPixel(9, 60));
        Assert.Equal(SKColors.Red, picture.GetPixel(10, 60));
        Assert.Equal(SKColors.Blue, picture.GetPixel(13, 60));
        Assert.Equal(SKColors.Blue, picture.GetPixel(86, 86));
        Assert.Equal(SKColors.Red, picture.GetPixel(89, 60));
        Assert.Equal(SKColors.Black, picture.GetPixel(50, 49));
        Assert.Equal(SKColors.Red, picture.GetPixel(50, 89));
        Assert.Equal(SKColors.Black, picture.GetPixel(50, 90));
    }

    /// Four pieces meet at the corner of a border. A swinging panel flickers there, if a pixel is left between them.
    [Fact]
    public void Turned_panel_has_no_holes()
    {
        // Borders of 0.4 leave 0.2 for the middle and move the seams into the blue, away from the
        // edge of the frame.
        var panel = new Sprite("panel", sprite.Data with { Borders = new(0.4f, 0.4f, 0.4f, 0.4f) });
        // The inner area is 0.2 units, or two pixels, smaller on each side, so that the outer edge
        // of the turned panel is not taken for a hole.
        var (area, inside) = (new Rect(1, 2, 8, 15), Rect.FromCorners(new(1.2f, 2.2f), new(8.8f, 16.8f)));
        for (var step = 1; step <= 200; step++)
        {
            var turned = Matrix3x2.CreateRotation(step * 0.0003f, area.Center) * toView;
            display.Canvas.Clear(SKColors.Black);
            batch.DrawIn(panel, area, turned, Look.Plain);

            using var picture = Finish();
            Matrix3x2.Invert(turned, out var back);
            // Each pixel centre is taken back to the world: times 10 to view units, then through
            // the inverse. The sprite has no black, so black there means that nothing was drawn.
            for (var y = 0; y < picture.Height; y++)
                for (var x = 0; x < picture.Width; x++)
                    if (inside.Contains(Vector2.Transform(new Vector2(x + 0.5f, y + 0.5f) * 10, back)))
                        Assert.True(picture.GetPixel(x, y) != SKColors.Black, $"step {step}: a hole at {x}, {y}");
        }
    }

    [Fact]
    public void Cut_tile_shows_its_part_of_the_picture()
    {
        // The left lower quarter: red at its left and bottom edge only.
        var tile = sprite.Cut("tile", new(0, 0, 0.5f, 0.5f), new(0.5f, 0.5f));
        Assert.Equal(new Rect(-0.25f, -0.25f, 0.5f, 0.5f), tile.View);

        // Half a unit times 10 is 50 pixels, centred on pixel 50, 50. The tile covers 25 to 75,
        // with 10 pixels of red at left and bottom.
        batch.Draw(tile, Matrix3x2.CreateScale(10) * Matrix3x2.CreateTranslation(5, 5) * toView, Look.Plain);

        using var picture = Finish();
        Assert.Equal(SKColors.Black, picture.GetPixel(50, 78));
        Assert.Equal(SKColors.Blue, picture.GetPixel(50, 30));
        Assert.Equal(SKColors.Red, picture.GetPixel(28, 50));
        Assert.Equal(SKColors.Red, picture.GetPixel(50, 72));
        Assert.Equal(SKColors.Blue, picture.GetPixel(72, 50));
    }

    [Fact]
    public void Picture_from_pixels_stands_upright()
    {
        // The first colour is the lower left one, and the rows go upwards. At 0.5 pixels per unit
        // each colour covers 2 units, or 20 screen pixels.
        Color[] colors = [Color.Red, Color.Green, Color.Blue, Color.White];
        var made = Sprite.FromPixels("made", 2, 2, colors, pixelsPerUnit: 0.5f);

        batch.Draw(made, Matrix3x2.CreateTranslation(5, 5) * toView, Look.Plain);

        using var picture = Finish();
        Assert.Equal([SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.White], new[]
            { picture.GetPixel(32, 68), picture.GetPixel(68, 68), picture.GetPixel(32, 32), picture.GetPixel(68, 32) });
    }

    [Fact]
    public void Many_sprites_of_one_sheet_are_one_command()
    {
        for (var i = 0; i < 4096; i++) batch.Draw(sprite, toView, Look.Plain);
        batch.Flush();
        Assert.Equal(1, batch.Commands);

        for (var i = 0; i < 5000; i++) batch.Draw(sprite, toView, Color.Green);
        batch.Draw(sprite, toView, new Look(Color.Green, Blend.Additive));
        batch.Flush();
        // The count runs on after a Flush: 1 for the first 4096, 2 for the 5000, which do not fit
        // into one, and 1 for the other blend.
        Assert.Equal(4, batch.Commands);
    }

    /// Thin lines would come and go with each movement. What is large beside it stays sharp.
    [Fact]
    public void Small_picture_shows_the_mean_of_its_pixels()
    {
        using var pixels = new SKBitmap(new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.Erase(SKColors.Black);
        // One column in four is white, so the mean is 255 / 4, about 64.
        for (var x = 0; x < 256; x += 4) pixels.Erase(SKColors.White, new(x, 0, x + 1, 256));
        using var lines = new Sheet(SKImage.FromBitmap(pixels));
        var striped = new Sprite("lines", sprite.Data with { Sheet = lines, Source = new(0, 0, 256, 256) });
        // Here 256 columns fall on 64 pixels, four to one, so each pixel must show the mean. The
        // next picture is drawn one to one, where column 40 is white and column 42 black.
        batch.Draw(striped, Matrix3x2.CreateScale(6.4f) * Matrix3x2.CreateTranslation(2, 1) * toView, Look.Plain);
        batch.Draw(striped, Matrix3x2.CreateScale(25.6f) * Matrix3x2.CreateTranslation(0, -27.6f) * toView, Look.Plain);

        using var picture = Finish();
        for (var x = 30; x < 70; x++) Assert.InRange(picture.GetPixel(x, 60).Red, 50, 78);
        Assert.Equal((255, 0), (picture.GetPixel(40, 150).Red, picture.GetPixel(42, 150).Red));
    }

    /// Whoever drew it is told at once; what others have drawn before and after shows, and on the right canvas.
    [Fact]
    public void A_damaged_sheet_spoils_nothing_else()
    {
        using var damaged = new Sheet(new(9, 9), () => throw new InvalidDataException());
        var layer = display.CreateLayer(10, 10);
        batch.Draw(sprite, Matrix3x2.CreateTranslation(1, 1) * toView, Look.Plain);
        Assert.Throws<InvalidDataException>(() =>
        {
            // The using ends the stay on the layer even as the exception passes, so the sprite
            // drawn next lands on the display's canvas.
            using (batch.On(layer.Canvas)) batch.Draw(new("damaged", sprite.Data with { Sheet = damaged }), toView, Look.Plain);
        });
        batch.Draw(sprite, Matrix3x2.CreateTranslation(3, 1) * toView, Look.Plain);

        using var picture = Finish();
        Assert.Equal((SKColors.Blue, SKColors.Blue), (picture.GetPixel(15, 85), picture.GetPixel(35, 85)));
    }

    /// A shared effect shows on everything that uses it, also where something else was changed for one alone.
    [Fact]
    public void Own_values_hide_only_themselves()
    {
        var shared = new Material();
        // Both children exist before shared gets its effect, so they must look up what they have
        // not set themselves. If the tint hid the white effect, green times blue would give black
        // in place of lime.
        var dissolved = new Material(shared) { ["_DissolveAmount"] = 1 };
        var tinted = new Material(shared) { Color = new(0, 1, 0) };
        (shared["_FxBlend"], shared.FxColor) = (1, Color.White);
        Material[] all = [shared, dissolved, tinted];
        for (var i = 0; i < all.Length; i++)
            batch.Draw(sprite, Matrix3x2.CreateTranslation(1 + i * 3, 1) * toView, new(Color.White, Material: all[i]));

        using var picture = Finish();
        Assert.Equal(SKColors.White, picture.GetPixel(15, 85));
        Assert.Equal(SKColors.Black, picture.GetPixel(45, 85));
        Assert.Equal(SKColors.Lime, picture.GetPixel(75, 85));
    }

    [Fact]
    public void Unknown_value_tells_the_nearest()
    {
        var problem = Assert.Throws<KeyNotFoundException>(() => new Material()["_DisolveAmount"] = 1);

        Assert.Contains("\"_DissolveAmount\"", problem.Message);
    }

    SKBitmap Finish()
    {
        batch.Flush();
        return display.ReadPixels();
    }
}
