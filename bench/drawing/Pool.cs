/*
 * Simulates round drops that keep no speed of their own: it is the difference between `places` and
 * `before`. Run moves them under gravity, lets Push part them and hold them in the box, and only
 * at its end fills `drops`, which Drops shows.
 */
using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Drawing;

/// Drops that fall and settle in a box, good enough to judge how a liquid looks.
sealed class Pool
{
    const float Radius = 0.12f, Step = 1 / 60f;

    readonly Rect box;
    readonly Vector2[] places, before;
    readonly Drop[] drops;

    public Pool(Rect box, int count, int seed, float spread = 1)
    {
        this.box = box;
        places = new Vector2[count];
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
            places[i] = box.Min + new Vector2((float)random.NextDouble() * box.Width * spread,
                (float)random.NextDouble() * box.Height);
        // Equal places mean that the drops start at rest.
        before = [.. places];
        drops = new Drop[count];
    }

    /// What is below this height falls out; nothing when the floor is closed.
    public float Hole { get; set; }

    public ReadOnlySpan<Drop> Drops => drops;

    public ReadOnlySpan<Drop> Run(int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            for (var i = 0; i < places.Length; i++)
            {
                var move = (places[i] - before[i]) * 0.995f + new Vector2(0, -9.81f * Step * Step);
                before[i] = places[i];
                places[i] += move;
            }
            // Parting one pair can press another together, hence several rounds. Push leaves
            // `before` alone, so each shift also changes the speed.
            for (var round = 0; round < 8; round++) Push();
        }
        for (var i = 0; i < places.Length; i++) drops[i] = new(places[i], Radius, (places[i] - before[i]) / Step, i);
        return drops;
    }

    void Push()
    {
        for (var i = 0; i < places.Length; i++)
        {
            for (var j = i + 1; j < places.Length; j++)
            {
                var arm = places[j] - places[i];
                var distance = arm.Length();
                // Drops in the very same place have no direction to part in, and would divide by
                // zero.
                if (distance is >= Radius * 2 or 0) continue;
                // Each takes half the overlap: at a distance of 0.18 the factor is 0.06 / 0.18 /
                // 2, so both move by 0.03 and end 0.24 apart.
                arm *= (Radius * 2 - distance) / distance / 2;
                places[i] -= arm;
                places[j] += arm;
            }
            var open = Hole > 0 && places[i].X < box.X + Hole;
            if (open && places[i].Y < box.Y) continue;
            // Later turns of this loop move only drops with a higher index, so a clamped drop
            // stays inside until the round ends.
            places[i] = Vector2.Clamp(places[i], box.Min + new Vector2(Radius, open ? -99 : Radius),
                box.Max - new Vector2(Radius));
        }
    }
}
