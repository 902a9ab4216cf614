using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Bright and dark ribbons in what falls, which run with its drops: a thick pour would be a smooth egg without them. They are
/// drawn as one more field of soft spots. Blue: how much runs here. Red: how much of that is bright.
static class FluidStreaks
{
    /// Half the sizes of a drop's spot, in its radii, and how much longer some are.
    const float Length = 4, Longer = 4, Width = 1.4f;

    /// A drop's share of the field, which must not be full where many are.
    const float Share = 0.2f;

    /// From which speed on a drop shows that it runs, in world units a second. At twice that, it does so plainly.
    const float Calm = 2.5f;

    /// At its place in the field. `along` is one radius long, and `chance` the drop's own.
    internal static void Add(List<Streak> streaks, Vector2 at, Vector2 along, float speed, uint chance)
    {
        if (speed <= Calm) return;
        streaks.Add(new(at, along * (Length + chance / 32 % 8 / 7f * Longer), new Vector2(along.Y, -along.X) * Width,
            chance % 5 / 4f, Math.Min(speed / Calm - 1, 1)));
    }

    internal static void Draw(SpriteBatch spots, Sheet spot, Liquid liquid)
    {
        var source = SKRect.Create(0, 0, spot.Picture.Width, spot.Picture.Height);
        foreach (var (at, along, across, light, strength) in liquid.Streaks)
            spots.DrawQuad(spot, source, at - across - along, at + across - along, at + across + along, at - across + along,
                new(new(light * strength * Share / 0.21f, 0, strength * Share), Blend.Additive));
    }

    internal readonly record struct Streak(Vector2 At, Vector2 Along, Vector2 Across, float Light, float Strength);
}
