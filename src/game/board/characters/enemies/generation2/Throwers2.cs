/*
 * Two enemies for whom superpower works in opposite ways: one throws without it and walks up to
 * hit with it, the other the reverse. EnemyCharacter2 chooses between AttackNormal and
 * AttackPowerUp, and each class overrides the one in which he throws. The type that is set along
 * with the superpower decides whether he walks.
 */
namespace Lavafall;

// Who throws bottles.

/// He throws one, and has no more.
public sealed class Scientist2 : StandingEnemy2
{
    [Designer] int countHitRemain = 1;
    [Designer] BottleAxit bulletTemplate;
    [Designer] float shootSpeed = 10;
    [Designer] SkeletalAnimation figure;

    public override bool IsCanAttack(IObjectChecker target) =>
        (IsSuperman || countHitRemain > 0) && base.IsCanAttack(target);

    protected override void AttackNormal(IObjectChecker target)
    {
        // Counted when the attack begins, so a throw that Strike calls off is spent, too. From 1
        // it falls to 0, and IsCanAttack then refuses him unless he has superpower.
        countHitRemain--;
        Strike(() =>
        {
            Draw(bulletTemplate, shootLocate).Shoot(Transform.Ahead() * shootSpeed);
            if (countHitRemain <= 0) EmptyHand();
        });
    }

    void EmptyHand()
    {
        var body = figure.GetSkeleton();
        body.Wear(body.Data.FindSlot("weapon"), null);
    }
}

/// He hits with his fists. With superpower he stands and throws.
public sealed class BodyGuard2 : EnemyCharacter2
{
    [Designer] BottleAxit bulletTemplate;
    [Designer] Transform shootLocate;
    [Designer] float shootSpeed = 10;
    [Designer] float delayTimeBetweenAttack;
    [Designer] SkeletalAnimation figure;

    protected override void AttackPowerUp(IObjectChecker target)
    {
        // Runs from the start of the swing: 0.7 until the throw and 1 between attacks make a rest
        // of 1.7.
        rest.Begin(delayTimeUntilAttackHit + delayTimeBetweenAttack);
        PlayAttack();
        AfterUnlessDead(delayTimeUntilAttackHit, () => Draw(bulletTemplate, shootLocate).Shoot(Transform.Ahead() * shootSpeed));
    }

    protected override void GetSuperpower()
    {
        base.GetSuperpower();
        // Overrules the type that a potion has just set. As RANGE he stays where he is, and
        // IsCanAttack skips its test for bars.
        type = EEnemyType.RANGE;
        // Before he throws one, it is seen in his hand
        figure.GetSkeleton().Wear("weapon", "flask");
    }

    protected override void LoseSuperpower()
    {
        base.LoseSuperpower();
        type = EEnemyType.HIT;
        figure.GetSkeleton().SetSlotsToSetupPose();
    }
}
