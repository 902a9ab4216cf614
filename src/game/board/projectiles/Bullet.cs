namespace Lavafall;

/// Something thrown or shot. It flies by itself, and hits what its trigger touches from then on. What it does to
/// somebody is for that somebody to say.
public abstract class Bullet : GameComponent
{
    [Designer] float speed = 1;
    /// What counts as a hit.
    [Designer] LayerMask explodeMask;
    /// It points where it flies.
    [Designer] bool isCheckRotateUpdate;
    [Designer] protected RigidBody rigidbody2D;
    [Designer] Audio? soundHit;
    [Designer] ScriptableEventAudio sfxPlay;

    public bool IsShot { get; private set; }

    public void Shoot(Vector2 force)
    {
        IsShot = true;
        rigidbody2D.Velocity = force * speed;
    }

    protected void PlaySoundHit() => sfxPlay.Play(soundHit);

    /// A hit.
    protected virtual void CheckCollision(Collider collider) { }

    /// Any touch.
    protected virtual void CheckTriggerState(Collider collider) { }

    protected override void FixedTick()
    {
        if (!isCheckRotateUpdate || !IsShot) return;
        var way = rigidbody2D.Velocity;
        if (way == default) return;                    // it sticks
        Transform.EulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsShot) return;
        CheckTriggerState(other);
        if (explodeMask.Contains(other.SceneObject.Layer)) CheckCollision(other);
    }
}
