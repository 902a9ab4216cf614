namespace Lavafall;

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
