using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// How liquid begins to fall: its middle goes first, as a tongue, its edges cling to the walls a little longer, and what lay above
/// pours after it. Without it, a full chamber would come down as one block. Only the picture is late; the drop itself is already
/// on its way.
struct Clinging
{
    /// Seconds by which the outermost drops are late, and the upper ones.
    const float Sideways = 0.2f, Upwards = 0.28f;

    /// Neighbours on the same height tell where the edge is, those straight below how high it lies.
    const float Near = 0.35f, Aside = 1, Tall = 1.6f;

    /// Downwards, in units a second: from when on it falls, and when it lies again.
    const float Falling = 0.6f, Resting = 0.2f;

    LateFall late;
    bool falls;

    /// How far above itself the drop is seen.
    internal float Behind(float speedDown, float passed)
    {
        if (speedDown < Resting) falls = false;
        return late.Behind(falls ? speedDown : 0, passed);
    }

    /// Whether it falls since just now, and has to look around.
    internal bool Begins(float speedDown) => !falls && speedDown > Falling;

    internal void Begin(in Drop drop, ReadOnlySpan<Drop> all)
    {
        falls = true;
        var (side, sum, above) = (0f, 0f, 0f);
        foreach (ref readonly var other in all)
        {
            var way = other.Position - drop.Position;
            if (MathF.Abs(way.X) > Aside || MathF.Abs(way.Y) > Tall) continue;
            if (MathF.Abs(way.X) < Near) above = Math.Max(above, -way.Y);
            if (MathF.Abs(way.Y) > Near) continue;
            side += way.X;
            sum += MathF.Abs(way.X);
        }
        var edge = sum > 0 ? side / sum : 0;
        // No tongue hangs quite in the middle, and broad ones are several.
        var ripple = MathF.Sin(drop.Position.X * 5.3f + drop.Position.Y * 1.7f);
        late.Seconds = Sideways * Math.Clamp(edge * edge + ripple * 0.2f, 0, 1) + Upwards * above / Tall;
    }
}
