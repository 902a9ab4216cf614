namespace Lavafall;

/// A cloud of gas that drifts, now this way, now that.
public sealed class Gas : GameComponent
{
    const float Speed = 50;

    [Designer] float timeFly = 0.5f;

    float timeCheck;
    Vector2 direction = Vector2.UnitY;
    RigidBody rig;

    protected override void OnCreated()
    {
        rig = Need<RigidBody>();
        direction = AnyDirection();
        timeCheck = Dice.Range(0.5f, 2);
    }

    protected override void Tick()
    {
        rig.Velocity = direction * Speed * Time.Delta;
        // Both halves of a breath take time.
        timeCheck -= 2 * Time.Delta;
        if (timeCheck > 0) return;
        timeCheck = timeFly;
        direction = AnyDirection();
    }

    static Vector2 AnyDirection()
    {
        var angle = Dice.Range(-360, 360) * Angles.ToRadians;
        return new(MathF.Sin(angle), MathF.Cos(angle));
    }
}
