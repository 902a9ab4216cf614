namespace Lavafall;

/// The dart of an arrow trap. Walls stop it where they begin. It sticks in the king until he falls; what else it hits makes an
/// end of it.
public sealed class ArrowTrapArrow : Bullet
{
    /// He reels for so long, and its tip is so far past the middle of his head.
    const float SecondsInKing = 0.38f, Depth = 0.15f;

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

    protected override void CheckCollision(Collider collider)
    {
        if (collider.SceneObject.GetComponentInParent<KingCharacter>() is { } king && rigidbody2D.Velocity is var way && way != default)
            After(timeDestroy, () => StickIn(king, collider.Bounds.Center, Vector2.Normalize(way)));
        else SceneObject.Destroy(timeDestroy);
    }

    /// The first of his parts that it has touched.
    void StickIn(KingCharacter king, Vector2 middle, Vector2 way)
    {
        if (!rigidbody2D.Simulated) return;
        var size = Need<Collider>().Bounds.Size;
        rigidbody2D.Simulated = false;
        Transform.Position2D = middle - way * (MathF.Max(size.X, size.Y) / 2 - Depth);
        Transform.Parent = king.GetComponent<KingCharacterBodyPart>()?.Body ?? king.Transform;
        SceneObject.Destroy(SecondsInKing);
    }
}
