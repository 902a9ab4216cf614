namespace Lavafall;

/// Finds the targets of an enemy of the first generation: it looks both ways, turns him to the nearer one, walks him up
/// if he hits, and lets him attack after a moment.
public class CharacterAttack : GameComponent
{
    /// He waits until this has been raised.
    [Designer] ScriptableEventNoParam? enemyCheckAttackEvent;
    /// He prepares this long.
    [Designer] float delayAttackHit;
    /// From the start of a blow until it lands.
    [Designer] float delayTimeUntilAttackHit = 0.7f;
    [Designer] float attackRange = 2;
    [Designer] EEnemyType type;
    [Designer] float speedMove = 1;

    const float StepBack = 0.5f;

    CheckVisionComponent vision;
    Character? character;
    Tween preparation;
    bool mayAttack;

    public bool IsPreparing => preparation.IsAlive;

    public void Init(Character character) => this.character = character;
    public void SetCheckAttackEnemy() => mayAttack = true;

    /// A blow of his own, for characters that bring none. It misses who has gone away meanwhile.
    public void Attack(IObjectChecker target) =>
        After(delayTimeUntilAttackHit, () =>
        {
            if (!target.IsMissing() && IsTargetInRangeAttack(target) && target is ITakeDame hurt)
                hurt.TakeDameFromAttack(ECharacterDieReason.Kill);
        });

    /// It still reaches who has stepped back a little.
    public bool IsTargetInRangeAttack(IObjectChecker target) =>
        Math.Abs(target.Position.X - Transform.Position.X) <= attackRange + StepBack;

    protected override void OnCreated()
    {
        vision = Need<CheckVisionComponent>();
        if (enemyCheckAttackEvent == null) mayAttack = true;
        else Listen(enemyCheckAttackEvent, SetCheckAttackEnemy);
    }

    protected override void Tick()
    {
        if (!mayAttack || character is not { IsTeleporting: false, State: ECharacterState.MOVE or ECharacterState.IDLE }) return;
        if (vision.CheckNearest() is { } target) CheckForAttack(target);
    }

    protected virtual void CheckForAttack(IObjectChecker target)
    {
        var distance = target.Position.X - Transform.Position.X;
        if (distance > 0 != character!.IsRight) character.Flip();
        if (Math.Abs(distance) >= attackRange)
        {
            if (type != EEnemyType.HIT) return;
            Transform.Position += Transform.Right * (Math.Sign(distance) * speedMove * Time.Delta);
            character.Run();
        }
        else if (delayAttackHit > 0) Prepare(target);
        else AttackOrWait(target);
    }

    protected virtual bool IsCanAttack(IObjectChecker target) => character!.IsCanAttack(target);

    void Prepare(IObjectChecker target)
    {
        character!.PrepareAttack();
        preparation = Tween.Delay(delayAttackHit, () => AttackOrWait(target), this);
    }

    void AttackOrWait(IObjectChecker target)
    {
        if (character!.State == ECharacterState.LOSE) return;
        if (IsCanAttack(target)) character.Attack(target.CheckedObject);
        else character.PrepareAttack();
    }
}
