using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Wins a level whose goal is to defeat all enemies. It counts them shortly after the start; who dies before that is
/// missed, so nothing may harm them so early.
public sealed class EnemyChecker : GameComponent
{
    const float TimeToCount = 0.5f, TimeToWin = 0.05f;

    [Designer] ScriptableEventNoParam enemyDieEvent;
    [Designer] IntVariable enemyCount;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    int numEnemy;

    protected override void WhenCreated()
    {
        Listen(startLevelEvent, Init);
        Listen(enemyDieEvent, CheckEnemyDie);
        Listen(EventDispatcher.Of(EventDispatcherName.OnEnemyOutLevel), CheckEnemyOut);
    }

    void Init() => After(TimeToCount, () => numEnemy = enemyCount.Value);

    void CheckEnemyDie()
    {
        if (numEnemy-- == 1) After(TimeToWin, winLevelEvent.Raise);
    }

    /// He needn't be defeated any more, but his leaving is no victory.
    void CheckEnemyOut() => numEnemy--;
}

/// Raised for each enemy that dies.
public sealed class EnemyDieEvent : ScriptableEventNoParam;
