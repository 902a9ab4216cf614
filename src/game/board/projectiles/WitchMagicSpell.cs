/*
 * Flies as a Bullet until a hit stops it, and swaps the figure it struck for a frog if that one
 * can be changed. The Shoot here only stores the target that IsMeetTarget measures against; the
 * inherited Shoot gives the velocity. Hitting somebody else who can hold a spell replaces the
 * stored target.
 */
namespace Lavafall;

/// A witch's spell, which makes a frog of the first that it hits.
public sealed class WitchMagicSpell : Bullet
{
    const float Near = 0.1f;

    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundFrogTransform;
    [Designer] SceneObject projectileFx;
    [Designer] SceneObject? fxTransform;
    [Designer] SceneObject kingFrogTemplate;
    [Designer] SceneObject enemyFrogTemplate;

    FrogTransformability? frogTarget;

    /// Whom it is meant for. It still has to be sent off.
    public void Shoot(FrogTransformability frogTarget) => this.frogTarget = frogTarget;

    public bool IsMeetTarget() =>
        frogTarget != null && Vector3.Distance(Transform.Position, frogTarget.Center.Position) <= Near;

    protected override void CheckCollision(Collider collider)
    {
        rigidbody2D.Simulated = false;
        projectileFx.SetActive(false);
        if (collider.SceneObject.GetComponentInParent<FrogTransformability>() is not { } target) return;
        frogTarget = target;
        // Who has superpower or is a frog already stays as he is, though the spell has stopped on
        // him.
        if (target.IsCanTransformed && !target.IsFrogTransformed) MakeFrog(target);
    }

    void MakeFrog(FrogTransformability target)
    {
        sfxPlayEvent.Play(soundFrogTransform);
        if (fxTransform != null)
        {
            fxTransform.Transform.Position = target.Center.Position;
            Transform.LeaveBehind(fxTransform);
        }
        var frog = (target.IsKing ? kingFrogTemplate : enemyFrogTemplate).Copy(Transform.Parent).Transform;
        (frog.Position, frog.EulerAngles) = (target.Center.Position, Vector3.Zero);
        // World scales of 1 and -2 multiply to -2, so the frog is mirrored to face as its victim
        // did.
        if (frog.WorldScale.X * target.Transform.WorldScale.X < 0) frog.LocalScale *= new Vector3(-1, 1, 1);
        target.TransformToFrog(SceneObject);
        target.SceneObject.SetActive(false);
    }
}
