namespace Lavafall;

/// Frozen until lava has melted it.
public sealed class PinIce : PinElemental
{
    private protected override Kind Kind => Kind.IcePin;
}
