namespace Lavafall;

// Who shoots: arrows, blades and spells.

public sealed class Archer2 : Shooter2
{
    [Designer] Bullet spellTemplateSuper;
    [Designer] Transform shootLocateSuper;
    [Designer] float timeRecoveryNextAttackSuper = 2;

    protected override void AttackPowerUp(IObjectChecker target) =>
        Shoot(spellTemplateSuper, shootLocateSuper, timeRecoveryNextAttackSuper);
}

public sealed class BoxClown2 : Shooter2
{
    /// The blade keeps its edge up, also when it flies to the left.
    protected override Bullet Prepare(Bullet shot)
    {
        if (!IsRight) shot.Transform.LocalScale *= new Vector3(1, -1, 1);
        return shot;
    }
}

/// She attacks only whom her spell can turn into a frog. One sees the next one grow in her hand.
public sealed class Witch2 : Shooter2
{
    [Designer] Transform? nextSpell;

    protected override Bullet Prepare(Bullet shot)
    {
        if (nextSpell != null)
        {
            nextSpell.LocalScale = new(0);
            Tween.Scale(nextSpell, 1, (timeRecoveryNextAttack, Ease.Linear));
        }
        return shot;
    }

    public override bool IsCanAttack(IObjectChecker target) =>
        target.CheckedObject.GetComponent<FrogTransformability>() != null
            && target.CheckedObject.GetComponent<Witch2>() == null && base.IsCanAttack(target);

    protected override void AttackPowerUp(IObjectChecker target) => AttackNormal(target);
}
