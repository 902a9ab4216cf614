namespace Lavafall;

/// The king's long arm: when a crumb or a stone on the floor keeps him from the chest or the princess, he reaches over it
/// instead of walking on the spot.
public sealed class KingReach : GameComponent
{
    const float TimeToTry = 0.25f;
    /// Of his way, when nothing is in it.
    const float HardlyMoving = 0.2f;

    [Designer] LayerMask seen;
    /// He doesn't reach through these.
    [Designer] LayerMask cover;
    /// From his middle.
    [Designer] float length = 1.2f;
    [Designer] float height = 0.5f;

    readonly List<RayHit> hits = [];
    KingCharacter king;
    KingCharacterMovement legs;
    KingCharacterCollision touch;
    float lastX, stuckFor;

    protected override void OnCreated()
    {
        king = Need<KingCharacter>();
        legs = Need<KingCharacterMovement>();
        touch = Need<KingCharacterCollision>();
    }

    protected override void FixedTick()
    {
        var x = Transform.Position.X;
        var isStuck = king.State == ECharacterState.MOVE
            && MathF.Abs(x - lastX) < legs.SpeedMove * Time.Delta * HardlyMoving;
        lastX = x;
        stuckFor = isStuck ? stuckFor + Time.Delta : 0;
        if (stuckFor < TimeToTry) return;
        stuckFor = 0;
        if (FindGoal() is { } goal) touch.Reach(goal);
    }

    SceneObject? FindGoal()
    {
        var facing = king.IsRight() ? Vector2.UnitX : -Vector2.UnitX;
        Physics.RaycastAll(king.Bottom.Position2D + new Vector2(0, height), facing, length, seen, hits);
        foreach (var hit in hits)
        {
            var thing = hit.Collider.SceneObject;
            if (cover.Contains(thing.Layer)) return null;
            if (thing.GetComponent<ChestPuzzleItem>() != null || thing.GetComponentInParent<Princess>() is { IsRooted: true })
                return thing;
        }
        return null;
    }
}
