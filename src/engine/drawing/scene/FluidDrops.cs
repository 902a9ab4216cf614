using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The drops in sight, one list for each liquid.
sealed class FluidDrops
{
    readonly Dictionary<string, List<Drop>> kinds = [];
    readonly HashSet<string> drawn = [];

    internal void Gather(ReadOnlySpan<Renderer> renderers)
    {
        drawn.Clear();
        foreach (var drops in kinds.Values) drops.Clear();
        foreach (var renderer in renderers)
            if (renderer is FluidRenderer drop)
            {
                if (!kinds.TryGetValue(drop.Fluid, out var drops)) kinds[drop.Fluid] = drops = new(512);
                drops.Add(drop.AsDrop());
            }
    }

    /// False when this liquid has been drawn already.
    internal bool Take(FluidRenderer drop, out ReadOnlySpan<Drop> all)
    {
        all = CollectionsMarshal.AsSpan(kinds[drop.Fluid]);
        return drawn.Add(drop.Fluid);
    }
}
