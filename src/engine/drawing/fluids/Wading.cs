using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Figures that stand in a liquid. The physics keeps its drops out of them, so it is closed around them here, and drawn
/// once more before them, up to the waterline.
sealed class Wading
{
    /// In world units: how wide a body is at most, how far beside it one sees the waterline, and how deep anybody can stand.
    const float WidestBody = 1.9f, Beside = 0.5f, Deepest = 2.2f;

    /// Above the feet, the lowest drop of what he stands in. Higher up is a tank over his head.
    const float LowestDrop = 0.6f;

    /// Fewer drops are a splash, and faster ones only pass by.
    const int FewestDrops = 4;
    const float Fastest = 2.5f;

    /// Between the drops that fill the gap.
    const float Gap = 0.19f;

    /// Figures before the walls stand in nothing.
    const int BeforeWalls = 48;

    readonly Dictionary<Renderer, Liquid> standing = [];

    /// Before the liquids of this frame are worked out.
    internal void Find(ReadOnlySpan<Renderer> renderers, IReadOnlyList<Liquid> liquids)
    {
        standing.Clear();
        if (liquids.Count == 0) return;
        foreach (var renderer in renderers)
            if (renderer is SkeletalAnimation { SortingOrder: >= 0 and < BeforeWalls, IsVisible: true } figure)
                foreach (var liquid in liquids)
                    if (Close(figure, liquid)) standing[figure] = liquid;
    }

    /// In what somebody stands, if in anything.
    internal Liquid? Around(Renderer figure) => standing.GetValueOrDefault(figure);

    static bool Close(SkeletalAnimation figure, Liquid liquid)
    {
        var (feet, area) = (figure.Transform.Position2D, figure.Bounds);
        var half = Math.Min(area.Width, WidestBody) / 2;
        if (Shore(liquid, feet, -1, half) is not { } left || Shore(liquid, feet, 1, half) is not { } right) return false;
        var radius = liquid.Drops[0].Radius;
        for (var x = left.X; x <= right.X; x += Gap)
        {
            var level = feet.Y + left.Y + (right.Y - left.Y) * (x - left.X) / (right.X - left.X);
            for (var y = feet.Y + radius / 2; y <= level; y += Gap)
                liquid.Drops.Add(new(new(feet.X + x, y), radius, Vector2.Zero, Number: 1));
        }
        return true;
    }

    /// How far a liquid reaches on one side of somebody, but not beyond his body, and how high it stands there above his feet.
    /// In a narrow pit that is less than he is wide.
    static Vector2? Shore(Liquid liquid, Vector2 feet, int side, float half)
    {
        var (reach, level, lowest, count) = (0f, 0f, Deepest, 0);
        foreach (ref readonly var drop in liquid.DropSpan)
        {
            var way = drop.Position - feet;
            var aside = way.X * side;
            if (aside < Beside / 2 || aside > half + Beside || way.Y is < -0.3f or > Deepest || drop.Velocity.Length() > Fastest) continue;
            (reach, level, lowest) = (Math.Max(reach, aside), Math.Max(level, way.Y), Math.Min(lowest, way.Y));
            count++;
        }
        return count >= FewestDrops && lowest < LowestDrop ? new(Math.Min(reach, half) * side, level) : null;
    }
}
