namespace Lavafall;

/// A flower that bites once at each who comes near.
public sealed class TrapFlower : Trap
{
    [Designer] SkeletalAnimation ske;
    [Designer] string animAttack = "bite";
    [Designer] string animIdle = "idle";

    readonly HashSet<Collider> bitten = [];

    protected override void OnTriggerEnter(Collider other)
    {
        if (bitten.Add(other))
            ske.PlayAnimation(animAttack).OnCompleted(() => ske.PlayAnimation(animIdle, loop: true).Forget());
    }
}
