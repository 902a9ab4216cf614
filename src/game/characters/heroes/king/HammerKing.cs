using Lavafall.Engine;

namespace Lavafall;

/// The hammer that the king throws. It breaks on the first character it hits.
public sealed class HammerKing : Bullet
{
    const float TimeToHit = 0.1f, TimeOfBreak = 1;

    [Designer] SceneObject? fxBreak;

    bool hasHit;

    protected override void CheckCollision(Collider collider)
    {
        if (hasHit || collider.SceneObject.GetComponentInParent<Character>() == null) return;
        hasHit = true;
        StartRoutine(Extension.WaitTime(TimeToHit, Break));
    }

    void Break()
    {
        if (fxBreak == null) return;
        fxBreak.Transform.Parent = Transform.Parent;
        fxBreak.SetActive(true);
        SceneObject.SetActive(false);
        fxBreak.Destroy(TimeOfBreak);
    }
}
