namespace Lavafall;

/// The blade that a clown throws. It breaks on what it hits.
public sealed class BladeClown : Bullet
{
    [Designer] SceneObject? fxBreak;

    protected override void CheckCollision(Collider collider)
    {
        if (fxBreak != null) Transform.LeaveBehind(fxBreak);
        StartRoutine(Vanish());
    }

    /// A frame later, so that whom it has hit can still look at it.
    IEnumerator Vanish()
    {
        yield return null;
        SceneObject.SetActive(false);
    }
}
