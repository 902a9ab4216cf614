namespace Lavafall.Engine.Drawing;

/// Few drops are seen as a thread where they fall one behind the other, and as a puddle where they lie. Each is joined to the next
/// one; those that fall also draw together sideways, as a trickle does, and the first is a round head. In world units.
sealed class FluidThreads
{
    /// From which speed on a drop is part of a thread, and from which all of it. One that doesn't fall as fast as `Level` lies.
    const float Slow = 2, Fast = 5, Level = 1;

    /// How far apart two drops of a thread may be, along their way and aside of it, where there may be a thin wall between them;
    /// and two of a puddle. Within the last part of that they let go.
    const float Longest = 1.9f, Widest = 0.8f, Puddle = 1, Parting = 0.5f;

    /// How far a drop is seen from its place at most.
    const float Aside = 0.5f;

    /// The nearer to each other, the more of a body they are: from `Loose` on, and at `Body` nothing else.
    const float Near = 0.6f, Loose = 1.7f, Body = 4.2f;

    /// So far from its ends a body is all of one piece.
    const float End = 1.2f;

    /// With so many around it, a drop is part of a body, whose first ones keep so far back.
    const float Many = 8, Gathered = 0.4f;

    /// Whoever has a drop so straight below him lies on no floor.
    const float Beneath = 0.3f;

    /// In radii of a drop: a thread of single ones, what each more adds, the thickest, and what a head has more.
    const float Thinnest = 0.62f, Growth = 0.045f, Thickest = 2, Head = 0.5f;

    /// How much thinner a thread is where it ends.
    const float Tail = 0.45f;

    Strand[] strands = new Strand[512];

    /// In the order of the drops, and valid until the next call.
    internal ReadOnlySpan<Strand> Find(ReadOnlySpan<Drop> drops)
    {
        if (strands.Length < drops.Length) strands = new Strand[drops.Length * 2];
        var found = strands.AsSpan(0, drops.Length);
        for (var i = 0; i < drops.Length; i++) found[i] = Of(i, drops);
        foreach (ref var strand in found)
            if (strand.Hold > 0)
            {
                ref var next = ref found[strand.Next];
                // A body holds to another, from which it has torn, but not to the last drops behind it.
                strand.Hold *= 1 - (1 - strand.Alone) * next.Last;
                next.Load = Math.Max(next.Load, strand.Hold);
            }
        foreach (ref var strand in found)
        {
            strand.Width += Head * strand.Hold * (1 - strand.Load) * (strand.Thinness - strand.Lies);
            // A puddle is flat at its ends.
            strand.Lies *= (strand.Hold + strand.Load) / 2;
        }
        return found;
    }

    static Strand Of(int number, ReadOnlySpan<Drop> drops)
    {
        ref readonly var drop = ref drops[number];
        if (drop.IsSpray) return new() { Place = drop.Position, Width = 1 };
        var speed = drop.Velocity.Length();
        var isSlow = speed < Slow;
        var way = isSlow ? Vector2.UnitX : drop.Velocity / speed;
        var (next, nearest, aside, count, crowd, beneath) = (-1, Longest, 0f, 1f, 0f, 0f);
        var (first, last) = (0f, 0f);
        for (var i = 0; i < drops.Length; i++)
        {
            ref readonly var other = ref drops[i];
            var to = other.Position - drop.Position;
            if (MathF.Abs(to.Y) > Longest || MathF.Abs(to.X) > Longest || i == number || other.IsSpray) continue;
            var (along, across) = (Vector2.Dot(to, way), to.X * way.Y - to.Y * way.X);
            if (MathF.Abs(along) > Longest || MathF.Abs(across) > Widest) continue;
            crowd += Math.Max(0, 1 - to.LengthSquared() / (Near * Near));
            if (isSlow && crowd >= Body) return new() { Place = drop.Position, Width = 1 };        // in a pool, as most are
            if (MathF.Abs(to.X) < Beneath && to.Y > -Near) beneath = Math.Max(beneath, -to.Y / Beneath * 2 - 0.5f);
            // What flies another way is a splash.
            var both = speed + other.Velocity.Length();
            var likeness = isSlow ? 1 : 1 - 2 * (other.Velocity - drop.Velocity).LengthSquared() / (both * both);
            if (likeness <= 0) continue;
            var weight = likeness * (1 - along * along / (Longest * Longest)) * (1 - across * across / (Widest * Widest));
            (first, last) = (Math.Max(first, along), Math.Min(last, along));
            aside += across * weight;
            count += weight;
            var distance = MathF.Abs(across) * 1.5f - along;
            if (along < 0 && distance < nearest) (next, nearest) = (i, distance);
        }
        var few = Math.Clamp((Body - crowd) / (Body - Loose), 0, 1);
        var level = Math.Clamp(1.5f - MathF.Abs(drop.Velocity.Y) / Level, 0, 1);
        var fall = (1 - level) * Math.Clamp((speed - Slow) / (Fast - Slow), 0, 1);
        var falls = few * fall;
        var lies = few * level * Math.Clamp(1 - beneath, 0, 1);
        var thin = Math.Max(falls, lies);
        var hold = Math.Min((Longest - nearest) / Parting, 1);
        var (ahead, behind) = (Math.Min(first / End, 1), Math.Min(-last / End, 1));
        var thread = Math.Min(Thinnest + Growth * (count - 1), Thickest) * (isSlow ? 1 : 1 - Tail * (1 - behind));
        // A body is thick where it falls first, and thin where it ends.
        var pours = fall * Math.Min((count - 1) / Many, 1);
        var (tail, head) = (pours * (1 - behind), pours * (1 - ahead));
        return new()
        {
            Place = drop.Position + new Vector2(way.Y, -way.X) * (Math.Clamp(aside / count, -Aside, Aside) * Math.Max(falls, tail))
                - way * (Gathered * head),
            Next = next,
            Hold = isSlow ? Math.Clamp((Puddle - nearest) / Parting, 0, 1) * lies : hold,
            Last = isSlow ? 0 : 1 - hold,
            Alone = isSlow ? 1 : Math.Clamp(few * 2 - 0.9f, 0, 1),
            Ahead = ahead,
            Behind = behind,
            Thinness = thin,
            Lies = lies,
            Width = 1 + (thread - 1) * thin,
        };
    }

    /// A drop as a part of a thread or a puddle. All but its place, its next and its width go from 0 to 1.
    internal struct Strand
    {
        /// Where it is seen.
        internal Vector2 Place;

        /// The number of the drop to which it holds, if it does, how firmly, and the same of what holds to it.
        internal int Next;
        internal float Hold, Load;

        /// Whether it is no part of a body, also while it is slow; whether nothing falls behind it; whether it lies in a puddle.
        internal float Thinness, Alone, Last, Lies;

        /// How much of a body falls before it, and behind it.
        internal float Ahead, Behind;

        /// In its radii.
        internal float Width;
    }
}
