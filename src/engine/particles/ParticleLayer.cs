using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Particles;

public enum ParticleShape
{
    /// Anywhere inside; the size is its two diameters.
    Circle,

    /// On the edge of the circle, flying outwards.
    Ring,
    Box,
}

/// One kind of particles in an effect. Lengths are world units, times seconds, angles degrees against the clock with 0
/// to the right. Pairs are [least, most]; each particle gets its own value between them. Lists "over life" are evenly
/// spread from birth to death.
public sealed class ParticleLayer : IFieldHooks
{
    /// One is chosen for each particle.
    [Designer] internal Sprite[] sprites;

    /// Adds its light to what is behind it.
    [Designer] internal bool glow;

    /// It is behind all who stand there: a glow leaves them most of their own colours, and smoke can be drawn behind them.
    [Designer] internal bool isBehind;

    /// Looks as it was drawn: the light of a fire doesn't bleach it, and no shadow falls on it.
    [Designer] internal bool isUnlit;

    // When: at the start all of the burst, then a number a second until the length is over.
    [Designer] internal float delay;
    [Designer] internal float length = 1;
    [Designer] internal bool loop;
    [Designer] internal Vector2 burst;
    [Designer] internal float rate;
    [Designer] internal int max = 100;
    [Designer] internal Vector2 life = new(1, 1);

    // Where from and where to.
    [Designer] internal ParticleShape shape;
    [Designer] internal Vector2 shapeSize;
    [Designer] internal Vector2 offset;
    [Designer] internal float direction = 90;
    [Designer] internal float spread = 360;
    [Designer] internal Vector2 speed;
    [Designer] internal float gravity;

    /// The share of its speed that a particle loses in a second, at first.
    [Designer] internal float drag;

    /// Flutters sideways: how far to each side, and how often in a second.
    [Designer] internal Vector2 sway;

    /// Goes with the object that sends it out, instead of staying behind.
    [Designer] internal bool attached;

    /// How much force fields attract it, once it has flown freely for `freeTime`. Not for attached ones.
    [Designer] internal float pull;
    [Designer] internal float freeTime;

    // Look: the size is that of the longer side.
    [Designer] internal Vector2 size = new(1, 1);
    [Designer] internal float[] sizeOverLife = [1];
    [Designer] internal Color[] colors = [Color.White];
    [Designer] internal Color[] colorOverLife = [Color.White];
    /// Together they have an outline of this width.
    [Designer] internal float rim;
    [Designer] internal Color rimColor = new(0x2E / 255f, 0x16 / 255f, 0x38 / 255f);
    [Designer] internal Vector2 turn;
    [Designer] internal Vector2 spin;

    /// Turns about its own upright axis, so many times a second, as a sheet of paper or a coin does.
    [Designer] internal Vector2 tumble;

    /// Points where it flies, and gets longer by this share for each unit a second.
    [Designer] internal bool pointsAhead;
    [Designer] internal float stretch;

    /// What stays where it began is light.
    internal bool Flies => speed != default;

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (sprites.Length == 0 || colors.Length == 0 || colorOverLife.Length == 0 || sizeOverLife.Length == 0)
            throw new ArgumentException("sprites, colors, colorOverLife and sizeOverLife need at least one value each");
        if (length <= 0) throw new ArgumentException("the length must be above 0");
    }
}
