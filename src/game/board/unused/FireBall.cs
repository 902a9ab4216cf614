namespace Lavafall;

/// A ball of fire that kills the king, and goes out on whatever it hits.
public sealed class FireBall : GameComponent
{
    [Designer] float speed = 1;
    [Designer] LayerMask explodeMask;
    [Designer] RigidBody projectileRigidbody2D;

    public void Shoot(Vector2 force) => projectileRigidbody2D.Velocity = force * speed;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!explodeMask.Contains(other.SceneObject.Layer)) return;
        if (other.SceneObject.GetComponentInParent<KingCharacter>() is { } king) king.Lose(ECharacterDieReason.Fire, ELossReason.Flames);
        SceneObject.SetActive(false);
    }
}
