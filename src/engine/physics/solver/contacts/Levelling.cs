namespace Lavafall.Engine.Solver;

/// Makes drops run level. Round grains without friction still lock into each other and keep a slope, which a liquid
/// never does. So each drop learns how high the liquid stands above it, from drop to drop and thus never through a
/// wall, and is pushed to the side where it stands lower. A drop that hardly moves any more comes to rest.
sealed class Levelling
{
    /// The push for a slope of 1, and the strongest push, in parts of the drop's weight.
    const float Push = 5, StrongestPush = 0.7f;
    /// The part of the sideways speed that is lost in a second, so that a pool does not swing for long.
    const float Thickness = 1.5f;
    /// Slower drops stand still, in units a second.
    const float Rest = 0.02f;
    /// One drop lies on another when the way between them points up at least so much.
    const float Above = 0.3f;

    /// Drops that stand on each other in a column show no slope.
    const float ShortestRun = 0.01f;

    struct Drop
    {
        public bool Flows;
        /// Carries or leans on another drop: it does not fall freely.
        public bool Lies;
        /// Height of the surface above the drop.
        public float Surface;
        /// The slope of the surface around the drop is Rise / Run.
        public float Rise, Run;
    }

    /// By the places of their motions.
    Drop[] drops = new Drop[256];
    int count;

    public void Begin(int motions)
    {
        if (drops.Length < motions) drops = new Drop[motions * 2];
        Array.Clear(drops, 0, count);
        count = 0;
    }

    public void Add(int slot, float height)
    {
        drops[slot] = new() { Flows = true, Surface = height };
        count = slot + 1;
    }

    /// Contacts between drops must come in rows from the bottom to the top.
    public void Drive(ReadOnlySpan<ContactPoint> contacts, Motion[] motions, Drive[] drives)
    {
        if (count == 0) return;
        FindSurface(contacts);
        FindSlopes(contacts);
        for (var i = 0; i < count; i++)
        {
            ref var drop = ref drops[i];
            if (!drop.Lies) continue;
            ref var acceleration = ref drives[i].Acceleration;
            var weight = MathF.Max(-acceleration.Y, 0);
            var slope = drop.Run > ShortestRun ? drop.Rise / drop.Run : 0;
            acceleration.X -= weight * Math.Clamp(Push * slope, -StrongestPush, StrongestPush)
                + Thickness * motions[i].Velocity.X;
        }
    }

    public void Calm(Motion[] motions, float seconds)
    {
        for (var i = 0; i < count; i++)
        {
            if (!drops[i].Lies || motions[i].Moved.LengthSquared() > Rest * Rest * seconds * seconds) continue;
            motions[i].Moved = motions[i].Velocity = default;
        }
    }

    void FindSurface(ReadOnlySpan<ContactPoint> contacts)
    {
        for (var i = contacts.Length - 1; i >= 0; i--)
        {
            ref readonly var contact = ref contacts[i];
            ref var a = ref drops[contact.A];
            ref var b = ref drops[contact.B];
            if (!a.Flows || !b.Flows) continue;
            if (contact.Push > 0) a.Lies = b.Lies = true;
            if (contact.Normal.Y > Above) a.Surface = MathF.Max(a.Surface, b.Surface);
            else if (contact.Normal.Y < -Above) b.Surface = MathF.Max(a.Surface, b.Surface);
        }
    }

    void FindSlopes(ReadOnlySpan<ContactPoint> contacts)
    {
        foreach (ref readonly var contact in contacts)
        {
            ref var a = ref drops[contact.A];
            ref var b = ref drops[contact.B];
            if (!a.Flows || !b.Flows) continue;
            var way = contact.ArmA.X - contact.ArmB.X;
            var rise = (b.Surface - a.Surface) * way;
            a.Rise += rise;
            b.Rise += rise;
            a.Run += way * way;
            b.Run += way * way;
        }
    }
}
