using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// Opaque lines are drawn in a quicker way than those through which something shines. Nobody may see which.
public sealed class PlainLineTests() : ScreenshotTests(PictureMode.Memory)
{
    public static TheoryData<float, float[]> Lines => new()
    {
        { 0.6f, [-3, 0, 3, 1] },
        { 0.6f, [-3, 0, 0, 3, 3, 0] },                      // a blunt corner
        { 0.6f, [-3, 0, 3, 0.5f, -3, 1] },                  // a sharp one
        { 0.6f, [-2, -2, -2, 2, 2, 2, 2, -2, -2, -2] },     // a room
        { 0.01f, [-3, 0, 3, 1] },                           // thinner than a pixel
    };

    [Theory, MemberData(nameof(Lines))]
    public void An_opaque_line_looks_like_one_that_is_all_but_opaque(float width, float[] places)
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        line.WidthMultiplier = width / 0.2f;
        line.SetPoints(MemoryMarshal.Cast<float, Vector2>(places));
        using var quick = Picture();
        line.Color = Color.White.WithAlpha(0.995f);
        using var careful = Picture();

        var drawn = 0;
        for (var y = 0; y < quick.Height; y++)
            for (var x = 0; x < quick.Width; x++)
            {
                var (one, other) = (quick.GetPixel(x, y).Red, careful.GetPixel(x, y).Red);
                Assert.True(Math.Abs(one - other) < 24, $"{one} in place of {other} at {x}, {y}");
                drawn += other;
            }
        Assert.True(drawn > 0);
    }

    SKBitmap Picture()
    {
        using var picture = Screenshot();
        // The edges may differ a little, but not for more than a pixel.
        return picture.Resize(new SKImageInfo(picture.Width / 4, picture.Height / 4),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
