namespace Lavafall;

/// A werewolf batters the gate before the hero every few seconds. When the hero's time is up, he breaks it, charges as far as
/// he gets, and the level is lost. A win ends it all.
public sealed class LevelWerewolfCreativeManager : GameComponent
{
    const float SecondsToFirstBlow = 5, SecondsBetweenBlows = 3, SecondsToLose = 1.2f;
    const float ChargeSpeed = 4.5f, DistanceToStrike = 3, Step = 0.25f;

    /// Half his width, and where he looks for walls and for the floor.
    const float Girth = 0.9f, Knees = 0.5f;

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
        werewolfAnimation.PlayAttack(null);
        yield return Wait.Seconds(delayTimeWerewolfAttackHit);
        door.Break();
        yield return Wait.Seconds(werewolfAnimation.GetAttackAnimationDuration() - delayTimeWerewolfAttackHit);

        werewolfAnimation.PlayRun();
        var end = FindEnd();
        var seconds = MathF.Abs(end - werewolfAnimation.Transform.Position.X) / ChargeSpeed;
        charge = Tween.PositionX(werewolfAnimation.Transform, end, (seconds, Ease.Linear));
        yield return Wait.Seconds(seconds);
        werewolfAnimation.PlayAttack(werewolfAnimation.PlayIdle);
        yield return Wait.Seconds(delayTimeWerewolfAttackHit);
        showScreenEffectPopupEvent.Raise();
        yield return Wait.Seconds(SecondsToLose);
        loseLevelEvent.Raise(ELossReason.OutOfTime, mainCharacter.SceneObject);
    }

    /// Near the hero, unless something stands in the way or the floor ends before.
    float FindEnd()
    {
        var place = werewolfAnimation.Transform.Position2D;
        var goal = mainCharacter.Position.X + DistanceToStrike;
        var ahead = new Vector2(MathF.Sign(goal - place.X), 0);
        var solid = Layers.Mask("Ground", "Pin", "Stone", "Ball");
        for (var eyes = place + new Vector2(0, Knees); (goal - eyes.X) * ahead.X > 0; eyes += ahead * Step)
            if (Physics.FindObstacle(eyes, ahead, Girth + Step, solid, out _) || !Physics.FindObstacle(eyes + ahead * Girth, -Vector2.UnitY, 2 * Knees, solid, out _))
                return eyes.X;
        return goal;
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
    /// Its pieces, each in its place.
    [Designer] SceneObject rubble;

    Tween shaking;

    public void Vibrate()
    {
        shaking.Complete();
        shaking = Transform.Rattle(Transform.Position.X);
        sfxPlayEvent.Raise(soundPunchGate);
    }

    public void Break()
    {
        Rubble.Leave(rubble, Transform, Transform.Position2D);
        SceneObject.SetActive(false);
    }

    protected override void OnDestroyed() => shaking.Stop();
}
