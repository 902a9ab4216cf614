namespace Lavafall;

/// The king's long arm: when a crumb or a stone on the floor keeps him from the chest or the princess, he reaches over it
/// instead of walking on the spot. And when pebbles on its lid carry him over the chest, he reaches down.
public sealed class KingReach : GameComponent
{
    const float TimeToTry = 0.25f;
    /// Below his feet.
    const float Depth = 0.45f;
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
    float lastX, walkedFor;

    protected override void OnCreated()
    {
        king = Need<KingCharacter>();
        legs = Need<KingCharacterMovement>();
        touch = Need<KingCharacterCollision>();
    }

    protected override void FixedTick()
    {
        var x = Transform.Position.X;
        walkedFor = king.State == ECharacterState.MOVE ? walkedFor + Time.Delta : 0;
        if (walkedFor == 0) lastX = x;
        if (walkedFor < TimeToTry) return;
        var isStuck = MathF.Abs(x - lastX) < legs.SpeedMove * walkedFor * HardlyMoving;
        (lastX, walkedFor) = (x, 0);
        var facing = king.IsRight() ? Vector2.UnitX : -Vector2.UnitX;
        if ((FindGoal(-Vector2.UnitY, height + Depth) ?? (isStuck ? FindGoal(facing, length) : null)) is { } goal) touch.Reach(goal);
    }

    SceneObject? FindGoal(Vector2 direction, float distance)
    {
        Physics.RaycastAll(king.Bottom.Position2D + new Vector2(0, height), direction, distance, seen, hits);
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
