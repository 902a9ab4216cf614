/*
 * Shoots pooled bullets: SpawnBullet takes the next copy, moves and activates it, then raises a
 * static event with its InstanceId. Each subscribed Bullet compares that text with its own id, and
 * the one that matches pushes itself.
 */
namespace Lavafall.Trials;

/// Puts a bullet into its place and calls its number. All bullets hear it; only that one flies.
public class BulletSpawner : ObjectPoolingBase
{
    [Designer] Transform shotLocation;

    public static event Action<string>? shotBulletEvent;

    public void SpawnBullet()
    {
        var bullet = GetFromPool();
        bullet.Transform.Position = shotLocation.Position;
        bullet.SetActive(true);
        shotBulletEvent?.Invoke($"{bullet.InstanceId}");
    }
}

public class Bullet : GameComponent
{
    static readonly Vector2 push = new(1, 0);

    [Designer] RigidBody _rigidBody;

    protected override void OnCreated() => BulletSpawner.shotBulletEvent += ConfirmWithInstanceIdThenShoot;
    /// <summary>
    /// The event is static, so a bullet that stayed subscribed would still be called after its
    /// destruction.
    /// </summary>
    protected override void OnDestroyed() => BulletSpawner.shotBulletEvent -= ConfirmWithInstanceIdThenShoot;

    void ConfirmWithInstanceIdThenShoot(string id)
    {
        if (id == $"{SceneObject.InstanceId}") Shoot();
    }

    public void Shoot() => _rigidBody.AddForce(push);
}
