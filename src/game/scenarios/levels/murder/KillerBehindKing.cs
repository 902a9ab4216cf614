namespace Lavafall;

/// The king walks along a road, and a killer follows him. When the time is up, he has caught up with him.
public sealed class ScenarioLevelMurderKing : GameComponent
{
    const float SecondsUntilWalk = 0.2f;

    [Designer] KingCharacter king;
    [Designer] EnemyCharater assassin;
    /// Says how long the player has.
    [Designer] LevelCountdownBar? levelCountdownBar;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam? hideTutorialEvent;
    /// Lets the killer look for his victim.
    [Designer] ScriptableEventNoParam enemyCheckAttackEvent;
    [Designer] BoolVariable? isTutorialLevel;

    Tween countdown;
    bool isAssassin;

    public static event Action<bool>? pauseParallaxEvent;

    protected override void OnCreated()
    {
        Listen(loseLevelEvent, OnLoseLevelEvent);
        Listen(winLevelEvent, () => countdown.Stop());
        Listen(hideTutorialEvent, StartCountTime);
    }

    protected override void OnStarted()
    {
        if (isTutorialLevel is not { Value: true }) StartCountTime();
    }

    protected override void OnDestroyed() => countdown.Stop();

    public void OnLoseLevel() => AssassinMurderKing();

    void StartCountTime() => After(SecondsUntilWalk, () =>
    {
        king.Move();
        king.PlaySoundIdle();
        assassin.Run();
        if (levelCountdownBar != null)
            countdown = Tween.Delay(levelCountdownBar.CountdownDuration, AssassinMurderKing, this).InDangerTime();
    });

    void AssassinMurderKing()
    {
        isAssassin = true;
        pauseParallaxEvent?.Invoke(true);
        if (assassin.State == ECharacterState.LOSE) return;
        assassin.Run();
        king.Scare();
        king.Flip();
        enemyCheckAttackEvent.Raise();
    }

    /// He has died of something else.
    void OnLoseLevelEvent()
    {
        countdown.Stop();
        if (isAssassin) return;
        pauseParallaxEvent?.Invoke(true);
        assassin.Idle(true);
    }
}
