/*
 * Compares pictures of the king before and after drops of fluid are added, by how blue they are at
 * chosen heights above his feet.
 */
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// A king in the middle of a pool, or below a tank.
public sealed class WadingTests() : ScreenshotTests(PictureMode.Memory)
{
    /// <summary>
    /// From 0.1 the drops reach up to about 0.9 and cover height 0.5; from 1.4 they leave it free.
    /// </summary>
    [Theory, InlineData(0.1f, true), InlineData(1.4f, false)]
    public void Who_stands_in_water_is_covered_by_it_up_to_the_waterline(float lowest, bool isWet)
    {
        var node = new SceneObject("king");
        node.SetActive(false);
        var king = node.AddComponent<SkeletalAnimation>();
        (king.Asset, king.SortingOrder) = (new(Game.Runtime.Art.Sprite("rigs/king"), [], []), 20);
        node.SetActive(true);
        using var dry = Screenshot();
        for (var x = -2f; x < 2; x += 0.2f)
            for (var y = lowest; y < lowest + 0.9f; y += 0.2f)
                new SceneObject("drop") { Transform = { LocalPosition = new(x, y, 0) } }.AddComponent<FluidRenderer>();
        Game.Frames(2);
        using var wet = Screenshot();

        Assert.Equal(isWet, Blue(wet, 0.5f) > Blue(dry, 0.5f) + 30);
        // Height 2 lies above the pool, but among the drops that start at 1.4 and reach about 2.2,
        // so it is checked in the wet case only.
        if (isWet) Assert.InRange(Blue(wet, 2), Blue(dry, 2) - 10, Blue(dry, 2) + 10);
    }

    /// How much more blue than red there is over his width, so high above his feet.
    static float Blue(SKBitmap picture, float height)
    {
        var unit = picture.Height / 2 / Camera.RestingSize;
        var (sum, half) = (0, (int)(unit * 0.5f));
        for (var x = -half; x < half; x++)
        {
            var color = picture.GetPixel(picture.Width / 2 + x, (int)(picture.Height / 2 - height * unit));
            // Red is taken off so that a bright but colourless pixel counts as 0.
            sum += color.Blue - color.Red;
        }
        return sum / (half * 2f);
    }
}
