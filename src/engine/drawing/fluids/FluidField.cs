using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The soft spot that each drop leaves in the field from which the surface is cut. Red is wide and flat: many drops
/// together make one smooth body. Green is narrow: a drop on its own stays a drop. Blue is for bubbles, and a trace of it
/// for drops in motion.
static class FluidField
{
    /// How far a spot reaches, in radii of the drop.
    public const float Reach = 4.4f;
    const int Size = 32;

    public static Sheet CreateSpot() => Create(static distance =>
        new(Hill(distance) * 0.21f, Hill(distance * Reach / 1.9f), Hill(distance)));

    static Sheet Create(Func<float, Color> colorAt)
    {
        using var pixels = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                var distance = new Vector2(x + 0.5f - Size / 2f, y + 0.5f - Size / 2f).Length() / (Size / 2f);
                pixels.SetPixel(x, y, colorAt(distance).ToArgb());
            }
        pixels.SetImmutable();
        return new(SKImage.FromBitmap(pixels)) { HasSmallerCopies = false };
    }

    static float Hill(float distance) => MathF.Pow(Math.Max(0, 1 - distance * distance), 3);
}
