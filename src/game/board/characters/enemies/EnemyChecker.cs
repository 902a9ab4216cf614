namespace Lavafall;

/// Wins a level whose goal is to defeat all enemies, unless the last of them takes a hero along. It counts them shortly
/// after the start; who dies before that is missed, so nothing may harm them so early.
public sealed class EnemyChecker : GameComponent
{
    const float TimeToCount = 0.5f;

    [Designer] ScriptableEventNoParam enemyDieEvent;
    [Designer] IntVariable enemyCount;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    /// The princesses.
    [Designer] CharacterRuntimeSetSO characterSO;
    /// Longer where what has killed the last of them may still reach a hero.
    [Designer] float secondsToWin = 0.15f;

    int numEnemy;

    protected override void OnCreated()
    {
        Listen(startLevelEvent, Init);
        Listen(enemyDieEvent, CheckEnemyDie);
        Listen(EventDispatcher.Of(EventDispatcherName.OnEnemyOutLevel), CheckEnemyOut);
    }

    void Init() => After(TimeToCount, () => numEnemy = enemyCount.Value);

    void CheckEnemyDie()
    {
        if (numEnemy-- == 1) After(secondsToWin, Win);
    }

    /// A princess who is dying tells of the loss only later.
    void Win()
    {
        if (!characterSO.Items.Exists(static princess => princess.State == ECharacterState.LOSE)) winLevelEvent.Raise();
    }

    /// He needn't be defeated any more, but his leaving is no victory.
    void CheckEnemyOut() => numEnemy--;
}

/// Raised for each enemy that dies.
public sealed class EnemyDieEvent : ScriptableEventNoParam;
