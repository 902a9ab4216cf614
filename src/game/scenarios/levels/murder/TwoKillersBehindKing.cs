/*
 * Runs a looping routine, Stalk, against a countdown that ends in Murder. Walk and Rest set the
 * figures going or idle, and tell the road through the static pauseParallaxEvent. The first-phase
 * container can stop the routine and start it afresh, while the countdown goes on. Murder ends the
 * loop and chains tweens up to the loss; a win, another death of the king or destruction leads to
 * End, which stops countdown, routine and tweens together.
 */
namespace Lavafall;

/// Two killers and their hound behind the king. Whenever they draw their blades he looks back, and they look harmless. When the
/// time is up, they have him.
public sealed class ScenarioLevelMurderKingMultiEnemy : GameComponent
{
    const float SecondsToWalk = 3.734f, SecondsToDraw = 1, SecondsToLook = 2.4f;

    /// By then he stands in his place.
    const float SecondsUntilWalk = 0.2f;

    const float SecondsToCatchUp = 2, Reach = 2, BlowLands = 0.2f, Mourning = 1;

    [Designer] KingCharacter king;
    [Designer] KingCharacterState kingState;
    [Designer] ViscountState assassinState;
    [Designer] ViscountState otherEnemyState;
    [Designer] EnemyCharater hound;
    [Designer] LevelCountdownBar levelCountdownBar;
    [Designer] LossChannel showPopupLoseEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    readonly List<Tween> tweens = [];
    Tween murderKingCountdown;
    RoutineHandle? scenario;
    /// <summary>
    /// Set by Murder and not cleared: from then on the scenario can't be stopped or restarted.
    /// </summary>
    bool isMurder;

    public static event Action<bool>? pauseParallaxEvent;

    protected override void OnCreated()
    {
        Listen(winLevelEvent, End);
        king.HasDied += Stand;
        ContainerLevelMurderKingMultiEnemyPhase1.stopScenarioEvent += StopScenario;
        ContainerLevelMurderKingMultiEnemyPhase1.restartScenarioEvent += StartScenario;
    }

    protected override void OnStarted()
    {
        After(SecondsUntilWalk, StartScenario);
        murderKingCountdown = Tween.Delay(levelCountdownBar.CountdownDuration, Murder, this).InDangerTime();
    }

    protected override void OnDestroyed()
    {
        ContainerLevelMurderKingMultiEnemyPhase1.stopScenarioEvent -= StopScenario;
        ContainerLevelMurderKingMultiEnemyPhase1.restartScenarioEvent -= StartScenario;
        End();
    }

    /// From its first step.
    public void StartScenario()
    {
        if (isMurder || king.IsDead) return;
        // The old routine must go first, or two of them would flip the king in turn and spoil each
        // other's timing.
        scenario?.Stop();
        scenario = StartRoutine(Stalk());
    }

    /// They walk on without looking round, and without their hound.
    public void StopScenario()
    {
        if (isMurder || king.IsDead) return;
        scenario?.Stop();
        king.Move();
        otherEnemyState.PlayMove();
    }

    void End()
    {
        murderKingCountdown.Stop();
        scenario?.Stop();
        CommonUtil.StopAllTweens(tweens);
    }

    /// He has died of something else.
    void Stand()
    {
        if (isMurder) return;
        End();
        Rest();
        assassinState.PlayIdle(isPlayAudio: true);
        otherEnemyState.PlayIdle(isPlayAudio: true);
    }

    /// <summary>
    /// A turn of the loop takes 1 + 2.4 + 3.734 = 7.134 seconds. From the start, he first rests at
    /// 3.734, looks back at 4.734 and walks on at 7.134, when the second Flip undoes the first.
    /// </summary>
    IEnumerator Stalk()
    {
        Walk();
        yield return Wait.Seconds(SecondsToWalk);
        while (true)
        {
            Rest();
            assassinState.PlayPrepareAttack();
            otherEnemyState.PlayAttack(() => { });
            yield return Wait.Seconds(SecondsToDraw);
            king.Flip();
            assassinState.PlayShy();
            otherEnemyState.PlayIdle(isPlayAudio: true);
            yield return Wait.Seconds(SecondsToLook);
            king.Flip();
            Walk();
            yield return Wait.Seconds(SecondsToWalk);
        }
    }

    /// The road moves below them, so nobody may stand on it meanwhile.
    void Walk()
    {
        pauseParallaxEvent?.Invoke(false);
        king.Move();
        assassinState.PlayMove();
        otherEnemyState.PlayMove();
        hound.Run();
    }

    void Rest()
    {
        pauseParallaxEvent?.Invoke(true);
        king.Idle(playSound: true);
        hound.Idle(isPlaySoundIdle: false);
    }

    void Murder()
    {
        scenario?.Stop();
        // Has to be set before the king dies below: otherwise Stand would take it for another
        // death, and End would stop the tween that raises the loss.
        isMurder = true;
        Rest();
        assassinState.PlayMove();
        kingState.PlayScare();
        CatchUp(otherEnemyState);
        CatchUp(assassinState).OnComplete(() =>
        {
            assassinState.PlayAttack(() => assassinState.PlayIdle(isPlayAudio: true));
            otherEnemyState.PlayAttack(() => otherEnemyState.PlayIdle(isPlayAudio: true));
            tweens.Add(Tween.Delay(BlowLands, () =>
            {
                king.Flip();
                king.Die(ECharacterDieReason.Kill);
            }, this));
            // Counts from the start of the blow, not from his death: after the countdown he dies
            // at 2.2 seconds, and the loss follows at 3.2.
            tweens.Add(Tween.Delay(Mourning, () => showPopupLoseEvent.Raise(ELossReason.OutOfTime, king.SceneObject), this));
        });
    }

    /// <summary>
    /// Time is fixed, whatever the distance: with the king at X = 5, both killers reach 3 after 2
    /// seconds. So Murder need wait for only one of them.
    /// </summary>
    Tween CatchUp(ViscountState killer)
    {
        var way = Tween.PositionX(killer.Transform, king.Transform.Position.X - Reach, (SecondsToCatchUp, Ease.Linear));
        tweens.Add(way);
        return way;
    }
}
