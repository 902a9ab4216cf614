namespace Lavafall;

/// Frozen until lava or a dragon's breath has melted it.
public sealed class PinIce : PinElemental
{
    private protected override Kind Kind => Kind.IcePin;
}
