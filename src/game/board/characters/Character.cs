namespace Lavafall;

/// Somebody on the board who walks, fights and dies: every enemy, the princesses, the police, the puppies. He begins
/// with the level. What he shows is the business of his CharacterState, whom he attacks that of his kind. What kills
/// him by touch stands in Rules.
public class Character : Figure, ILaserChecker
{
    [Designer] ScriptableEventNoParam startLevelEvent;

    /// A bomb has caught somebody.
    public static event Action? characterHitEvent;

    public Character() => typeAttackCharacter = ETypeAttackCharacter.Enemy;

    public CharacterState CharacterState { get; private set; }
    public CharacterParts Parts { get; private set; }
    public override Transform Center => Parts.Center;
    public override SceneObject GameObj => Center.SceneObject;

    /// He looks for somebody to attack.
    public bool IsCheckUpdate { get; set; } = true;

    /// The level starts.
    public virtual void Init() => Idle(true);

    public virtual void SetNotCheckUpdate() => IsCheckUpdate = false;
    public void SetCheckUpdateAgain() => IsCheckUpdate = true;

    /// He no longer takes part in the fight.
    public virtual void SetOutLevel() { }

    public void Idle(bool isPlaySoundIdle)
    {
        if (Begins(ECharacterState.IDLE)) CharacterState.PlayIdle(isPlaySoundIdle);
    }

    public void Run()
    {
        if (!IsOver && Begins(ECharacterState.MOVE)) CharacterState.PlayMove();
    }

    public void PrepareAttack()
    {
        if (Begins(ECharacterState.PREPARE_ATTACK)) CharacterState.PlayIdle(false);
    }

    public virtual void Attack(SceneObject target) => AttackGate();

    /// Only shows the blow. Whoever sends him strikes the gate.
    public void AttackGate()
    {
        if (Begins(ECharacterState.ATTACK)) CharacterState.PlayAttack(IdleAfterAttack);
    }

    public virtual void IdleAfterAttack() => Idle(false);

    public void Win()
    {
        if (IsOver) return;
        if (State != ECharacterState.ATTACK) CharacterState.PlayWin();
        State = ECharacterState.WIN;
    }

    /// The rope that held him is cut.
    public void Falldown() => CharacterState.PlayFalldown();

    public override void Explode(SceneObject bomb)
    {
        characterHitEvent?.Invoke();
        base.Explode(bomb);
    }

    /// Somebody with a life of several hits says here whether this one was the last.
    public virtual bool CheckHPLose(ECharacterDieReason typeDie) => true;

    public void SetLayerCollisionToDie() => Parts.LeaveTheLiving();

    protected override bool StaysWinner => true;
    protected override bool CanDieOf(ECharacterDieReason typeDie) => base.CanDieOf(typeDie) && CheckHPLose(typeDie);
    protected override void StopSteps() => CharacterState.StopAudioMove();
    protected override void ShowDeath(ECharacterDieReason typeDie) => CharacterState.PlayDeath(typeDie);
    protected override void AfterLose() => SetLayerCollisionToDie();

    protected override void Drink(PowerUpItem potion)
    {
        HandleOnReceivePowerUpPotion();
        potion.OnEnemyGetPowerItem(this);
    }

    protected virtual void OnCollisionBodyEvent(SceneObject obj)
    {
        if (!Drinks(obj)) Rules.Of(Kind.Body).Follow(this, obj);
    }

    protected virtual void OnCollisionHeadEvent(SceneObject obj)
    {
        if (!Drinks(obj)) Rules.Of(Kind.Head).Follow(this, obj);
    }

    protected virtual void OnCollisionGroundEvent(Contact contact)
    {
        if (!Drinks(contact.SceneObject)) Rules.Of(Kind.Feet).Follow(this, contact.SceneObject);
    }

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
        FindSide();
    }
}

/// The characters on the board that others look for.
public sealed class CharacterRuntimeSetSO : RuntimeSetSO<Character>;
