namespace Lavafall;

/// A bottle of acid, turning as it flies. What the acid does is for those it touches to say.
public sealed class BottleAxit : GameComponent
{
    const float DegreesPerSecond = 90;

    [Designer] RigidBody rigidbody2D;
    [Designer] SceneObject? explodeEffect;
    [Designer] LayerMask explodeMask;
    [Designer] float speedRotate = 1;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundBottleBreak;

    /// The thrower's own speed is in the force.
    public void Shoot(Vector2 force) => rigidbody2D.Velocity = force;

    protected override void FixedTick() => Transform.Turn += DegreesPerSecond * speedRotate * Time.Delta;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!explodeMask.Contains(other.SceneObject.Layer)) return;
        if (explodeEffect != null)
        {
            sfxPlayEvent.Play(soundBottleBreak);
            Transform.LeaveBehind(explodeEffect);
        }
        SceneObject.SetActive(false);
    }
}
