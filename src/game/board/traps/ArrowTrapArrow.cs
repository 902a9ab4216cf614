namespace Lavafall;

/// The dart of an arrow trap. Walls stop it where they begin; what it hits makes an end of it.
public sealed class ArrowTrapArrow : Bullet
{
    [Designer] LayerMask stopMask;
    [Designer] float timeDestroy = 0.2f;
    [Designer] SceneObject fx;

    protected override void CheckTriggerState(Collider collider)
    {
        if (!stopMask.Contains(collider.SceneObject.Layer)) return;
        rigidbody2D.Simulated = false;
        PlaySoundHit();
        if (GetComponent<Collider>() is not { } own) return;
        fx.Transform.Position = collider.ClosestPoint(own.Bounds.Center).ToVector3();
        fx.Transform.Parent = Transform.Parent;
        fx.SetActive(true);
    }

    protected override void CheckCollision(Collider collider) => SceneObject.Destroy(timeDestroy);
}
