using System.Linq;

namespace Lavafall;

/// Whoever falls into a pool of lava throws up a crown of drops, and a wave runs away to both sides. It is only seen: the pool stays
/// as it is.
static class Plunge
{
    /// Around the feet, and how far above them the pool may reach.
    const float Reach = 1.2f, Above = 0.4f;

    /// Less is a puddle.
    const int FewestDrops = 10;

    const int Drops = 24;
    const float Lift = 6.5f, Wave = 2.5f, Spread = 3;

    internal static void Show(Vector2 feet)
    {
        List<Collider> near = [];
        Physics.OverlapCircle(feet, Reach, 1 << BoardLayers.Fire, near);
        FluidRenderer[] pool = [.. from drop in near.Select(static one => one.GetComponent<FluidRenderer>()).OfType<FluidRenderer>()
            let place = drop.Transform.Position2D
            where place.Y < feet.Y + Above
            orderby place.Y descending
            select drop];
        if (pool.Length < FewestDrops
            || Runtime.Current.Scenes.FindAll<FluidSpray>().Find(spray => spray.Fluid == pool[0].Fluid) is not { } spray) return;
        for (var i = 0; i < Math.Min(Drops, pool.Length); i++)
        {
            var side = pool[i].Transform.Position2D.X - feet.X;
            var isWave = i % 4 == 3;
            spray.Throw(pool[i], new(side * Spread * Blast.Luck() + (isWave ? MathF.CopySign(Spread, side) : 0),
                (isWave ? Wave : Lift) * Blast.Luck()));
        }
    }
}
