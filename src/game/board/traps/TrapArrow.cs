namespace Lavafall;

/// Shoots at the first who steps before it, once.
public sealed class TrapArrow : GameComponent, IFieldHooks
{
    [Designer] SkeletalAnimation ske;
    [Designer] string animShoot = "shoot";
    /// Loaded.
    [Designer] Bullet bullet;
    [Designer] Transform shootLocate;
    [Designer] float detectionRange = 5;
    /// Who stands behind something on another layer is seen all the same.
    [Designer] LayerMask enemyLayer;
    [Designer] Audio shootSound;
    [Designer] ScriptableEventAudio sfxPlay;

    RigidBody dart;
    bool isShoot;

    /// Out of its mouth, also on a mirrored board.
    Vector2 Way => Vector2.Normalize(shootLocate.Position2D - Transform.Position2D);

    protected override void OnStarted()
    {
        dart = bullet.GetComponent<RigidBody>()
            ?? throw new InvalidOperationException($"{bullet.Name} needs a RigidBody to fly.");
        dart.Simulated = false;
    }

    protected override void Tick()
    {
        if (!isShoot && DetectEnemyInLine()) Shoot();
    }

    public bool DetectEnemyInLine() =>
        Physics.Raycast(shootLocate.Position2D, Way, detectionRange, enemyLayer, out var hit)
        && hit.SceneObject.GetComponentInParent<IObjectChecker>() != null;

    public void Shoot()
    {
        isShoot = true;
        sfxPlay.Raise(shootSound);
        dart.Simulated = true;
        dart.Type = BodyType.Dynamic;
        bullet.Shoot(Way);
        ske.PlayAnimation(animShoot).Forget();
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (enemyLayer == default)
            throw new InvalidOperationException("without a layer in enemyLayer it would never shoot.");
    }
}
