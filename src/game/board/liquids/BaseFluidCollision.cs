namespace Lavafall;

/// Base of the drops and pieces that masses of lava, water, ice and rock are made of. They all report the hero's death
/// in one place; he subscribes.
public abstract class BaseFluidCollision : ReactingElement
{
    [Designer] float percentSpawnFx = 0.3f;

    public static event Action<ECharacterDieReason>? playerDieEvent;

    public static bool IsCollisionWithPlayer(SceneObject other) => other.Tag == "Player";

    public static void InvokePlayerDieEvent(ECharacterDieReason reason) => playerDieEvent?.Invoke(reason);

    private protected override float TraceChance => percentSpawnFx;

    private protected override void Hiss(bool leavesStone) => FluidAssets.Shared.Hiss(leavesStone);
}
