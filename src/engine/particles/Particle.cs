namespace Lavafall.Engine.Particles;

/// One flying thing. Its place is in the world, or on its object for attached ones.
struct Particle
{
    public Vector2 Position, Velocity;
    public float Age, Life, Size, Angle, Spin, Tumble, Phase;

    /// It is drawn no larger.
    internal float Room;
    public Color Tint;
    public int Sprite;

    /// From 0 at birth to 1 at death.
    public readonly float Progress => Math.Min(Age / Life, 1);
}

/// Chance for looks alone: a prettier splash must not change how a level plays out, so effects never touch the
/// game's dice.
struct ParticleDice(int seed)
{
    uint state = (uint)seed * 2654435761 | 1;

    public float Value
    {
        get
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return (state >> 8) / (float)(1 << 24);
        }
    }

    public float Between(Vector2 range) => range.X + (range.Y - range.X) * Value;
    public int Below(int count) => Math.Min((int)(Value * count), count - 1);
}

/// Values that are evenly spread over a life.
static class OverLife
{
    public static float At(float[] values, float progress)
    {
        var (i, share) = Place(values.Length, progress);
        return share == 0 ? values[i] : values[i] + (values[i + 1] - values[i]) * share;
    }

    public static Color At(Color[] values, float progress)
    {
        var (i, share) = Place(values.Length, progress);
        return share == 0 ? values[i] : Color.Lerp(values[i], values[i + 1], share);
    }

    static (int Index, float Share) Place(int count, float progress)
    {
        var place = progress * (count - 1);
        var index = (int)place;
        return (index, place - index);
    }
}
