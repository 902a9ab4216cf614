/*
 * Turns signals into flags and lets the physics step act on them. A pin event sets a seeking flag
 * after a short delay, and it counts only once Init's own delay has passed. FixedTick reads the
 * flags, walks him if they allow it, then checks for enemies and shows an alert while he is afraid
 * or waiting. Walk probes the way with rays, flips or halts him, and changes state through the
 * inherited Run and Idle. OnCreated finds the body and OnStarted builds the way, both needed
 * before the first walking step.
 */
namespace Lavafall;

/// The explorer. When the last key pin is out he sets off by himself, turns at obstacles, and wins by his first coin. He
/// stands still while an enemy is near, unless he holds holy water. With superpower he stays where he is, and strikes.
public partial class PlayerLevelHome : Player, IObjectChecker, ITeleport, ILaserChecker, IWalkingHero
{
    const float TimeToSetOff = 0.02f;

    /// That his way is free he shows while he is already on it.
    const float SecondsOfJoy = 2;

    /// What is lower he walks up.
    const float HeightOfWalls = 0.5f;

    /// <summary>
    /// The last three are lengths for SeesHole: how far it looks when no wall is hit, how far apart
    /// its probes stand, and how deep below his feet the floor must be missing. A gap narrower than
    /// 0.4 can lie between two probes.
    /// </summary>
    const float SecondsBetweenSigns = 2.5f, FarthestWall = 20, StepAhead = 0.4f, DepthOfHoles = 0.6f;

    [Designer] Transform coinTransform;
    [Designer] FloatConstant delayTimeBeforeLevelForAntiLag;
    [Designer] IntVariable pinKeyMoveCount;
    [Designer] IntVariable pinMoveFindHolyWaterPulledCount;
    [Designer] ScriptableEventNoParam pinKeyMoveEvent;
    [Designer] ScriptableEventNoParam pinMoveFindHolyWaterPulledEvent;
    /// Whoever fights at his side has died.
    [Designer] ScriptableEventNoParam? mainCharacterAllyDieEvent;
    [Designer] float speedMove = 1.5f;
    /// When he has walked a floor from wall to wall, he stands there until a hole opens in it. He knows the wall where he begins.
    [Designer] bool waitsForAWay;
    [Designer] private protected LayerMask lmObstacleObject;
    [Designer] private protected float offsetCheckObstacle = 0.8f;

    private protected CharacterParts parts;
    private protected RigidBody body;
    CheckVisionComponent? checkVision;
    WayAhead way;
    FigureFace? face;
    bool isMoveFindTarget, isMoveFindWeapon, isPlaying, isAllyDead, isWaiting;
    float knownFloor, nextSign;

    /// He walks in, or has arrived.
    public static event Action? levelTransitionStartedEvent;
    public static event Action? levelTransitionCompletedEvent;

    public virtual SceneObject TeleportObject => SceneObject;

    public override Vector3 PositionCenter() => base.PositionCenter() + (IsSuperman ? new(0, camSuperOffset, 0) : Vector3.Zero);

    public override void Init() => After(delayTimeBeforeLevelForAntiLag.Value, () => isPlaying = true);

    public void Rest()
    {
        if (isBecomeSupermanFromStart && !IsSuperman) BecomeSuperman();
        else Idle();
    }

    public void Leave() => HurryUp();

    public override void PrepareTeleport(ETypeTeleport eType, float time) => BeAway(true);
    public override void FinishTeleport(ETypeTeleport eType, float time, ETypePortalDirection eTypePortalDirection = default) =>
        BeAway(false);

    /// <summary>
    /// As superman he survives the ordinary reasons. The powered-up attacks still kill him, and
    /// after his ally's death so does any reason the base accepts.
    /// </summary>
    protected override bool CanDieOf(ECharacterDieReason typeDie) => base.CanDieOf(typeDie) && (!IsSuperman || isAllyDead
        || typeDie is ECharacterDieReason.PoweredUpMeleeAttack or ECharacterDieReason.PoweredUpPoisonRangedAttack);

    protected override void AfterLose()
    {
        base.AfterLose();
        parts.SetLayer("Die");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        FindBody();
        (checkVision, face) = (GetComponent<CheckVisionComponent>(), GetComponent<FigureFace>());
        Listen(mainCharacterAllyDieEvent, OnAllyDied);
        if (GetComponent<HeroEntry>() is not { } entry) return;
        entry.HasStarted += static () => levelTransitionStartedEvent?.Invoke();
        entry.HasArrived += static () => levelTransitionCompletedEvent?.Invoke();
    }

    protected override void OnStarted() =>
        (way, knownFloor) = (new(this, offsetCheckObstacle, lmObstacleObject), Transform.Position2D.Y);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(pinKeyMoveEvent, OnPinMove);
        Listen(pinMoveFindHolyWaterPulledEvent, OnPinMoveFindWeaponPulled);
    }

    protected override void FixedTick()
    {
        if (IsTeleporting || State is not (ECharacterState.IDLE or ECharacterState.MOVE or ECharacterState.AFRAID
            or ECharacterState.PREPARE_ATTACK)) return;
        if (State is ECharacterState.IDLE or ECharacterState.MOVE && (isMoveFindTarget || isMoveFindWeapon) && !IsSuperman)
            Walk();
        CheckEnemy();
        if (State == ECharacterState.AFRAID || isWaiting) Sign("alert");
    }

    /// Says again and again why he doesn't go on.
    void Sign(string what)
    {
        // Asked at every physics step while he waits or is afraid, so the clock spaces the signs:
        // one shown at 10 s holds the next back until 12.5 s. nextSign begins at 0, so the first
        // comes at once.
        if (Time.Now < nextSign) return;
        nextSign = Time.Now + SecondsBetweenSigns;
        face?.Show(what);
    }

    private protected void FindBody()
    {
        (parts, body) = (Need<CharacterParts>(), Need<RigidBody>());
        parts.Body.actionTriggerEnter += OnTriggerEnterEvent;
        if (parts.Feet is { } feet) feet.actionCollisionEnter2D += contact => Drinks(contact.SceneObject);
        parts.Head.actionTriggerEnter += OnHeadTriggerEnterEvent;
    }

    /// The pin that goes is still counted.
    void OnPinMove()
    {
        if (!isPlaying || pinKeyMoveCount.Value != 1) return;
        GetComponent<Bystander>()?.LookForward(SecondsOfJoy);
        After(TimeToSetOff, () => isMoveFindTarget = true);
    }

    void OnPinMoveFindWeaponPulled()
    {
        if (isPlaying && pinMoveFindHolyWaterPulledCount.Value == 1 && State is not (ECharacterState.LOSE or ECharacterState.PREPARE_ATTACK))
            After(TimeToSetOff, () => isMoveFindWeapon = true);
    }

    void OnAllyDied()
    {
        if (!IsSuperman) return;
        // Set before Lose, as CanDieOf refuses the reason Normal to a superman while this is
        // false.
        isAllyDead = true;
        Lose(ECharacterDieReason.Normal);
    }

    void Walk()
    {
        var shins = parts.Feet!.Transform.Position2D + new Vector2(0, HeightOfWalls);
        if (isWaiting && !SeesHole(shins)) return;
        isWaiting = false;
        if (way.IsBlocked(shins))
        {
            if (way.IsBlockedBehind(shins))
            {
                Walk(0);
                // Only from MOVE, so that the idle picture and sound don't start anew at every
                // step while he is shut in on both sides.
                if (State == ECharacterState.MOVE) Idle();
                return;
            }
            Flip();
            var floor = Transform.Position2D.Y;
            // A height within 0.5 of the last turn counts as the same floor. Falling from 2 to 0.4
            // differs by 1.6, so he walks on and 0.4 is remembered; at the next wall there the
            // difference is 0 and he waits, unless a hole is seen. Flip comes first, so that
            // SeesHole looks along the way back.
            isWaiting = waitsForAWay && MathF.Abs(floor - knownFloor) < HeightOfWalls && !SeesHole(shins);
            knownFloor = floor;
            if (isWaiting)
            {
                Walk(0);
                Idle();
                return;
            }
        }
        Walk(Ahead.X * speedMove);
        Run();
    }

    /// Between him and the next wall.
    bool SeesHole(Vector2 shins)
    {
        var length = Physics.FindObstacle(shins, Ahead, FarthestWall, lmObstacleObject, out var wall) ? wall.Distance : FarthestWall;
        // Each probe starts 0.5 above his feet and reaches down 1.1, so 0.6 below them. With a
        // wall at 1 the probes stand at 0.4 and 0.8; with a wall at 0.4 or nearer there are none,
        // and the answer is no.
        for (var x = StepAhead; x < length; x += StepAhead)
            if (!Physics.Raycast(shins + Ahead * x, -Vector2.UnitY, HeightOfWalls + DepthOfHoles, lmObstacleObject, out _)) return true;
        return false;
    }

    /// <summary>
    /// FixedTick no longer calls Walk after this, but neither his speed nor his state is changed
    /// here.
    /// </summary>
    public void StopSeeking() => isMoveFindTarget = isMoveFindWeapon = false;

    /// <summary>
    /// Hides his picture and his pet but leaves himself active; FixedTick returns early while
    /// IsTeleporting is set.
    /// </summary>
    void BeAway(bool isAway)
    {
        IsTeleporting = isAway;
        MeshRenderer.Enabled = !isAway;
        PetCharacter?.SceneObject.SetActive(!isAway);
    }
}
