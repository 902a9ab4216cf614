namespace Lavafall;

/// Frozen until lava or a dragon's breath has melted it.
public sealed class PinIce : PinElemental
{
    /// From a pin that leans more, icicles would stand off like the teeth of a saw.
    const float MostLean = 10;

    /// Ice without icicles.
    [Designer] Sprite? coat;

    private protected override Kind Kind => Kind.IcePin;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (coat != null && SR is { } look && MathF.Abs(MathF.Sin(Transform.Turn * Angles.ToRadians)) > MathF.Sin(MostLean * Angles.ToRadians)) look.Sprite = coat;
    }
}
