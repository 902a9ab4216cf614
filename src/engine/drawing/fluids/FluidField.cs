using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The soft spot that each drop leaves in the field from which the surface is cut. Red is wide and flat: many drops
/// together make one smooth body. Green is narrow: a drop on its own stays a drop. Blue is for bubbles, and a trace of it
/// for drops in motion.
static class FluidField
{
    /// How far a spot reaches, in radii of the drop.
    public const float Reach = 4.4f;
    const int Size = 64;

    public static Sheet CreateSpot()
    {
        using var pixels = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                var distance = new Vector2(x + 0.5f - Size / 2f, y + 0.5f - Size / 2f).Length() / (Size / 2f);
                var wide = Hill(distance) * 0.21f;
                var narrow = Hill(distance * Reach / 1.9f);
                pixels.SetPixel(x, y, new Color(wide, narrow, Hill(distance)).ToArgb());
            }
        pixels.SetImmutable();
        return new(SKImage.FromBitmap(pixels));
    }

    static float Hill(float distance) => MathF.Pow(Math.Max(0, 1 - distance * distance), 3);
}
