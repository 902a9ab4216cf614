namespace Lavafall.Engine.Particles;

/// An effect as designers describe it: layers of particles that start together, the first at the back. A fire is
/// flames, sparks and smoke.
public sealed class ParticleEffect : DataAsset
{
    [Designer] readonly ParticleLayer[] layers;

    /// What flies into a wall doesn't come out on its other side. For effects that begin outside all rooms it changes nothing.
    [Designer] internal bool staysInRoom;

    public ParticleEffect() { }
    internal ParticleEffect(params ParticleLayer[] layers) => this.layers = layers;

    public IReadOnlyList<ParticleLayer> Layers => layers;
}
