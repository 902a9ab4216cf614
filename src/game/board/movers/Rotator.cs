using Lavafall.Engine;

namespace Lavafall;

/// Spins for ever: a saw, a wheel.
public sealed class Rotator : EngineComponent
{
    /// In tens of degrees a second.
    [Designer] float RotationSpeed = 10;

    protected override void EachFrame() => Transform.Turn += RotationSpeed * 10 * Time.Delta;
}
