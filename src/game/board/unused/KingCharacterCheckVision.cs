/*
 * Raises attackEvent at each FixedTick in which the king's State is ATTACK and CheckNearest finds
 * someone, so handlers hear of the same target repeatedly.
 */
namespace Lavafall;

/// Tells whom the king has before him while he fights.
public sealed class KingCharacterCheckVision : GameComponent
{
    [Designer] CheckVisionComponent checkCharacterVision;

    KingCharacter king;

    /// <summary>
    /// Static: handlers hear every instance, and stay referenced until they unsubscribe.
    /// </summary>
    public static event Action<IObjectChecker>? attackEvent;

    protected override void OnCreated() => king = Need<KingCharacter>();

    protected override void FixedTick()
    {
        if (king.State == ECharacterState.ATTACK && checkCharacterVision.CheckNearest() is { } target)
            CheckForAttack(target);
    }

    void CheckForAttack(IObjectChecker target) => attackEvent?.Invoke(target);
}
