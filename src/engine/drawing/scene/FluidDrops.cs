/*
 * Sorts the drops and lakes of the given renderers by liquid name, so that each liquid can be
 * drawn in one go. Gather empties and refills the entries; Take then hands a liquid out and marks
 * it as drawn until the next Gather. Entries stay in the dictionary, so their lists and path
 * builders are used again.
 */
using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// The liquids in sight, each with all its drops and lakes.
sealed class FluidDrops
{
    sealed class Liquid
    {
        internal readonly List<Drop> Drops = new(512);
        internal readonly SKPathBuilder Lakes = new();
        internal bool HasLakes, IsDrawn;
    }

    readonly Dictionary<string, Liquid> liquids = [];

    internal void Gather(ReadOnlySpan<Renderer> renderers)
    {
        foreach (var liquid in liquids.Values)
        {
            liquid.Drops.Clear();
            if (liquid.HasLakes) liquid.Lakes.Reset();
            liquid.HasLakes = liquid.IsDrawn = false;
        }
        foreach (var renderer in renderers)
            if (renderer is FluidRenderer drop) Of(drop.Fluid).Drops.Add(drop.AsDrop());
            else if (renderer is ShapeRenderer { Fluid: { } fluid } lake)
            {
                var liquid = Of(fluid);
                lake.AddTo(liquid.Lakes);
                liquid.HasLakes = true;
            }
    }

    /// False when this liquid has been drawn already. The lakes are the caller's to dispose.
    internal bool Take(string fluid, out ReadOnlySpan<Drop> drops, out SKPath? lakes)
    {
        var liquid = liquids[fluid];
        // The span looks into the list itself and holds only until drops are added or cleared.
        drops = CollectionsMarshal.AsSpan(liquid.Drops);
        // Has to come before IsDrawn is set below: a repeated call gets null and has nothing to
        // dispose.
        lakes = liquid is { HasLakes: true, IsDrawn: false } ? liquid.Lakes.Snapshot() : null;
        return !liquid.IsDrawn && (liquid.IsDrawn = true);
    }

    Liquid Of(string fluid)
    {
        if (!liquids.TryGetValue(fluid, out var liquid)) liquids[fluid] = liquid = new();
        return liquid;
    }
}
