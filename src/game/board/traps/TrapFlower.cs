using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.Skeletal;
using Orvane.SceneFlow;

namespace Lavafall;

/// A flower that bites once at each who comes near.
public sealed class TrapFlower : Trap
{
    [Designer] SkeletalAnimation ske;
    [Designer] string animAttack = "bite";
    [Designer] string animIdle = "idle";

    readonly HashSet<Collider> bitten = [];

    protected override void WhenTriggerEnter(Collider other)
    {
        if (bitten.Add(other))
            ske.PlayAnimation(animAttack).OnCompleted(() => ske.PlayAnimation(animIdle, loop: true).Forget());
    }
}
