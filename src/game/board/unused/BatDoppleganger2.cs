namespace Lavafall;

/// A double who has bats about him. He sends them at his target, and they come back.
public sealed class BatDoppleganger2 : EnemyCharacterDissolve2
{
    [Designer] BatAttack[] batAttack;
    /// They strike up to this far above the middle of the target.
    [Designer] float attackHight = 0.5f;
    [Designer] SceneObject boxCollision;

    protected override void AttackNormal(IObjectChecker target)
    {
        foreach (var bat in batAttack) Send(bat, target.CenterPosition);
        MeleeAttack(target, ECharacterDieReason.Kill);
    }

    protected override void AttackPowerUp(IObjectChecker target) => AttackNormal(target);

    protected override void AfterLose()
    {
        base.AfterLose();
        boxCollision.SetActive(false);
    }

    void Send(BatAttack bat, Vector3 target)
    {
        var home = bat.transformMove.LocalPosition;
        var spot = new Vector3(Dice.Range(target.X - bat.attackRange.X, target.X + bat.attackRange.X),
            Dice.Range(target.Y, target.Y + attackHight), 0);
        Sequence.Create().ChainDelay(bat.timeWaitAttack)
            .Chain(Tween.Position(bat.transformMove, spot, bat.timeMove))
            .ChainCallback(() => bat.fxAttack.Alive()?.SetActive(true))
            .ChainDelay(bat.timeInAttack)
            .Chain(Tween.LocalPosition(bat.transformMove, home, bat.timeMove));
    }
}

/// One bat, and how it strikes.
public sealed class BatAttack
{
    [Designer] public readonly Transform transformMove;
    [Designer] public readonly SceneObject? fxAttack;
    [Designer] public readonly float timeWaitAttack = 0.2f;
    [Designer] public readonly float timeMove = 0.2f;
    [Designer] public readonly float timeInAttack = 0.1f;
    /// Its x is how far they spread.
    [Designer] public readonly Vector2 attackRange;
}
