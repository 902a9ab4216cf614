namespace Orvane.Match3;

/// Looks after each swap whether the king's way has become free, for some seconds, and sends him on.
public sealed class KingCharacterCheckMoveWhenSwapMatch : GameComponent
{
    [Designer] ScriptableEventNoParam kingMoveFindTargetEvent;
    [Designer] float distanceCheck;
    /// From where he looks; all of them must see nothing.
    [Designer] List<Transform> posChecks = [];
    /// Its x scale says where he faces.
    [Designer] SkeletalAnimation ske;
    [Designer] LayerMask layer;
    [Designer] float timeLoopCheck = 0.5f;
    /// Longer than the longest fall, or the way opens and he stays.
    [Designer] float maxTimeLoopCheck = 3;

    /// Each swap looks by itself.
    public void StartLoopCheckMove(Action whenFree) => StartRoutine(Look(whenFree));

    IEnumerator Look(Action whenFree)
    {
        for (var left = maxTimeLoopCheck - timeLoopCheck; left > 0; left -= timeLoopCheck)
        {
            yield return Wait.Seconds(timeLoopCheck);
            if (!IsFree()) continue;
            kingMoveFindTargetEvent.Raise();
            whenFree();
            yield break;
        }
    }

    bool IsFree()
    {
        var facing = ske.Transform.WorldScale.X > 0 ? Vector2.UnitX : -Vector2.UnitX;
        foreach (var eye in posChecks)
            if (Physics.Raycast(eye.Position2D, facing, distanceCheck, layer, out _)) return false;
        return true;
    }
}
