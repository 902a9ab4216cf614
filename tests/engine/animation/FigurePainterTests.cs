/*
 * Draws a figure of two overlapping squares into a display in memory and reads single pixels back.
 * The constructor builds the figure and begins the black picture and the batch; the test draws,
 * flushes and only then looks. Three points tell whether a look was laid on the figure as a whole
 * or on each square by itself.
 */
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Animation;

/// A figure of two white squares, the upper one half over the lower one; 10 pixels are one unit.
public sealed class FigurePainterTests : IDisposable
{
    /// <summary>
    /// Turns y round, as the figure's points up and the view's down: (3, 3) becomes (300, 700),
    /// which is pixel (30, 70).
    /// </summary>
    static readonly Matrix3x2 toView = new(100, 0, 0, -100, 0, 1000);
    /// <summary>
    /// The squares cover 2 to 4 and 3 to 5 units both ways, so pixel (35, 65), at 3.5 units, lies
    /// in both.
    /// </summary>
    static readonly (int X, int Y) lowerAlone = (25, 75), both = (35, 65), upperAlone = (45, 55);

    readonly Display display = Display.InMemory(108, 192);
    readonly SpriteBatch batch = new();
    readonly FigurePainter painter;
    readonly Skeleton figure;

    public FigurePainterTests()
    {
        painter = new(batch, display);
        var square = Sprite.FromPixels("square", 2, 2, [Color.White, Color.White, Color.White, Color.White], 1);
        var worn = new Skin("default");
        worn.SetAttachment(0, "lower", new("lower", square));
        worn.SetAttachment(1, "upper", new("upper", square));
        Bone[] bones = [new("lower", -1, new(3, 3)), new("upper", 0, new(4, 4))];
        figure = new(new("squares", 1, bones, [new("lower", 0), new("upper", 1)], [worn], []));
        display.Begin(SKColors.Black);
        batch.Begin(display.Canvas);
    }

    public void Dispose()
    {
        painter.Dispose();
        batch.Dispose();
        display.Dispose();
    }

    static readonly Material red = new() { ["_FxBlend"] = 1, FxColor = Color.Red };
    static readonly Material faint = new() { Color = new(1, 1, 1, 0.5f) };

    public static TheoryData<string, Look, uint> Looks => new()
    {
        { "plain", Look.Plain, 0xFFFFFFFF },
        { "faded", new Color(1, 1, 1, 0.5f), 0xFF808080 },
        { "faded by its material", new(Color.White, Material: faint), 0xFF808080 },
        { "faded and changed", new(new(1, 1, 1, 0.5f), Material: red), 0xFF800000 },
        { "gone", Color.Clear, 0xFF000000 },
    };

    [Theory, MemberData(nameof(Looks))]
    public void Fades_as_one_picture(string how, Look look, uint color)
    {
        painter.Draw(display.Canvas, figure, toView, look);
        // What the batch still holds must reach the canvas before the pixels are read.
        batch.Flush();

        using var picture = display.ReadPixels();
        // Half white on black is 0x80 at all three points. Squares faded one by one would let the
        // overlap reach three quarters, about 0xBF.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[lowerAlone, both, upperAlone])
            Assert.True(Near(new(color), picture.GetPixel(x, y)), $"{how}: {picture.GetPixel(x, y)} at {x}, {y}");
        Assert.Equal(SKColors.Black, picture.GetPixel(60, 60));
    }

    /// <summary>
    /// Two steps of 255 are allowed for rounding in the blending.
    /// </summary>
    static bool Near(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) <= 2 && Math.Abs(a.Green - b.Green) <= 2 && Math.Abs(a.Blue - b.Blue) <= 2;
}
