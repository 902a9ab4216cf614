using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The liquids in sight, gathered anew for each picture.
sealed class Liquids : IDisposable
{
    readonly Dictionary<string, Liquid> known = [];
    readonly List<Liquid> seen = [];
    readonly HashSet<Liquid> drawn = [];
    readonly List<(FluidRenderer Drop, int Number)> falling = [];
    readonly List<FluidSpray> sprays = [];

    /// Those that there is any of.
    internal IReadOnlyList<Liquid> Seen => seen;

    internal void Gather(ReadOnlySpan<Renderer> renderers)
    {
        foreach (var liquid in seen) liquid.Clear();
        seen.Clear();
        drawn.Clear();
        foreach (var renderer in renderers)
            if (renderer is FluidRenderer drop)
            {
                var drops = Of(drop.Fluid).Drops;
                drops.Add(drop.AsDrop(out var begins));
                if (begins) falling.Add((drop, drops.Count - 1));
            }
            else if (renderer is ShapeRenderer { Fluid: { } fluid } lake)
            {
                var liquid = Of(fluid);
                liquid.HasLakes = true;
                lake.AddTo(liquid.Lakes);
            }
            else if (renderer is FluidSpray { IsEmpty: false } spray) sprays.Add(spray);
        // Each looks around among all.
        foreach (var (drop, number) in falling)
        {
            var all = known[drop.Fluid].DropSpan;
            drop.Fall(all[number], all);
        }
        falling.Clear();
        // Last, as a liquid is drawn by the size of its first drop.
        foreach (var spray in sprays) spray.AddTo(Of(spray.Fluid).Drops);
        sprays.Clear();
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
