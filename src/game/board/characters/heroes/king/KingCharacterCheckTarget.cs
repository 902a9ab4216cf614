using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Looks out for the chest and for the princess, and sends the king off when he sees one, whatever pins are left.
public class KingCharacterCheckTarget : EngineComponent
{
    [Designer] CheckVisionComponent? checkVision;
    [Designer] ScriptableEventNoParam kingMoveFindTargetEvent;

    KingCharacter king;
    bool isFindTarget;

    protected override void WhenCreated() => king = Need<KingCharacter>();

    protected override void EachFrame()
    {
        if (isFindTarget || checkVision == null) return;
        if ((checkVision.CheckVisionLeft() ?? checkVision.CheckVisionRight()) is { } seen) CheckForAttack(seen);
    }

    protected virtual void CheckForAttack(IObjectChecker target)
    {
        if (target is not (Princess { IsRooted: true } or ChestPuzzleItem)) return;
        isFindTarget = true;
        king.SetDirectionMove(king.CheckRight(target.Position.X, target.Position.Y));
        kingMoveFindTargetEvent.Raise();
    }
}
