namespace Lavafall;

/// The level is lost when its last bomb has gone off without catching a hero, a character or a target. A win comes
/// before that.
public sealed class BombChecker : GameComponent
{
    const float SecondsToSetUp = 0.5f;
    const float SecondsToLoss = 4;

    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] BombRuntimeS0 bombRuntimeS0;
    [Designer] BoolVariable isLevelTransition;

    int numBomb;
    bool lastBlastWasWasted;

    protected override void OnCreated()
    {
        startLevelEvent.OnRaised += Begin;
        Listen(winLevelEvent, End);
    }

    protected override void OnDestroyed() => startLevelEvent.OnRaised -= Begin;

    void Begin()
    {
        startLevelEvent.OnRaised -= Begin;
        StartRoutine(Watch());
    }

    void End()
    {
        numBomb = 0;
        StopAllRoutines();
    }

    IEnumerator Watch()
    {
        if (isLevelTransition.Value) yield return Wait.Until(() => !isLevelTransition.Value);
        yield return Wait.Seconds(SecondsToSetUp);
        numBomb = bombRuntimeS0.bombs.Count;
        foreach (var bomb in bombRuntimeS0.bombs) bomb.ActionExplosion = caught => Count(bomb, caught);
    }

    void Count(Bomb bomb, List<IBomber> caught)
    {
        numBomb--;
        // A bomb that only pops has caught nothing; the blast that popped it counts.
        if (caught.Count > 0)
            lastBlastWasWasted = !caught.Exists(static one => one is Figure or Target);
        if (numBomb != 0 || !lastBlastWasWasted) return;
        LossPhoto.Keep(bomb.GameObj, new Loss(ELossReason.WastedBomb, bomb.GameObj).Message?.Text);
        After(SecondsToLoss, () => loseLevelEvent.Raise(ELossReason.WastedBomb, bomb.GameObj));
    }
}
