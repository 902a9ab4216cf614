namespace Orvane.LevelSystem;

/// Above the king: he catches the shield that falls in, just in time before the dragon breathes at him.
public sealed class ContainerShield : ContainerMultiPhaseLevel
{
    const float FlightSeconds = 1;

    [Designer] KingCharacter king;
    [Designer] Dragon dragon;
    [Designer] ParticleSystem dragonFireBreath;

    protected override void Recall() => king.GetComponent<KingOutfitModifier>()?.AddShield();

    protected override void OnItemDetected(SceneObject item) =>
        tweens.Add(Tween.Position(item.Transform, king.Center.Position, FlightSeconds).OnComplete(() =>
        {
            if (item.GetComponent<RigidBody>() is { } body) body.Simulated = false;
            king.GetComponent<KingOutfitModifier>()?.AddShield();
            Defend();
            item.SetActive(false);
            TriggerEndPhase();
        }));

    void Defend()
    {
        if (king.GetComponent<KingCharacterState>() is { } defender)
            defender.PlayDefending(() => defender.PlayIdle(isPlayAudio: true));
        if (dragon.GetComponent<CharacterState>() is { } attacker)
            attacker.PlayAttack(() => attacker.PlayIdle(isPlayAudio: true));
        tweens.Add(Tween.Delay(Dragon.SecondsToBreathe, dragonFireBreath.Play, dragonFireBreath));
    }
}

/// The board on which the dragon has to be hit: he coughs, and it ends after a while.
public sealed class ContainerPhase3Level5 : ContainerMultiPhaseLevel
{
    [Designer] Dragon dragon;
    [Designer] float runDuration;

    bool isDragonHit;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Dragon.dragonHitEvent += OnDragonHitEvent;
    }

    protected override void UnregisterEvent()
    {
        base.UnregisterEvent();
        Dragon.dragonHitEvent -= OnDragonHitEvent;
    }

    void OnDragonHitEvent()
    {
        if (!SceneObject.ActiveInHierarchy || isDragonHit) return;
        isDragonHit = true;
        dragon.PlayCantBreath();
        tweens.Add(Tween.Delay(runDuration, TriggerEndPhase, this));
    }
}

/// The board ends with the first hit that the dragon takes on it.
public sealed class EnemyHitObserver : ContainerMultiPhaseLevel
{
    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Dragon.dragonHitEvent += TriggerEndPhase;
    }

    protected override void UnregisterEvent()
    {
        base.UnregisterEvent();
        Dragon.dragonHitEvent -= TriggerEndPhase;
    }
}
