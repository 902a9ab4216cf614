namespace Lavafall.Engine.Particles;

/// A place that attracts particles, such as the coin counter. It acts on the effects that it was given to, while its
/// object is active.
public sealed class ForceField : Component
{
    /// Units a second that a particle gains in each second of its way.
    [Designer] float strength = 30;

    /// A particle that comes this near has arrived.
    [Designer] float reach = 0.3f;

    internal float Strength => strength;
    internal float Reach => reach;
    internal Vector2 Place => Transform.Position2D;
}
