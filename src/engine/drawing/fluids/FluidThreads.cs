namespace Lavafall.Engine.Drawing;

/// Drops that fall one behind the other are seen as a thread. They draw together sideways, as a trickle does, each hangs on the
/// next one behind it, and the first is a round head. The more there are, the thicker it is. In world units.
sealed class FluidThreads
{
    /// From which speed on a drop is part of a thread, and from which all of it.
    const float Slow = 2, Fast = 5;

    /// How far apart two drops may be, along their way and aside of it. Within the last part of its length a thread parts.
    const float Longest = 1.5f, Widest = 1, Parting = 0.5f;

    /// How far a drop is seen from its place at most.
    const float Aside = 0.5f;

    /// The nearer to each other, the more of a body they are, and no thread.
    const float Near = 0.6f, Body = 4.2f, Loose = 1.7f;

    /// In radii of a drop: a thread of single ones, what each more adds, and the thickest.
    const float Thinnest = 0.8f, Growth = 0.06f, Thickest = 2, Head = 0.4f;

    Strand[] strands = new Strand[512];

    /// Valid until the next call. In the order of the drops.
    internal ReadOnlySpan<Strand> Find(ReadOnlySpan<Drop> drops)
    {
        if (strands.Length < drops.Length) strands = new Strand[drops.Length * 2];
        var found = strands.AsSpan(0, drops.Length);
        for (var i = 0; i < drops.Length; i++) found[i] = Of(i, drops);
        foreach (ref readonly var strand in found)
            if (strand.Hold > 0) found[strand.Behind].Load = Math.Max(found[strand.Behind].Load, strand.Hold);
        foreach (ref var strand in found) strand.Width += Head * strand.Hold * (1 - strand.Load) * strand.Thinness;
        return found;
    }

    static Strand Of(int number, ReadOnlySpan<Drop> drops)
    {
        ref readonly var drop = ref drops[number];
        var speed = drop.Velocity.Length();
        if (speed < Slow) return new() { Place = drop.Position, Width = 1 };
        var way = drop.Velocity / speed;
        var (behind, nearest, aside, count, crowd) = (-1, Longest, 0f, 1f, 0f);
        for (var i = 0; i < drops.Length; i++)
        {
            ref readonly var other = ref drops[i];
            var to = other.Position - drop.Position;
            if (MathF.Abs(to.Y) > Longest || MathF.Abs(to.X) > Longest || i == number) continue;
            var (along, across) = (Vector2.Dot(to, way), to.X * way.Y - to.Y * way.X);
            if (MathF.Abs(along) > Longest || MathF.Abs(across) > Widest) continue;
            crowd += Math.Max(0, 1 - to.LengthSquared() / (Near * Near));
            // What flies another way is a splash.
            var both = speed + other.Velocity.Length();
            var likeness = 1 - 2 * (other.Velocity - drop.Velocity).LengthSquared() / (both * both);
            if (likeness <= 0) continue;
            var weight = likeness * (1 - along * along / (Longest * Longest)) * (1 - across * across / (Widest * Widest));
            aside += across * weight;
            count += weight;
            var distance = MathF.Abs(across) * 1.5f - along;
            if (along < 0 && distance < nearest) (behind, nearest) = (i, distance);
        }
        var thin = Math.Clamp((speed - Slow) / (Fast - Slow), 0, 1) * Math.Clamp((Body - crowd) / (Body - Loose), 0, 1);
        var shift = Math.Clamp(aside / count, -Aside, Aside) * thin;
        return new()
        {
            Place = drop.Position + new Vector2(way.Y, -way.X) * shift, Behind = behind, Thinness = thin,
            Hold = Math.Min((Longest - nearest) / Parting, 1),
            Width = 1 + (Math.Min(Thinnest + Growth * (count - 1), Thickest) - 1) * thin,
        };
    }

    /// A drop as a part of its thread.
    internal struct Strand
    {
        /// Where it is seen.
        internal Vector2 Place;

        /// The number of the drop on which it hangs, if `Hold` is more than 0, and how firmly that is, up to 1.
        internal int Behind;
        internal float Hold;

        /// The same of whatever hangs on it.
        internal float Load;

        /// From a part of a body, 0, to a part of a thread, 1.
        internal float Thinness;

        /// In its radii.
        internal float Width;
    }
}
