/*
 * Turns joystick events and the findings of PlayerVisionLevelPlatformer into walking, crawling,
 * falling and sword blows. Move and Stop set the velocity and, with Crawl, StandUp and Fall,
 * choose the animation from state and isMoving. Attack locks walking through state, lets Strike
 * look for an enemy after a delay, and frees him after the animation and a short rest. FixedTick
 * watches his height, and Move reads its result as a bonus in speed uphill. The events are static,
 * so OnDestroyed has to undo each subscription of OnCreated.
 */
namespace Lavafall;

/// The explorer whom the player steers through a course: he walks, climbs, crawls through low passages, falls off ledges,
/// and strikes with a sword, whose wind flies on a little. What he touches means the same to him as on a board of pins.
public sealed class PlayerLevelPlatformer : PlayerLevelHome
{
    const float UphillSpeed = 1.5f, TimeUphill = 1, TimeToRecover = 0.2f;
    const float HeightOfBlow = 2, SpeedOfBlow = 16;

    /// A lower step or a slope is no wall.
    const float HeightOfStep = 0.9f, SteepEnough = 0.8f;

    [Designer] BoolVariable isInLevelPlatformer;
    [Designer] ScriptableEventNoParam stopCameraFollowLevelPlatformerEvent;
    [Designer] ScriptableEventNoParam startPlatformerLevelEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] float speedMultiplier = 3;
    /// Who rises faster than its y climbs a slope.
    [Designer] Vector2 thresholdDetectionUpSlope = new(0, 0.3f);
    /// How far he strikes. More than the screen shows before him would kill unseen.
    [Designer] float attackReach = 5;
    /// From the button to the blow.
    [Designer] float timeToStrike = 0.7f;
    [Designer] LayerMask enemyLayer;
    /// The wind of his blade.
    [Designer] SceneObject? slash;

    /// <summary>
    /// Used again for each blow; Strike reads it right after its own cast.
    /// </summary>
    readonly List<RayHit> hits = [];
    MainCharacterLevelPlatformerAnimation look;
    PlayerLevelPlatformerState state;
    bool isMoving;
    /// He was told so during a blow, and does it afterwards.
    bool isToStrike;
    /// <summary>
    /// Until this time he walks at uphill speed. FixedTick sets it and Move reads it.
    /// </summary>
    float uphillUntil, lastHeight;

    public override void Init() { }

    public override void Win()
    {
        base.Win();
        stopCameraFollowLevelPlatformerEvent.Raise();
    }

    public void Move(EFourDirection direction, float mousePositionY, float strength)
    {
        if (IsOver || State == ECharacterState.COLLECT || state == PlayerLevelPlatformerState.ATTACK || IsTeleporting) return;
        var isRight = direction == EFourDirection.Right;
        // He turns before the check for a wall, which looks ahead, so he can always turn away from
        // a wall at which he stands.
        Face(isRight);
        if (IsWallAhead())
        {
            Stop();
            return;
        }
        var speed = speedMultiplier * (Time.Now < uphillUntil ? UphillSpeed : 1);
        // Falling goes on, but upward speed is cut: -5 stays -5, while 2 becomes 0. So a bump does
        // not throw him into the air.
        body.Velocity = new(isRight ? speed : -speed, Math.Min(body.Velocity.Y, 0));
        if (isMoving) return;
        isMoving = true;
        // In any other state, such as Fall, he moves but keeps the animation he has.
        if (state == PlayerLevelPlatformerState.CrawlIdle) Change(PlayerLevelPlatformerState.Crawl, look.PlayCrawl);
        else if (state == PlayerLevelPlatformerState.Idle) Change(PlayerLevelPlatformerState.Walk, look.PlayRun);
    }

    public void Stop()
    {
        // Once he has lost, his velocity is left alone. The later check of IsOver still halts him,
        // but leaves the last animation in place.
        if (State == ECharacterState.LOSE || state == PlayerLevelPlatformerState.ATTACK || !isMoving) return;
        isMoving = false;
        body.Velocity = new(0, Math.Min(body.Velocity.Y, 0));
        if (IsOver) return;
        if (state == PlayerLevelPlatformerState.Crawl) Change(PlayerLevelPlatformerState.CrawlIdle, look.PlayIdleCrawl);
        else if (state == PlayerLevelPlatformerState.Walk) Change(PlayerLevelPlatformerState.Idle, look.PlayIdle);
    }

    public void Crawl()
    {
        if (IsOver || state == PlayerLevelPlatformerState.Crawl) return;
        if (isMoving) Change(PlayerLevelPlatformerState.Crawl, look.PlayCrawl);
        else Change(PlayerLevelPlatformerState.CrawlIdle, look.PlayIdleCrawl);
    }

    public void StandUp()
    {
        if (IsOver) return;
        if (state is PlayerLevelPlatformerState.Fall or PlayerLevelPlatformerState.CrawlIdle)
        {
            // Move picks an animation only when he starts to move. Without this, a hero who lands
            // with the joystick held would glide on in the idle pose.
            isMoving = false;
            Change(PlayerLevelPlatformerState.Idle, look.PlayIdle);
        }
        else if (state == PlayerLevelPlatformerState.Crawl) Change(PlayerLevelPlatformerState.Walk, look.PlayRun);
    }

    public void Fall()
    {
        if (!IsOver && state != PlayerLevelPlatformerState.Fall) Change(PlayerLevelPlatformerState.Fall, look.PlayFall);
    }

    public void Attack()
    {
        // Remembers a press during a blow, for the end of that blow. The swing that follows sets
        // it back to false.
        isToStrike = state == PlayerLevelPlatformerState.ATTACK;
        if (IsOver || isToStrike) return;
        state = PlayerLevelPlatformerState.ATTACK;
        isMoving = false;
        // Only the way ahead stops; a blow in the air does not hold up his fall.
        body.Velocity = new(0, body.Velocity.Y);
        look.PlayRangedAttackSuperman(null);
        // Counted apart from the length of the animation, so a new animation may need a new
        // timeToStrike.
        Later(timeToStrike, Strike);
        Later(look.GetSupermanRangedAttackAnimationDuration(), () =>
        {
            // A level that ended during the blow has its own animation, which idling must not
            // replace.
            if (!IsOver) look.PlayIdle();
            Later(TimeToRecover, () =>
            {
                // Set only after the rest, which keeps Move out until then, and before Attack,
                // which refuses to start in state ATTACK.
                state = PlayerLevelPlatformerState.Idle;
                if (isToStrike) Attack();
            });
        });
    }

    protected override void OnCreated()
    {
        FindLooks();
        FindBody();
        // FindLooks must have run. Any other kind of animation controller fails here with an
        // exception.
        look = (MainCharacterLevelPlatformerAnimation)AnimationController;
        // Otherwise the first fixed step would compare his height with 0 and could take his
        // starting place for a climb.
        lastHeight = Transform.Position.Y;
        PlayerMovementController.controlPlayerEvent += Move;
        PlayerMovementController.stopPlayerMovementEvent += Stop;
        PlayerMovementController.playerAttackEvent += Attack;
        PlayerVisionLevelPlatformer.playerCrouchEvent += Crawl;
        PlayerVisionLevelPlatformer.playerStandUpEvent += StandUp;
        PlayerVisionLevelPlatformer.playerFallEvent += Fall;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Done here and not in OnDisabled, so he stays registered while he is merely disabled.
        playerRuntime.Forget(Center);
        PlayerMovementController.controlPlayerEvent -= Move;
        PlayerMovementController.stopPlayerMovementEvent -= Stop;
        PlayerMovementController.playerAttackEvent -= Attack;
        PlayerVisionLevelPlatformer.playerCrouchEvent -= Crawl;
        PlayerVisionLevelPlatformer.playerStandUpEvent -= StandUp;
        PlayerVisionLevelPlatformer.playerFallEvent -= Fall;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        playerRuntime.Hero = Center;
        isInLevelPlatformer.Value = true;
        startPlatformerLevelEvent.Raise();
    }

    protected override void OnDisabled() => isInLevelPlatformer.Value = false;

    /// He never gets bored while he is steered.
    protected override void Tick() { }

    protected override void FixedTick()
    {
        var height = Transform.Position.Y;
        // The threshold is in units per second: at 0.3 and a step of 0.02 s, a rise of more than
        // 0.006 counts. Each such step renews the bonus, which so outlasts the slope by a second.
        if (height - lastHeight > thresholdDetectionUpSlope.Y * Time.Delta) uphillUntil = Time.Now + TimeUphill;
        lastHeight = height;
    }

    void Change(PlayerLevelPlatformerState to, Action show)
    {
        // State and animation change together, so that the next choice can rely on state alone.
        state = to;
        show();
    }

    /// <summary>
    /// The ray starts 0.9 above his position and passes over lower steps. An upright wall has a
    /// normal with X of 1, a slope of 45 degrees about 0.71, so slopes up to some 53 degrees let
    /// him walk on.
    /// </summary>
    bool IsWallAhead() => Physics.Raycast(Transform.Position2D + new Vector2(0, HeightOfStep), Ahead, offsetCheckObstacle,
        lmObstacleObject, out var wall) && MathF.Abs(wall.Normal.X) > SteepEnough;

    /// The first enemy ahead, or the air.
    void Strike()
    {
        if (IsOver) return;
        var hand = shootStartPoint.Position2D;
        // A thin box, 2 high, is swept ahead, so enemies somewhat above or below his hand are
        // found, too.
        var hasHit = Physics.BoxcastAll(hand, new(0.1f, HeightOfBlow), 0, Ahead, attackReach, enemyLayer, hits) > 0;
        var place = hand + Ahead * attackReach;
        // Aims at the middle of the enemy if he has CharacterParts, else at the point that the box
        // touched.
        if (hasHit) place = hits[0].SceneObject.GetComponentInParent<CharacterParts>()?.Center.Position2D ?? hits[0].Point;
        // The wind carries the blow: without one the method ends here and nobody is struck.
        if (slash.Alive()?.Copy(Transform.Parent) is not { } wind) return;
        wind.Transform.Position2D = hand;
        wind.Transform.LocalScale = new(IsRight ? 1 : -1, 1, 1);
        // The time follows from the distance: the full reach of 5 at speed 16 takes about 0.31 s.
        // The target is fixed now and does not follow an enemy who walks on.
        Tween.Position(wind.Transform, place.ToVector3(), (Vector2.Distance(hand, place) / SpeedOfBlow, Ease.Linear)).OnComplete(() =>
        {
            // The enemy is struck when the wind arrives, not when he was found. A miss only
            // removes the wind.
            if (hasHit) supermanPowerBall.Alive()?.Strike(place.ToVector3(), Transform.Parent);
            wind.Destroy();
        });
    }
}
