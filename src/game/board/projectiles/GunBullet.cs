namespace Lavafall;

/// A bullet from a pistol, sent off with one push.
public sealed class GunBullet : GameComponent
{
    public enum Push { Force, Impulse }

    [Designer] float forceMultiplier = 1;
    [Designer] Push forceMode = Push.Impulse;

    public void Shoot(Vector2 direction)
    {
        var body = Need<RigidBody>();
        if (forceMode == Push.Impulse) body.AddImpulse(direction * forceMultiplier);
        else body.AddForce(direction * forceMultiplier);
    }
}
