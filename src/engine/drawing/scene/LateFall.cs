namespace Lavafall.Engine;

/// Something that falls is seen where it was a moment ago: things of different lateness don't come down as one block. Only the
/// picture is late, and it is never higher than where the thing has begun to fall.
public struct LateFall
{
    /// How far it may be behind, and how fast it comes after where the thing has landed.
    const float Farthest = 2.2f, Haste = 14;

    float behind;

    public float Seconds { get; set; }

    /// How far above itself it is seen.
    public float Behind(float speedDown, float passed)
    {
        var (gravity, late) = (Physics.Gravity, Math.Min(Seconds, Math.Max(speedDown, 0) / Physics.Gravity));
        var now = Math.Min(late * (speedDown - gravity * late / 2), Farthest);
        return behind = Math.Max(now, behind - Haste * passed);
    }
}
