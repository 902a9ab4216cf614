using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Figures that stand in a liquid: it is drawn once more before them, up to the waterline.
sealed class Wading
{
    /// In world units: how wide a body is at most, and how deep anybody can stand.
    const float WidestBody = 1.9f, Deepest = 2.2f;

    /// Above the feet, the drops that he stands in. Higher up is a tank over his head.
    const float AtTheFeet = 0.6f;

    /// Fewer drops are a splash.
    const int FewestDrops = 4;

    /// What comes down faster falls past him. Along the floor it may run.
    const float FastestFall = 2.5f;

    /// Figures before the walls stand in nothing.
    const int BeforeWalls = 48;

    readonly Dictionary<Renderer, Depth> standing = [];

    /// Before the liquids of this frame are drawn.
    internal void Find(ReadOnlySpan<Renderer> renderers, IReadOnlyList<Liquid> liquids)
    {
        standing.Clear();
        if (liquids.Count == 0) return;
        foreach (var renderer in renderers)
            if (renderer is SkeletalAnimation { SortingOrder: >= 0 and < BeforeWalls, IsVisible: true } figure)
                foreach (var liquid in liquids)
                    if (WaterlineOf(figure, liquid) is { } waterline) standing[figure] = new(liquid, waterline);
    }

    /// In what somebody stands, if in anything.
    internal Depth? Around(Renderer figure) => standing.TryGetValue(figure, out var depth) ? depth : null;

    static float? WaterlineOf(SkeletalAnimation figure, Liquid liquid)
    {
        var (feet, half) = (figure.Transform.Position2D, Math.Min(figure.Bounds.Width, WidestBody) / 2);
        var (level, count) = (0f, 0);
        foreach (ref readonly var drop in liquid.DropSpan)
        {
            var way = drop.Position - feet;
            if (MathF.Abs(way.X) > half || way.Y is < -0.3f or > Deepest || MathF.Abs(drop.Velocity.Y) > FastestFall) continue;
            level = Math.Max(level, way.Y + drop.Radius);
            if (way.Y < AtTheFeet) count++;
        }
        return count >= FewestDrops ? feet.Y + level : null;
    }

    /// The waterline is a height in the world.
    internal readonly record struct Depth(Liquid Liquid, float Waterline);
}
