namespace Lavafall;

/// Finds the targets of an enemy of the first generation: it looks both ways, turns him to the nearer one, walks him up
/// if he hits, and lets him attack after a moment.
public class CharacterAttack : FigureAttack
{
    /// He waits until this has been raised.
    [Designer] ScriptableEventNoParam? enemyCheckAttackEvent;
    [Designer] EEnemyType type;
    [Designer] float speedMove = 1;

    Character? character;
    bool mayAttack;

    public void Init(Character character) => this.character = character;
    public void SetCheckAttackEnemy() => mayAttack = true;

    /// A blow of his own, for characters that bring none. It misses who has gone away meanwhile.
    public void Attack(IObjectChecker target) =>
        After(delayTimeUntilAttackHit, () =>
        {
            if (!target.IsMissing() && IsTargetInRangeAttack(target) && target is ITakeDame hurt)
                hurt.TakeDameFromAttack(ECharacterDieReason.Kill, SceneObject);
        });

    protected override Figure? Owner => character;
    protected override bool IsArmed => mayAttack;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (enemyCheckAttackEvent == null) mayAttack = true;
        else Listen(enemyCheckAttackEvent, SetCheckAttackEnemy);
    }

    /// He slides, through pins as well.
    protected override void ComeNearer()
    {
        if (type != EEnemyType.HIT) return;
        Transform.Position += (character!.Ahead * speedMove * Time.Delta).ToVector3();
        character!.Run();
    }

    protected virtual bool IsCanAttack(IObjectChecker target) => character!.IsCanAttack(target);
    protected override void Prepare() => character!.PrepareAttack();

    protected override void Strike(IObjectChecker target)
    {
        if (IsCanAttack(target)) character!.Attack(target.CheckedObject);
        else character!.PrepareAttack();
    }
}
