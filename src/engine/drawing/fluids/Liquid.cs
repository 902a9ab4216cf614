using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// All of one liquid that is in sight: its drops, and lakes that are no drops. Filled anew for each picture.
public sealed class Liquid(FluidStyle style) : IDisposable
{
    const float UsualRadius = 0.125f;

    public FluidStyle Style { get; } = style;
    public List<Drop> Drops { get; } = new(512);

    /// Outlines in the world that are full of the liquid; drops join them.
    public SKPathBuilder Lakes { get; } = new();
    public bool HasLakes { get; set; }
    public bool IsEmpty => Drops.Count == 0 && !HasLakes;

    internal ReadOnlySpan<Drop> DropSpan => CollectionsMarshal.AsSpan(Drops);
    internal SeenArea Area { get; } = new();
    internal List<FluidStreaks.Streak> Streaks { get; } = new(128);

    /// Which part of the shared fields is its own.
    internal int Place { get; set; }

    /// Of a full-grown drop, in view units. Those of a liquid that runs dry shrink away one by one.
    internal float Radius { get; private set; }

    public void Clear()
    {
        Drops.Clear();
        if (HasLakes) Lakes.Reset();
        HasLakes = false;
    }

    public void Dispose() => Lakes.Dispose();

    internal void Measure(in Matrix3x2 toView) => Radius = MathF.Sqrt(MathF.Abs(toView.GetDeterminant()))
        * (Drops.Count == 0 ? UsualRadius : Math.Max(Drops[0].Radius, UsualRadius * 0.6f));
}
