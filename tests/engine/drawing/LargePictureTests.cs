/*
 * Draws a picture larger than the view, turned by odd angles from 1 to 89 degrees, and checks that
 * each place looked at shows the right part of it. A source pixel holds its own x in red and y in
 * green, so the colour on the display can be compared with the place found through the inverted
 * matrix.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// Rays of light turn behind a whole screen, so their picture reaches far out of it.
public class LargePictureTests
{
    const int Side = 256;

    [Theory, InlineData(2200), InlineData(3000)]
    public void Turned_picture_larger_than_the_view_keeps_its_pattern(float size)
    {
        // Each pixel tells its own place.
        using var pixels = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Opaque));
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++) pixels.SetPixel(x, y, new((byte)x, (byte)y, 0));
        using var sheet = new Sheet(SKImage.FromBitmap(pixels));
        var sprite = new Sprite("places", new SpriteData
        {
            Sheet = sheet, Source = new(0, 0, Side, Side), Bounds = new(-0.5f, -0.5f, 1, 1),
            View = new(-0.5f, -0.5f, 1, 1), UnitSize = 1f / Side,
        });
        using var display = Display.OpenOffscreen(270, 480);
        using var batch = new SpriteBatch();
        for (var angle = 1; angle < 90; angle += 2)
        {
            // The sprite is one unit wide, so size is its width in the view. The minus turns y
            // over, as it points up in the sprite and down in the view.
            var toView = Matrix3x2.CreateScale(size, -size) * Matrix3x2.CreateRotation(-angle * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(540, 530);
            display.Begin(SKColors.Black);
            batch.Begin(display.Canvas);
            batch.Draw(sprite, toView, Look.Plain);
            batch.Flush();
            using var picture = display.ReadPixels();
            display.End();

            Matrix3x2.Invert(toView, out var toSprite);
            foreach (var (x, y) in new[] { (2, 2), (267, 2), (2, 477), (267, 477), (135, 240) })
            {
                // The display has 270 pixels for 1080 view units, so a pixel is 4 units; the half
                // leads to its middle.
                var place = Vector2.Transform(new Vector2(x + 0.5f, y + 0.5f) * 4, toSprite);
                // The picture ends at 0.5. Places outside it, or so near its rim that the
                // background may mix in, are left out.
                if (MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) > 0.48f) continue;
                var color = picture.GetPixel(x, y);
                Assert.Equal((0.5f + place.X) * Side, color.Red, 4f);
                Assert.Equal((0.5f - place.Y) * Side, color.Green, 4f);
            }
        }
    }
}
