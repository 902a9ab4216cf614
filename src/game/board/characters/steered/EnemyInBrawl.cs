/*
 * Runs each enemy through one state: Tick turns him towards the player and chases until near
 * enough, then hands over to Attack, whose timers open and shut the fist and at last free him to
 * move again. Hits come in through OnTriggerEnter, which shows them, pushes him back and lets
 * Suffer take hit points. Nothing leads out of DIE: Tick, new hits and the delayed steps of a blow
 * check for it.
 */
namespace Lavafall;

/// An enemy of the endless brawl: he runs up to the inspector and strikes, until the bat has taken all his hit points.
/// Then he dissolves.
public sealed class EnemyLevelEndless : GameComponent
{
    const float Reach = 2.5f, TimeToStrike = 0.5f, TimeOfStrike = 0.1f, TimeOfFlash = 0.3f;

    [Designer] CharacterRuntimeSetSO characterRuntime;
    [Designer] Renderer meshRenderer;
    /// His fist, while it hits.
    [Designer] Collider attackCollider;
    [Designer] ParticleSystem fxHit;
    /// How fast he runs for each unit of the way, so that he slows down as he comes near.
    [Designer] float velocityMultiplier = 0.6f;
    [Designer] float pushBackForceMultiplier = 4000;
    /// One swing hits him once.
    [Designer] float minDurationReceiveNextForce = 0.3f;
    [Designer] float dissolveDuration = 1;
    [Designer] float health = 100;
    [Designer] float damage = 10;
    [Designer] IntVariable enemyCount;
    [Designer] ScriptableEventNoParam enemyDieEvent;

    static readonly Color flash = new(1, 0.5f, 0.5f);

    readonly List<Tween> tweens = [];
    PlayerLevelPlatformerState state;
    CharacterUI ui;
    RigidBody body;
    CharacterAnimation look;
    Transform? player;
    bool isIgnoringHits;

    /// Whose strength his hits have.
    public static CharacterStat.GetCharacterStatAction? getCharacterStatAction;

    public CharacterStat Stat { get; } = CharacterStat.GetBasicCharacterStat();

    protected override void OnCreated()
    {
        (ui, body, look) = (Need<CharacterUI>(), Need<RigidBody>(), Need<CharacterAnimation>());
        attackCollider.Enabled = false;
        (Stat.FullHP, Stat.HP, Stat.Damage) = (health, health, damage);
        enemyCount.Value++;
    }

    protected override void OnStarted()
    {
        // With several inspectors the last one counts; with none, player stays null and he never
        // moves.
        foreach (var one in characterRuntime.Items)
            if (one is InspectorLevelEndless) player = one.Transform;
    }

    protected override void OnDestroyed()
    {
        enemyCount.Value = Math.Max(enemyCount.Value - 1, 0);
        // Tweens for hits and dissolving are kept in this list so that none outlives him.
        CommonUtil.StopAllTweens(tweens);
    }

    protected override void Tick()
    {
        if (player == null || DangerTime.IsStill || state is PlayerLevelPlatformerState.ATTACK or PlayerLevelPlatformerState.DIE) return;
        var way = player.Position2D - Transform.Position2D;
        // Only the sign flips, so his size stays: with the player at -3 and a scale of 1, it
        // becomes -1.
        if (way.X > 0 != Transform.LocalScale.X > 0) Transform.LocalScale *= new Vector3(-1, 1, 1);
        // Height doesn't count here, and at exactly 2.5 he still runs.
        if (Math.Abs(way.X) < Reach) Attack();
        else Chase(way);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Tag != "Bullet" || isIgnoringHits || state == PlayerLevelPlatformerState.DIE) return;
        isIgnoringHits = true;
        After(minDurationReceiveNextForce, () => isIgnoringHits = false);
        Brawl.ShowHit(this, fxHit, other, tweens);
        CommonUtil.OnHitColorEffect(meshRenderer, tweens, Color.White, flash, TimeOfFlash);
        // Backwards from the way he faces, whichever side the hit came from.
        body.AddForce(new(Transform.LocalScale.X > 0 ? -pushBackForceMultiplier : pushBackForceMultiplier, 0));
        // With no source of strength set he flashes and is pushed, but loses nothing.
        Suffer(getCharacterStatAction?.Invoke().Damage ?? 0);
    }

    void Chase(Vector2 way)
    {
        // Only on the change to walking, or the run would be started anew in each frame.
        if (state != PlayerLevelPlatformerState.Walk)
        {
            state = PlayerLevelPlatformerState.Walk;
            look.PlayRun();
        }
        // At 5 units away he runs at 3, at 2.5 only at 1.5.
        body.Velocity = way * velocityMultiplier;
    }

    void Attack()
    {
        state = PlayerLevelPlatformerState.ATTACK;
        body.Velocity = default;
        look.PlayAttack(() =>
        {
            if (state == PlayerLevelPlatformerState.ATTACK) look.PlayIdle();
        });
        AfterUnlessDead(TimeToStrike, () =>
        {
            attackCollider.Enabled = true;
            // Not bound to his being alive: who dies in mid-blow must still have his fist switched
            // off.
            After(TimeOfStrike, () => attackCollider.Enabled = false);
        });
        // Twice the length of the clip, so a clip of 0.8 seconds keeps him from walking or
        // striking again for 1.6.
        AfterUnlessDead(look.GetAttackAnimationDuration() * 2, () => state = PlayerLevelPlatformerState.Idle);
    }

    void Suffer(float blow)
    {
        // Before the subtraction, since the ratio is worked out from the blow and the hit points
        // he had until now.
        ui.OnEnemyHit(blow, CharacterStat.GetRemainingHpRatio(blow, Stat.HP, Stat.FullHP));
        Stat.HP -= blow;
        if (Stat.HP > 0) return;
        state = PlayerLevelPlatformerState.DIE;
        body.Velocity = default;
        look.PlayDieFromAttack();
        enemyDieEvent.Raise();
        After(look.GetDieFromAttackAnimationDuration(), () =>
            tweens.Add(Tween.Material(meshRenderer.Material, "_DissolveAmount", 1, dissolveDuration)
                .OnComplete(() => SceneObject.SetActive(false))));
    }

    void AfterUnlessDead(float seconds, Action then) => After(seconds, () =>
    {
        if (state != PlayerLevelPlatformerState.DIE) then();
    });
}
