namespace Lavafall;

/// Sends the king off when the last of the key pins has been pulled.
public sealed class KingCheckMoveWhenCompletePin : GameComponent
{
    /// Pins that go before don't count.
    const float TimeToBegin = 0.3f;

    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam pinKeyMoveEvent;
    [Designer] ScriptableEventNoParam kingMoveFindTargetEvent;
    /// How many key pins there are now; the one that goes is still among them.
    [Designer] IntVariable pinKeyMoveCount;
    [Designer] float timeDelayRaiseEvent = 0.5f;

    bool hasBegun;

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, Begin);
        Listen(pinKeyMoveEvent, OnPinMove);
    }

    void Begin() => After(TimeToBegin, () => hasBegun = true);

    void OnPinMove()
    {
        if (hasBegun && pinKeyMoveCount.Value == 1) After(timeDelayRaiseEvent, kingMoveFindTargetEvent.Raise);
    }
}

/// Looks out for the chest and for the princess, and sends the king off when he sees one, whatever pins are left.
public class KingCharacterCheckTarget : GameComponent
{
    [Designer] CheckVisionComponent? checkVision;
    [Designer] ScriptableEventNoParam kingMoveFindTargetEvent;

    KingCharacter king;
    bool isFindTarget;

    protected override void OnCreated() => king = Need<KingCharacter>();

    protected override void Tick()
    {
        if (isFindTarget || checkVision == null) return;
        if ((checkVision.CheckVisionLeft() ?? checkVision.CheckVisionRight()) is { } seen) CheckForAttack(seen);
    }

    protected virtual void CheckForAttack(IObjectChecker target)
    {
        if (target is not (Princess { IsRooted: true } or ChestPuzzleItem)) return;
        isFindTarget = true;
        king.SetDirectionMove(king.CheckRight(target.Position.X));
        kingMoveFindTargetEvent.Raise();
    }
}
