namespace Lavafall;

/// Spins for ever: a saw, a wheel.
public sealed class Rotator : GameComponent
{
    /// In tens of degrees a second.
    [Designer] float RotationSpeed = 10;

    protected override void Tick() => Transform.Turn += RotationSpeed * 10 * Time.Delta;
}
