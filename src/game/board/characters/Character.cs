namespace Lavafall;

/// Somebody on the board who walks, fights and dies: every enemy, the princesses, the police, the puppies. He begins
/// with the level. What he shows is the business of his CharacterState, whom he attacks that of his kind. What kills
/// him by touch stands in CharacterTouches.
public partial class Character : GameComponent, IBomber, ILaserChecker
{
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] protected ETypeAttackCharacter typeAttackCharacter = ETypeAttackCharacter.Enemy;

    /// A bomb has caught somebody.
    public static event Action? characterHitEvent;

    public CharacterState CharacterState { get; private set; }
    public CharacterParts Parts { get; private set; }
    public ECharacterState State { get; set; }
    public bool IsRight { get; set; } = true;
    public Transform Center => Parts.Center;
    public virtual SceneObject GameObj => Center.SceneObject;

    /// Nothing kills him while he has superpower.
    public bool IsSuperman { get; protected set; }

    /// He looks for somebody to attack.
    public bool IsCheckUpdate { get; set; } = true;
    public bool IsTeleporting { get; set; }

    /// The level starts.
    public virtual void Init() => Idle(true);

    public virtual ETypeAttackCharacter TypeAttackCharacter() => typeAttackCharacter;

    /// Only those of a lower rank, and things that can't be hurt.
    public virtual bool IsCanAttack(IObjectChecker target) =>
        target is not ITakeDame other || other.TypeAttackCharacter() < typeAttackCharacter;

    public virtual void SetNotCheckUpdate() => IsCheckUpdate = false;
    public void SetCheckUpdateAgain() => IsCheckUpdate = true;

    /// He no longer takes part in the fight.
    public virtual void SetOutLevel() { }
    public virtual void HandleOnReceivePowerUpPotion() { }

    public virtual void Explode()
    {
        characterHitEvent?.Invoke();
        Lose(ECharacterDieReason.Bomb);
    }

    void IBomber.Explode(SceneObject bomb)
    {
        killer = bomb;
        Explode();
        killer = null;
    }

    public virtual void Vibrate(Vector3 center, float force) { }
    public virtual void MeetLaser() => Lose(ECharacterDieReason.Laser);

    public virtual void Flip()
    {
        IsRight = !IsRight;
        Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    public Vector3 PositionCenter() => Center.Position;
    public bool CheckRight(Vector2 target) => target.X >= Transform.Position.X;

    /// Turns to the object.
    public void CheckFlipWhenCollision(SceneObject obj)
    {
        if (CheckRight(obj.Transform.Position2D) != IsRight) Flip();
    }

    public void PrepareTeleport(ETypeTeleport eType, float time) => IsTeleporting = true;
    public void FinishTeleport(ETypeTeleport eType, float time) => IsTeleporting = false;

    protected override void OnCreated()
    {
        FindParts();
        Parts.Body.actionTriggerEnter += OnCollisionBodyEvent;
        Parts.Head.actionTriggerEnter += OnCollisionHeadEvent;
        if (Parts.Feet is { } feet) feet.actionCollisionEnter2D += OnCollisionGroundEvent;
        Listen(startLevelEvent, Init);
    }

    /// What every character needs, also one that lives by other rules.
    private protected void FindParts()
    {
        (CharacterState, Parts) = (Need<CharacterState>(), Need<CharacterParts>());
        IsRight = Transform.LocalScale.X > 0;
    }
}

/// The characters on the board that others look for.
public sealed class CharacterRuntimeSetSO : RuntimeSetSO<Character>;
