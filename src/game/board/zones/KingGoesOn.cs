namespace Lavafall;

/// A place that counts what comes, and when it is full, sends the king on. The level is won when he has left the board
/// on the right.
public abstract class KingGoesOn : GameComponent
{
    const float WinningX = 7;

    [Designer] float delayBeforeKingMove = 2;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] ScriptableEventNoParam? containerCompleteEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    /// He may have to jump now.
    protected abstract Action? StartChecking { get; }

    protected void Complete() => After(delayBeforeKingMove, () =>
    {
        containerCompleteEvent.Alive()?.Raise();
        StartChecking?.Invoke();
        StartRoutine(CheckingWin(playerRuntime.KingOf(this)));
    });

    IEnumerator CheckingWin(KingCharacter king)
    {
        while (king != null && king.Transform.Position.X <= WinningX) yield return null;
        if (king == null) yield break;
        king.Idle(false);
        winLevelEvent.Raise();
    }
}
