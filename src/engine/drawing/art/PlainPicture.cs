using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Pictures on which nobody sees at a glance which way up they are: a piece of sky, a dark corner.
public static class PlainPicture
{
    /// Patches along each side; what is smaller doesn't tell.
    const int Side = 8;
    /// How much a patch may change without telling: 1 is from black to white.
    const float Unseen = 0.3f;

    /// Whether a square picture looks the same however it is turned.
    public static bool LooksTheSameTurned(this Sprite square)
    {
        using var pixels = square.ReadPixels();
        using var patches = pixels.Resize(new SKImageInfo(Side, Side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                var (here, quarter, half) = (patches.GetPixel(x, y), patches.GetPixel(Side - 1 - y, x), patches.GetPixel(Side - 1 - x, Side - 1 - y));
                if (Change(here, quarter) > Unseen || Change(here, half) > Unseen) return false;
            }
        return true;
    }

    static float Change(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue))) / (float)byte.MaxValue;
}
