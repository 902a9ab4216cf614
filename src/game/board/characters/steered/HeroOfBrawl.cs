/*
 * Moves a steered fighter in all directions, times the swings of his bat and counts down his hit
 * points. The static events of PlayerMovementController call Move, Stop and Attack, while enemy
 * fists reach Suffer through the trigger at his feet. The field state decides what is accepted: a
 * turn or another swing told during a blow is remembered and done when the blow ends. Delayed
 * steps of a blow look at state again, since he may have died meanwhile. Brawl draws the hit and
 * leaves its tweens in the list of the caller.
 */
namespace Lavafall;

/// The inspector of the endless brawl. The player steers him, up and down as well, and swings his bat. The level is lost
/// with his last hit point.
public sealed class InspectorLevelEndless : Police2
{
    const float TimeToHit = 0.5f, TimeOfHit = 0.1f, TimeToRecover = 0.2f;

    /// His bat, while it hits.
    [Designer] Collider baseballCollider;
    [Designer] ParticleSystem hitFx;
    [Designer] BoolVariable isInLevelPlatformer;
    [Designer] ScriptableEventNoParam startPlatformerLevelEvent;
    [Designer] float speedMultiplier = 4;

    readonly CharacterStat stat = CharacterStat.GetBasicCharacterStat();
    CharacterUI ui;
    PlayerLevelPlatformerState state;
    /// <summary>
    /// Move comes in each frame while the joystick is held; this keeps it from starting the run
    /// animation again each time.
    /// </summary>
    bool isMoving;
    /// He was told so during a blow, and does it afterwards.
    bool isToTurn, isToStrike;

    /// <summary>
    /// Two states count here: the inherited State knows a won or lost level, his own state a
    /// running blow or his death.
    /// </summary>
    bool CanAct => State is not (ECharacterState.WIN or ECharacterState.LOSE)
        && state is not (PlayerLevelPlatformerState.ATTACK or PlayerLevelPlatformerState.DIE);

    public CharacterStat GetStat() => stat;

    public void Move(Vector2 direction)
    {
        // Noted before the check below, so that a turn told during a blow is kept for its end.
        isToTurn = direction.X > 0 != IsRight;
        if (!CanAct) return;
        // Normalizing makes him equally fast however far the joystick leans. A zero vector has no
        // direction and would give NaN, so it is handled apart.
        body.Velocity = direction == default ? default : Vector2.Normalize(direction) * speedMultiplier;
        TurnIfTold();
        if (isMoving) return;
        isMoving = true;
        state = PlayerLevelPlatformerState.Walk;
        policeAnimation.PlayRun();
    }

    public void Stop()
    {
        if (!CanAct || !isMoving) return;
        Stand();
        state = PlayerLevelPlatformerState.Idle;
        policeAnimation.PlayIdle();
    }

    /// A swing of his bat.
    public void Attack()
    {
        // True only for a press during a blow. Several presses still give one more swing, and a
        // swing that starts clears the wish.
        isToStrike = state == PlayerLevelPlatformerState.ATTACK;
        if (!CanAct) return;
        Stand();
        state = PlayerLevelPlatformerState.ATTACK;
        policeAnimation.PlayAnimAttackBaseballBat(stat.AttackSpeed);
        // With the basic attack speed of 2 the bat hits after 0.5 / 2 = 0.25 s. It stays on for
        // 0.1 s at any attack speed.
        After(TimeToHit / stat.AttackSpeed, () =>
        {
            if (state == PlayerLevelPlatformerState.DIE) return;
            baseballCollider.SceneObject.SetActive(true);
            // Asks for no state, so the bat is switched off even if he dies while it is out.
            After(TimeOfHit, () => baseballCollider.SceneObject.SetActive(false));
        });
        After(policeAnimation.GetAnimAttackBaseballDuration() / stat.AttackSpeed, () =>
        {
            if (state != PlayerLevelPlatformerState.ATTACK) return;
            policeAnimation.PlayIdle();
            // The state stays ATTACK while he recovers, so he looks idle but can neither walk nor
            // strike yet.
            After(TimeToRecover, () =>
            {
                if (state != PlayerLevelPlatformerState.ATTACK) return;
                // Must come before Attack, which would otherwise take the call for a press during
                // a blow and only remember it.
                state = PlayerLevelPlatformerState.Idle;
                TurnIfTold();
                if (isToStrike) Attack();
            });
        });
    }

    protected override void OnCreated()
    {
        FindParts();
        FindBody();
        ui = Need<CharacterUI>();
        Parts.Feet!.actionTriggerEnter += Suffer;
        baseballCollider.SceneObject.SetActive(false);
        PlayerMovementController.controlPlayerLevelEndlessEvent += Move;
        PlayerMovementController.stopPlayerMovementEvent += Stop;
        PlayerMovementController.playerAttackEvent += Attack;
        // A single slot, not a list of listeners. Enemies get the living object and so read his
        // present hit points.
        EnemyLevelEndless.getCharacterStatAction = GetStat;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerMovementController.controlPlayerLevelEndlessEvent -= Move;
        PlayerMovementController.stopPlayerMovementEvent -= Stop;
        PlayerMovementController.playerAttackEvent -= Attack;
        // Cleared only if it still points to this hero, so that one who has registered since keeps
        // his place.
        if (EnemyLevelEndless.getCharacterStatAction == GetStat) EnemyLevelEndless.getCharacterStatAction = null;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The joystick listens to this value: true shows it and the button, false takes them away.
        isInLevelPlatformer.Value = true;
        startPlatformerLevelEvent.Raise();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        isInLevelPlatformer.Value = false;
    }

    protected override void FixedTick() { }

    void Suffer(SceneObject fist)
    {
        if (fist.Tag != "Enemy Melee Attack" || state == PlayerLevelPlatformerState.DIE) return;
        if (fist.GetComponentInParent<EnemyLevelEndless>() is not { } enemy) return;
        var other = fist.GetComponent<Collider>()!;
        if (!other.Enabled) return;
        // One swing may touch him more than once; with its collider off it costs him hit points
        // once.
        other.Enabled = false;
        var damage = enemy.Stat.Damage;
        Brawl.ShowHit(this, hitFx, other, tweens);
        // Must come before the subtraction, because the ratio takes the damage off itself. A hit
        // of 10 at 100 of 100 shows 0.9; the other way round it would show 0.8.
        ui.OnEnemyHit(damage, CharacterStat.GetRemainingHpRatio(damage, stat.HP, stat.FullHP));
        stat.HP -= damage;
        if (stat.HP > 0) return;
        Stand();
        state = PlayerLevelPlatformerState.DIE;
        Lose(ECharacterDieReason.Kill, enemy.SceneObject);
    }

    /// <summary>
    /// Forgets the wish once it is done, or a later call would flip him back.
    /// </summary>
    void TurnIfTold()
    {
        if (isToTurn) Flip();
        isToTurn = false;
    }

    void Stand()
    {
        isMoving = false;
        body.Velocity = default;
    }
}

/// What a blow looks like on both sides of the brawl.
static class Brawl
{
    const float Swelling = 1.02f, TimeToSwell = 0.05f;

    internal static void ShowHit(EngineComponent victim, ParticleSystem fx, Collider blow, List<Tween> tweens)
    {
        // The point of the blow nearest to the victim, so the effect shows on the side that
        // reached him.
        fx.Transform.Position2D = blow.ClosestPoint(victim.Transform.Position2D);
        fx.SceneObject.SetActive(true);
        fx.Play();
        // Only his look swells: the scale of the victim himself says which way he faces, and he may turn meanwhile.
        if (victim.SceneObject.GetComponentInChildren<SkeletalAnimation>() is { } look)
            CommonUtil.ScaleUpDown(look.Transform, tweens, Swelling, TimeToSwell);
    }
}
