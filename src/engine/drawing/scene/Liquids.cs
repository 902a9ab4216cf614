using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The liquids in sight, gathered anew for each picture.
sealed class Liquids : IDisposable
{
    readonly Dictionary<string, Liquid> known = [];
    readonly List<Liquid> seen = [];
    readonly HashSet<Liquid> drawn = [];

    /// Those that there is any of.
    internal IReadOnlyList<Liquid> Seen => seen;

    internal void Gather(ReadOnlySpan<Renderer> renderers)
    {
        foreach (var liquid in seen) liquid.Clear();
        seen.Clear();
        drawn.Clear();
        foreach (var renderer in renderers)
            if (renderer is FluidRenderer drop) Of(drop.Fluid).Drops.Add(drop.AsDrop());
            else if (renderer is ShapeRenderer { Fluid: { } fluid } lake)
            {
                var liquid = Of(fluid);
                liquid.HasLakes = true;
                lake.AddTo(liquid.Lakes);
            }
    }

    /// Nothing when this liquid has been drawn already.
    internal Liquid? Take(string fluid) => known[fluid] is var liquid && drawn.Add(liquid) ? liquid : null;

    public void Dispose()
    {
        foreach (var liquid in known.Values) liquid.Dispose();
    }

    Liquid Of(string fluid)
    {
        if (!known.TryGetValue(fluid, out var liquid)) known[fluid] = liquid = new(FluidStyles.Of(fluid));
        if (liquid.IsEmpty) seen.Add(liquid);
        return liquid;
    }
}
