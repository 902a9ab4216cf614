namespace Lavafall;

/// Who has things ready that a reaction leaves behind. The pools of a board answer; of several the last one counts.
public static class CustomDelegate
{
    /// A piece of rock or ice.
    public delegate Transform? GetTransformAction();

    /// A hit effect.
    public delegate ParticleSystem? GetParticleSystemAction();
}
