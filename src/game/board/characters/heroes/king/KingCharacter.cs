namespace Lavafall;

/// The king: he waits until the pins are out, walks by himself, fights with what he finds, and ends the level at the
/// coins, the chest or the princess, or by dying. The parts beside him see, walk, fight, feel and show; they begin
/// with the level.
public partial class KingCharacter : Figure, ILaserChecker, ITakeDame, IObjectChecker, ISwallow
{
    [Designer] Transform bottom;
    [Designer] Transform holdBottomHand;
    [Designer] Renderer meshRenderer;
    /// He always faces the same way.
    [Designer] bool isNotFlip;
    [Designer] float delayTimeToTurnSuperman;
    /// From his goal to the win.
    [Designer] float winDelay = 2;
    [Designer] float distanceKnockBackBySuperEnemy = 3;
    [Designer] Round round;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    CharacterParts parts;
    KingCharacterState look;
    KingCharacterMovement movement;
    KingCharacterCollision collision;
    KingCharacterAttack? attack;
    ChestPuzzleItem? chestAtHand;

    public KingCharacter() => State = ECharacterState.IDLE;

    public EWinReason WinReason { get; set; }
    public bool CanTeleport => State != ECharacterState.COLLECT;
    public override Transform Center => parts.Center;
    public Transform Bottom => bottom;
    public Transform TransformRightHoldObjectHand => holdBottomHand;

    /// How he died, for those who show the end of the level.
    public ECharacterDieReason LoseType => round.HeroDeath;

    internal bool IsWayFree => movement.IsWayFree;

    /// The level starts.
    public virtual void Init()
    {
        collision.Init(this);
        collision.StartCheck();
        movement.Init(this);
        attack.Alive()?.Init(this);
    }

    public new virtual bool IsRight() => base.IsRight;

    public override void Flip()
    {
        if (!isNotFlip) base.Flip();
    }

    public void SetDirectionMove(bool isMoveRight) => movement.SetDirectionMove(isMoveRight);

    public override void PrepareTeleport(ETypeTeleport type, float time)
    {
        base.PrepareTeleport(type, time);
        if (type == ETypeTeleport.Door) meshRenderer.Enabled = false;
    }

    public override void FinishTeleport(ETypeTeleport type, float time, ETypePortalDirection direction = default)
    {
        base.FinishTeleport(type, time, direction);
        FindSide();
        if (type == ETypeTeleport.Door) meshRenderer.Enabled = true;
        CheckIdleOrMove();
    }

    protected override void OnCreated()
    {
        parts = Need<CharacterParts>();
        look = Need<KingCharacterState>();
        movement = Need<KingCharacterMovement>();
        collision = Need<KingCharacterCollision>();
        attack = GetComponent<KingCharacterAttack>();
        FindSide();
        BaseFluidCollision.playerDieEvent += DieOfDrop;
    }

    protected override void OnEnabled()
    {
        Listen(round.Won, Win);
        Listen(round.Lost, () => Die(ECharacterDieReason.Normal));
        Listen(startLevelEvent, Init);
        playerRuntime.KingCharacter = this;
    }

    protected override void OnDestroyed()
    {
        BaseFluidCollision.playerDieEvent -= DieOfDrop;
        playerRuntime.Forget(this);
    }
}

/// The king of the running level, for those who look for him.
public sealed class PlayerRuntimeSetSO : DataAsset
{
    public KingCharacter? KingCharacter { get; set; }

    /// The middle of the hero on a board without a king, for those who look at him.
    public Transform? Hero { get; set; }

    /// Whoever is remembered here keeps his whole board.
    internal void Forget(KingCharacter king)
    {
        if (ReferenceEquals(KingCharacter, king)) KingCharacter = null;
    }

    internal void Forget(Transform hero)
    {
        if (ReferenceEquals(Hero, hero)) Hero = null;
    }

    /// For pieces that make no sense without a king.
    internal KingCharacter KingOf(EngineComponent piece) => KingCharacter.Alive()
        ?? throw new InvalidOperationException($"{piece.Name} is for the king, and there is none in the level; add one.");
}
