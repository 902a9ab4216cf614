namespace Lavafall;

/// Base of the drops and pieces that masses of lava, water, ice and rock are made of. They all report the hero's death
/// in one place; he subscribes.
public abstract class BaseFluidCollision : ReactingElement
{
    [Designer] float percentSpawnFx = 0.3f;

    public static event Action<ECharacterDieReason>? playerDieEvent;

    /// Whoever makes the pieces that it leaves.
    public static event CustomDelegate.GetTransformAction? getRockEvent
    {
        add => Leavings.Rocks += value;
        remove => Leavings.Rocks -= value;
    }

    public static event CustomDelegate.GetTransformAction? getIceEvent
    {
        add => Leavings.IcePieces += value;
        remove => Leavings.IcePieces -= value;
    }

    public static bool IsCollisionWithPlayer(SceneObject other) => other.Tag == "Player";

    /// The drop that kills the hero, while that is told.
    internal static SceneObject? Killer { get; private set; }

    public static void InvokePlayerDieEvent(ECharacterDieReason reason, SceneObject? killer = null)
    {
        Killer = killer;
        playerDieEvent?.Invoke(reason);
        Killer = null;
    }

    internal override float TraceChance => percentSpawnFx;
}
