namespace Lavafall;

/// A flower that turns to each who comes near, and bites once at him.
public sealed class TrapFlower : Trap
{
    [Designer] SkeletalAnimation ske;
    [Designer] string animAttack = "bite";
    [Designer] string animIdle = "idle";

    readonly HashSet<Collider> bitten = [];

    protected override void OnTriggerEnter(Collider other)
    {
        if (!bitten.Add(other)) return;
        var isRight = ske.Transform.ToWorld.M11 > 0;
        if (other.Bounds.Center.X > Transform.Position.X != isRight) ske.Transform.LocalScale *= new Vector3(-1, 1, 1);
        ske.PlayAnimation(animAttack).OnCompleted(() => ske.PlayAnimation(animIdle, loop: true).Forget());
    }
}
