namespace Lavafall;

/// The king: he waits until the pins are out, walks by himself, fights with what he finds, and ends the level at the
/// coins, the chest or the princess, or by dying. The parts beside him see, walk, fight, feel and show; they begin
/// with the level.
public partial class KingCharacter : GameComponent, IBomber, ILaserChecker, ITakeDame, IObjectChecker, ISwallow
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
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] IntVariable levelLoseTypeVariable;

    CharacterParts parts;
    KingCharacterState look;
    KingCharacterMovement movement;
    KingCharacterCollision collision;
    KingCharacterCheckVision? checkVision;
    KingCharacterAttack? attack;
    ETypeAttackCharacter rank = ETypeAttackCharacter.Player;
    bool isRight = true;

    public ECharacterState State { get; set; } = ECharacterState.IDLE;
    public EWinReason WinReason { get; set; }
    public bool IsTeleporting { get; set; }

    /// Nothing kills him any more.
    public bool IsSuperman { get; private set; }
    public bool CanTeleport => State != ECharacterState.COLLECT;
    public Transform Center => parts.Center;
    public Transform Bottom => bottom;
    public Transform TransformRightHoldObjectHand => holdBottomHand;

    /// How he died, for those who show the end of the level.
    public ECharacterDieReason LoseType => (ECharacterDieReason)levelLoseTypeVariable.Value;

    public virtual SceneObject GameObj => SceneObject;
    public virtual SceneObject CheckedObject => SceneObject;
    public virtual Vector3 Position => Transform.Position;
    public virtual Vector3 CenterPosition => Center.Position;
    public virtual bool IsCompleted { get; set; }
    public virtual Vector3 PositionCenter() => Center.Position;
    public virtual ETypeAttackCharacter TypeAttackCharacter() => rank;

    internal bool IsWayFree => movement.IsWayFree;
    internal bool IsOver => State is ECharacterState.WIN or ECharacterState.LOSE;

    /// The level starts.
    public virtual void Init()
    {
        levelLoseTypeVariable.Value = 0;
        collision.Init(this);
        collision.StartCheck();
        movement.Init(this);
        attack.Alive()?.Init(this);
        checkVision.Alive()?.Init(this);
    }

    public virtual bool IsRight() => isRight;

    public virtual void Flip()
    {
        if (isNotFlip) return;
        var scale = Transform.LocalScale;
        Transform.LocalScale = new(-scale.X, scale.Y, 1);
        isRight = !isRight;
    }

    public bool CheckRight(float x, float y) => x >= Transform.Position.X;

    /// Turns to the object.
    public void CheckFlipWhenCollision(SceneObject obj)
    {
        if (CheckRight(obj.Transform.Position.X, obj.Transform.Position.Y) != isRight) Flip();
    }

    public void SetDirectionMove(bool isMoveRight) => movement.SetDirectionMove(isMoveRight);

    public void PrepareTeleport(ETypeTeleport type, float time)
    {
        IsTeleporting = true;
        if (type == ETypeTeleport.Door) meshRenderer.Enabled = false;
    }

    public void FinishTeleport(ETypeTeleport type, float time, ETypePortalDirection direction)
    {
        IsTeleporting = false;
        isRight = Transform.LocalScale.X > 0;
        if (type == ETypeTeleport.Door) meshRenderer.Enabled = true;
        CheckIdleOrMove();
    }

    protected override void OnCreated()
    {
        parts = Need<CharacterParts>();
        look = Need<KingCharacterState>();
        movement = Need<KingCharacterMovement>();
        collision = Need<KingCharacterCollision>();
        checkVision = GetComponent<KingCharacterCheckVision>();
        attack = GetComponent<KingCharacterAttack>();
        isRight = Transform.LocalScale.X > 0;
        BaseFluidCollision.playerDieEvent += Lose;
    }

    protected override void OnEnabled()
    {
        Listen(winLevelEvent, Win);
        Listen(loseLevelEvent, () => Die(ECharacterDieReason.Normal));
        Listen(startLevelEvent, Init);
        playerRuntime.KingCharacter = this;
    }

    protected override void OnDestroyed()
    {
        BaseFluidCollision.playerDieEvent -= Lose;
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
