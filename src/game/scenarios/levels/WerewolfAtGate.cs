namespace Lavafall;

/// A werewolf batters the gate before the hero every few seconds. When the hero's time is up, he breaks it, charges, and
/// the level is lost. A win ends it all.
public sealed class LevelWerewolfCreativeManager : GameComponent
{
    const float SecondsToFirstBlow = 5, SecondsBetweenBlows = 3, SecondsToBreak = 3;
    const float ChargeSeconds = 2, DistanceToStrike = 3, SecondsToLose = 2;

    [Designer] Transform mainCharacter;
    [Designer] CharacterAnimation werewolfAnimation;
    [Designer] DoorLevelWerewolfCreative door;
    [Designer] ScriptableEventNoParam showScreenEffectPopupEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    /// From the start of his blow until it is felt.
    [Designer] float delayTimeWerewolfAttackHit;

    Tween charge;

    protected override void OnCreated() => Listen(winLevelEvent, Stop);

    protected override void OnStarted()
    {
        CharacterHealthBar.timeoutEvent += WerewolfAttack;
        StartRoutine(Batter());
    }

    protected override void OnDestroyed()
    {
        CharacterHealthBar.timeoutEvent -= WerewolfAttack;
        charge.Stop();
    }

    public void WerewolfAttack()
    {
        Stop();
        StartRoutine(BreakIn());
    }

    IEnumerator Batter()
    {
        yield return Wait.Seconds(SecondsToFirstBlow);
        while (true)
        {
            werewolfAnimation.PlayAttack(werewolfAnimation.PlayIdle);
            yield return Wait.Seconds(delayTimeWerewolfAttackHit);
            door.Vibrate();
            yield return Wait.Seconds(SecondsBetweenBlows - delayTimeWerewolfAttackHit);
        }
    }

    IEnumerator BreakIn()
    {
        yield return Wait.Seconds(SecondsToBreak);
        werewolfAnimation.PlayAttack(null);
        yield return Wait.Seconds(delayTimeWerewolfAttackHit);
        door.Break();
        yield return Wait.Seconds(werewolfAnimation.GetAttackAnimationDuration() - delayTimeWerewolfAttackHit);

        werewolfAnimation.PlayRun();
        charge = Tween.PositionX(werewolfAnimation.Transform, mainCharacter.Position.X + DistanceToStrike,
            (ChargeSeconds, Ease.Linear));
        yield return Wait.Seconds(ChargeSeconds);
        werewolfAnimation.PlayAttack(werewolfAnimation.PlayIdle);
        yield return Wait.Seconds(delayTimeWerewolfAttackHit);
        showScreenEffectPopupEvent.Raise();
        yield return Wait.Seconds(SecondsToLose);
        loseLevelEvent.Raise(ELossReason.OutOfTime, mainCharacter.SceneObject);
    }

    void Stop()
    {
        StopAllRoutines();
        charge.Stop();
    }
}

/// The gate between the two.
public sealed class DoorLevelWerewolfCreative : GameComponent
{
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundPunchGate;
    /// Seen when the gate is gone.
    [Designer] ParticleSystem breakGateFx;

    Tween shaking;

    public void Vibrate()
    {
        shaking.Complete();
        shaking = Transform.Rattle(Transform.Position.X);
        sfxPlayEvent.Raise(soundPunchGate);
    }

    public void Break() => SceneObject.SetActive(false);

    protected override void OnCreated() => Transform.PutBeside(breakGateFx.SceneObject);
    protected override void OnDestroyed() => shaking.Stop();

    protected override void OnDisabled()
    {
        if (breakGateFx == null) return;
        breakGateFx.SceneObject.SetActive(true);
        breakGateFx.Play();
    }
}
