namespace Lavafall;

/// An enemy of the second generation. In each frame he looks both ways, turns to the nearer target, and walks up to hit
/// it or strikes from where he stands. A blow lands after a moment, if the target is still there. He can be hurt in the
/// same way, rejoices when the level is lost, and grows strong by a potion.
public partial class EnemyCharacter2 : Enemy, ITakeDame
{
    /// A blow lands on the side from where it comes.
    const float TowardsHim = 0.25f;

    /// Shown where he hits and, on himself, when he is hit.
    [Designer] SceneObject? fxAttack;
    [Designer] Audio hitSound;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    /// Lets him walk.
    [Designer] ScriptableEventNoParam? enemyCheckAttackEvent;
    [Designer] protected ScriptableEventAudio sfxPlayEvent;
    [Designer] protected EEnemyType type;
    /// Who hits must be able to walk.
    [Designer] protected bool canWalking = true;
    [Designer] float speedMove = 1;
    [Designer] protected float attackRange = 2;
    /// He prepares this long.
    [Designer] float delayTimeAttack;
    [Designer] protected float delayTimeUntilAttackHit = 0.7f;

    /// Who strikes a great blow needs a rest then, or has only one in him.
    [Designer] protected bool isOneTimeAttack;
    [Designer] protected float timeRecoveryNextAttack;

    /// What only passes between them doesn't make him wonder.
    const float SecondsToWonder = 0.5f;

    /// So far beyond his reach he threatens whom he can't get to, again after so long. Who holds a blow back for longer threatens, too.
    const float NearReach = 1.2f, SecondsToThreat = 0.7f, LongestToPrepare = 2;

    /// From his middle to a wall that bombs can break.
    const float RoomBeforeBricks = 1.8f;

    /// And to a comrade who strikes: he isn't pushed into his prey.
    const float RoomBeforeBlow = 1;

    readonly List<RayHit> between = [];
    private protected Breather rest;
    CheckVisionComponent vision;
    FigureFace? face;
    Footing footing;
    Headway headway;
    bool isWalking;
    /// The last whom he has seen, and when.
    IObjectChecker? prey;
    float lastSeen, nextThreat;
    bool isInit;

    public override void Init()
    {
        isInit = true;
        if (isBecomeSupermanFromStart) GetSuperpower();
        else Idle(true);
    }

    public override void SetOutLevel() => EventDispatcher.Dispatch(EventDispatcherName.OnEnemyOutLevel);

    public override bool IsCanAttack(IObjectChecker target) =>
        rest.IsOver && !(type == EEnemyType.HIT && vision.IsBehindBars(target)) && base.IsCanAttack(target);

    /// After the blow that has lost the level, he rejoices like the others.
    public override void IdleAfterAttack()
    {
        if (State == ECharacterState.WIN) CharacterState.PlayWin();
        else base.IdleAfterAttack();
    }

    public virtual void TakeDameFromAttack(ECharacterDieReason typeDie, SceneObject by)
    {
        if (fxAttack != null) Show(fxAttack);
        sfxPlayEvent.Raise(hitSound);
        Lose(typeDie, by);
    }

    bool ITakeDame.IsRight() => IsRight;

    /// In reach he attacks, if he may; out of reach he walks up, if he hits.
    protected virtual void CheckForAttack(IObjectChecker target)
    {
        Face(target);
        if (DistanceTo(target) >= attackRange) WalkAhead();
        else if (delayTimeAttack > 0) PrepareAttack(target);
        else AttackOrIdle(target);
    }

    protected virtual void AttackNormal(IObjectChecker target) => MeleeAttack(target, ECharacterDieReason.Kill);

    protected virtual void AttackPowerUp(IObjectChecker target) =>
        MeleeAttack(target, ECharacterDieReason.PoweredUpMeleeAttack);

    protected void MeleeAttack(IObjectChecker target, ECharacterDieReason dieReason)
    {
        PlayAttack();
        // Whom he lands on feels his weight at once.
        var isOnHead = target is Figure below && Crushing.IsOnHead(this, below);
        AfterUnlessDead(isOnHead ? 0 : delayTimeUntilAttackHit, () =>
        {
            if (!IsTargetInRangeAttack(target)) return;
            PlayFxAttack(Vector3.Lerp(target.CenterPosition, CenterPosition, TowardsHim));
            if (target is PlayerLevelHome explorer) explorer.Lose(dieReason, SceneObject);
            if (target is not ITakeDame hurt) return;
            CharacterState.PlaySoundAttack();
            Hurt(hurt, dieReason);
        });
    }

    /// Only heroes without a weapon.
    protected virtual void Hurt(ITakeDame target, ECharacterDieReason dieReason)
    {
        if (target.TypeAttackCharacter() == ETypeAttackCharacter.Player) StrikeDown(target, dieReason);
    }

    protected void TakeRest() => rest.Begin(isOneTimeAttack, timeRecoveryNextAttack);
    protected void PlayAttack() => CharacterState.PlayAttack(IdleAfterAttack);

    /// Still seen, and near enough.
    protected bool IsTargetInRangeAttack(IObjectChecker target) =>
        (vision.CheckVisionRight() == target || vision.CheckVisionLeft() == target)
            && DistanceTo(target) <= attackRange + FigureAttack.Leeway;

    protected void PlayFxAttack(Vector3 position)
    {
        if (fxAttack == null) return;
        fxAttack.Transform.Position = position;
        Show(fxAttack);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        vision = Need<CheckVisionComponent>();
        Listen(winLevelEvent, GiveUp);
        Listen(loseLevelEvent, Rejoice);
        Listen(enemyCheckAttackEvent, LetWalk);
        fxAttack.Alive()?.SetActive(false);
        footing = new(Parts);
        face = GetComponent<FigureFace>();
        designed = (type, attackRange, delayTimeUntilAttackHit, vision.Distance);
    }

    protected override void Tick()
    {
        if (State == ECharacterState.PREPARE_ATTACK && type == EEnemyType.HIT && delayTimeAttack > LongestToPrepare
            && prey.Alive() is { } waiting) Threaten(waiting);
        if (!isInit || !IsCheckUpdate || IsTeleporting || State is not (ECharacterState.IDLE or ECharacterState.MOVE)
            || type == EEnemyType.NORMAL || type == EEnemyType.HIT && !canWalking || !footing.IsOnGround()) return;
        if (isWalking || State == ECharacterState.MOVE) Walk(0);
        isWalking = false;
        if (vision.CheckNearest() is { } target)
        {
            (prey, lastSeen) = (target, Time.Now);
            CheckForAttack(target);
            return;
        }
        if (State == ECharacterState.MOVE) Idle(true);
        if (prey != null && Time.Now >= lastSeen + SecondsToWonder) Wonder();
    }

    /// Where has he gone? The dead are forgotten.
    void Wonder()
    {
        if (prey.Alive() is { IsCompleted: false } and not Figure { IsDead: true }) face?.Show("question");
        prey = null;
    }

    void LetWalk() => canWalking = true;

    /// The pins disappear after a victory, and nobody may spoil it.
    void GiveUp()
    {
        SetNotCheckUpdate();
        if (State != ECharacterState.ATTACK) Idle(false);
    }

    void Rejoice()
    {
        if (State == ECharacterState.MOVE) Walk(0);
        if (IsScalded) GiveUp();
        else Win();
    }

    void PrepareAttack(IObjectChecker target)
    {
        PrepareAttack();
        AfterUnlessDead(delayTimeAttack, () =>
        {
            if (State != ECharacterState.PREPARE_ATTACK) return;
            Face(target);
            AttackOrIdle(target);
        });
    }

    /// Swings his weapon before somebody on a step, say. Before whom he could reach, that would look like a miss: there he only raises it.
    /// It changes nothing but his looks.
    void Threaten(IObjectChecker target)
    {
        if (Time.Now < nextThreat || DistanceTo(target) > attackRange + NearReach || vision.IsBehindBars(target) || IsBehindComrade(target)) return;
        nextThreat = float.PositiveInfinity;
        if (State == ECharacterState.PREPARE_ATTACK) CharacterState.PlayThreat(GoOn);
        else CharacterState.PlayAttack(GoOn);

        void GoOn()
        {
            nextThreat = Time.Now + SecondsToThreat;
            if (State is ECharacterState.IDLE or ECharacterState.PREPARE_ATTACK) CharacterState.PlayIdle(false);
        }
    }

    /// Below them he may see somebody, but they are drawn before his arms and his weapon.
    bool IsAtBricks() => WallBreak.Find(Center.Position2D, Ahead, RoomBeforeBricks) != null;

    bool IsBehindComrade(IObjectChecker target) => IsBehind(DistanceTo(target), static comrade => !comrade.IsDead);
    bool IsBehindBlow() => IsBehind(RoomBeforeBlow, static comrade => comrade.State == ECharacterState.ATTACK);

    bool IsBehind(float distance, Predicate<Enemy> counts)
    {
        Physics.RaycastAll(Center.Position2D, Ahead, distance, Layers.Mask("Enemy"), between);
        foreach (var hit in between)
            if (hit.Collider.SceneObject.GetComponentInParent<Enemy>() is { } other && other != this && counts(other)) return true;
        return false;
    }

    void AttackOrIdle(IObjectChecker target)
    {
        if (!IsCanAttack(target))
        {
            Idle(true);
            return;
        }
        if (!Begins(ECharacterState.ATTACK)) return;
        if (IsSuperman) AttackPowerUp(target);
        else AttackNormal(target);
    }

    /// Whom something holds presses on, but doesn't run on the spot.
    void WalkAhead()
    {
        if (type != EEnemyType.HIT) return;
        if (IsAtBricks() || IsBehindBlow())
        {
            Idle(false);
            return;
        }
        Walk(Ahead.X * speedMove);
        isWalking = true;
        if (!headway.IsHeld(Transform.Position.X, Time.Now))
        {
            nextThreat = 0;
            Run();
            return;
        }
        Idle(false);
        if (prey is { } target) Threaten(target);
    }

    /// Once more, also when the last time isn't over.
    protected static void Show(SceneObject effect)
    {
        effect.SetActive(false);
        effect.SetActive(true);
    }
}
