/*
 * Drives the body along one direction, set anew each frame, and picks another when timeNext runs
 * out: first after the designer's time, then every three seconds.
 */
namespace Lavafall;

/// A blob of poison that wanders about.
public sealed class PoisonLiquid : GameComponent
{
    const float TimeBetweenTurns = 3;

    [Designer] float timeNext = 1;
    [Designer] float speed = 50;

    RigidBody rb;
    Vector2 direction;

    protected override void OnStarted()
    {
        rb = Need<RigidBody>();
        Turn();
    }

    protected override void Tick()
    {
        rb.Velocity = direction * speed * Time.Delta;
        if ((timeNext -= Time.Delta) > 0) return;
        timeNext = TimeBetweenTurns;
        Turn();
    }

    void Turn()
    {
        // 0 degrees points up, 90 to the left, with length 1.
        var angle = Dice.Range(-360, 360) * Angles.ToRadians;
        direction = new(-MathF.Sin(angle), MathF.Cos(angle));
    }
}
