namespace Lavafall;

/// The hammer that the king throws. It breaks on the first character it hits, and cuts ropes on its way.
public sealed class HammerKing : Bullet, IThing
{
    Kind IThing.Is => Kind.Hammer;

    const float TimeToHit = 0.1f;

    [Designer] SceneObject? fxBreak;

    bool hasHit;

    protected override void CheckCollision(Collider collider)
    {
        if (collider.SceneObject.GetComponentInParent<Character>() != null)
        {
            if (hasHit) return;
            hasHit = true;
            After(TimeToHit, Break);
        }
        else if (collider.SceneObject.GetComponent<RopeNode>() is { } rope)
            rope.CutByElement(collider.ClosestPoint(rope.Transform.Position2D).ToVector3(), isLastElement: true);
    }

    void Break()
    {
        if (fxBreak == null) return;
        Transform.LeaveBehind(fxBreak);
        SceneObject.SetActive(false);
    }
}
