/*
 * Moves a policeman over the board by physics ticks and events, and plays his weapon animations.
 * The count of weapon pins is read a moment after creation; each pull lowers it, and at zero the
 * flag is set that lets FixedTick walk him. FixedTick also looks ahead at intervals and keeps the
 * hit in obstacle, which Walk uses to turn and CheckEnemy to tell whether a wall hides the enemy.
 * Before he can aim, SetPistolAttackRange has to come first and SetCheckObstacleRange second,
 * since the latter copies the range.
 */
namespace Lavafall;

/// The policeman of a board of pins. When the last weapon pin is out he walks his beat, and turns at whatever is in his
/// way.
public partial class Police2 : BoardHero
{
    const float TimeToCount = 0.5f, TimeBetweenLooks = 0.16f;

    [Designer] IntVariable pinMoveFindWeaponPulledCount;
    [Designer] ScriptableEventNoParam pinMoveFindWeaponPulledEvent;
    [Designer] protected IntVariable enemyCount;
    /// How far from the king he stops after a win.
    [Designer] float thresholdToMoveAfterWin = 1.5f;
    /// Seconds for each unit of that way.
    [Designer] float moveAfterWinDurationMultiplier = 0.6f;
    [Designer] LayerMask obstacleLayer;
    [Designer] LayerMask enemyLayer;
    [Designer] protected GunBullet? bulletTemplate;
    [Designer] protected Transform shotLocator;
    [Designer] float offsetCheckObstacle = 0.8f;
    [Designer] float speedMove = 1.5f;
    [Designer] float pistolRange = 6;

    protected readonly List<Tween> tweens = [];
    private protected PoliceAnimation policeAnimation;
    private protected RigidBody body;
    /// <summary>
    /// The last hit ahead, or null when the way was free. It can be up to TimeBetweenLooks old.
    /// </summary>
    RayHit? obstacle;
    /// <summary>
    /// isMoveRight is the direction of his beat, kept apart from where he faces: Walk turns him to
    /// it on each step, so a Flip made elsewhere doesn't change the beat.
    /// </summary>
    bool isMoveRight, isMoveFindTarget;
    int pinMove;
    /// <summary>
    /// attackRange is 0 until a weapon sets it. currentOffsetCheckObstacle begins with the short
    /// distance for walking.
    /// </summary>
    float attackRange, currentOffsetCheckObstacle, nextLook;

    public void SetPistolAttackRange() => attackRange = pistolRange;

    /// What he last saw in his way was nearer than he looks now: he looks again before he shoots.
    public void SetCheckObstacleRange() => (currentOffsetCheckObstacle, nextLook) = (attackRange, 0);

    /// In front of him. Somebody behind him makes him turn, and counts the next time.
    public bool CheckEnemy(out Vector3 enemyPosition)
    {
        enemyPosition = default;
        if (State == ECharacterState.LOSE) return false;
        if (Look(Ahead, attackRange, enemyLayer) is { } enemy)
        {
            // Both distances are measured from the same point, so a wall at 2 hides an enemy at 3,
            // but not one at 1.
            if (obstacle is { } wall && wall.Distance < enemy.Distance) return false;
            enemyPosition = enemy.Collider.SceneObject.Transform.Position;
            return true;
        }
        if (Look(-Ahead, attackRange, enemyLayer) != null) Flip();
        return false;
    }

    /// To the king, to rejoice with him.
    public void MoveAfterWinLevel()
    {
        // The place to stop lies to the king's left. With the king at 5 and a threshold of 1.5 it
        // is 3.5; from 6.5 he has 3 to go, which takes 1.8 seconds at 0.6 each. At 3.5 or further
        // left he rejoices where he is.
        var x = playerRuntime.KingOf(this).Transform.Position.X - thresholdToMoveAfterWin;
        var distance = Transform.Position.X - x;
        if (distance <= 0)
        {
            Win();
            return;
        }
        if (IsRight) Flip();
        CharacterState.PlayMove();
        Go(x, moveAfterWinDurationMultiplier * distance).OnComplete(() =>
        {
            CharacterState.StopAudioMove();
            // He came walking to the left, so this turns him to the king.
            Flip();
            Win();
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        FindBody();
        currentOffsetCheckObstacle = offsetCheckObstacle;
        // A pull before this moment only takes pinMove below zero, which sets nobody off, and the
        // value read here then replaces it.
        After(TimeToCount, () => pinMove = pinMoveFindWeaponPulledCount.Value);
        Listen(pinMoveFindWeaponPulledEvent, OnPinMovePulled);
    }

    private protected void FindBody()
    {
        (policeAnimation, body) = (Need<PoliceAnimation>(), Need<RigidBody>());
        Parts.Body.actionTriggerEnter += OnTriggerEnterEvent;
    }

    /// By now a mirrored level has turned him round.
    protected override void OnStarted() => isMoveRight = IsRight;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CommonUtil.StopAllTweens(tweens);
    }

    protected override void FixedTick()
    {
        if (State == ECharacterState.LOSE) return;
        if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + TimeBetweenLooks;
            obstacle = Look(Ahead, currentOffsetCheckObstacle, obstacleLayer);
        }
        if (isMoveFindTarget && State is ECharacterState.MOVE or ECharacterState.IDLE) Walk();
    }

    /// A bullet does nothing to who shoots himself.
    protected virtual void OnTriggerEnterEvent(SceneObject obj)
    {
        if (obj.Tag == "Enemy Bullet" && State is not (ECharacterState.ATTACK or ECharacterState.LOSE))
            CommonUtil.HandleOnBulletHit(obj, Center, () => Lose(ECharacterDieReason.Kill, obj));
    }

    /// A shot he finishes first.
    protected override void OnWinEvent()
    {
        // The wait is the whole length of the animation, counted from the win.
        if (State == ECharacterState.ATTACK) After(policeAnimation.CurrentAnimationDuration(), Win);
        else Win();
    }

    /// <summary>
    /// Only clears the flag: his speed stays as it is, and a last pin pulled later sets it again.
    /// </summary>
    public override void StopSeeking() => isMoveFindTarget = false;

    void OnPinMovePulled()
    {
        // With 2 pins counted, the first pull leaves 1 and the second 0, and only then does he set
        // out.
        if (--pinMove == 0 && State is not (ECharacterState.LOSE or ECharacterState.ATTACK)) isMoveFindTarget = true;
    }

    /// <summary>
    /// The ray runs 0.3 above his feet. Null means that nothing was hit within the distance.
    /// </summary>
    RayHit? Look(Vector2 way, float distance, LayerMask layers) =>
        Physics.Raycast(Parts.Feet!.Transform.Position2D + new Vector2(0, 0.3f), way, distance, layers, out var hit) ? hit : null;

    void Walk()
    {
        // A hit on the other side is left from before a turn and doesn't count.
        if (obstacle is { } wall && CheckRight(wall.Point.X) == isMoveRight)
        {
            // Blocked on both sides, he stands still instead of turning on every tick, and tries
            // again on the next one.
            if (Look(-Ahead, currentOffsetCheckObstacle, obstacleLayer) != null)
            {
                Walk(0);
                if (State == ECharacterState.MOVE) Idle(false);
                return;
            }
            isMoveRight = !isMoveRight;
            // The wall is behind him now; forget it until the next look.
            obstacle = null;
        }
        Face(isMoveRight);
        Walk(Ahead.X * speedMove);
        Run();
    }
}

/// What the policeman shows with his weapons.
public sealed class PoliceAnimation : CharacterAnimation
{
    [Designer] string animIdleBaseballBat = "";
    [Designer] string animIdlePistol = "";
    [Designer] string animAttackBaseballBat = "";
    [Designer] string animAttackPistol = "";

    public void PlayAnimIdleBaseballBat() => PlayAtSpeed(animIdleBaseballBat, true, 1);
    public void PlayAnimIdlePistol() => PlayAtSpeed(animIdlePistol, true, 1);
    public void PlayAnimAttackBaseballBat(float animationSpeed) => PlayAtSpeed(animAttackBaseballBat, false, animationSpeed);
    public void PlayAnimAttackPistol(float animationSpeed) => PlayAtSpeed(animAttackPistol, false, animationSpeed);

    /// Seconds.
    public float CurrentAnimationDuration() => GetAnimationDuration(skeleton.AnimationName);
    public float GetAnimAttackPistolDuration() => GetAnimationDuration(animAttackPistol);
    public float GetAnimAttackBaseballDuration() => GetAnimationDuration(animAttackBaseballBat);

    void PlayAtSpeed(string name, bool loop, float speed)
    {
        if (IsSettled) return;
        PlayAnim(name, loop);
        // Has to follow PlayAnim, because the speed belongs to the entry now playing on track 0.
        skeleton.AnimationState!.Current(0)!.TimeScale = speed;
    }
}
