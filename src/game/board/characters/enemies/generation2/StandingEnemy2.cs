namespace Lavafall;

/// An enemy who stands and strikes from afar. With superpower he walks up to his targets.
public abstract class StandingEnemy2 : EnemyCharacter2
{
    /// From the beginning of the attack until the shot leaves his hand.
    [Designer] float timeWaitShootSpell = 0.7f;
    [Designer] protected Transform shootLocate;

    protected override void GetSuperpower()
    {
        base.GetSuperpower();
        (type, canWalking) = (EEnemyType.HIT, true);
    }

    protected override void LoseSuperpower()
    {
        base.LoseSuperpower();
        type = EEnemyType.RANGE;
    }

    /// Nobody shoots at somebody who has lost already: he lowers his weapon and rejoices.
    protected void Strike(Action shoot)
    {
        PlayAttack();
        AfterUnlessDead(timeWaitShootSpell, () =>
        {
            if (IsOver)
            {
                CharacterState.PlayWin();
                return;
            }
            CharacterState.PlaySoundAttack();
            shoot();
        });
    }
}

/// He needs a rest after each shot.
public abstract class Shooter2 : StandingEnemy2
{
    [Designer] protected Bullet spellTemplate;

    protected Shooter2() => (isOneTimeAttack, timeRecoveryNextAttack) = (true, 2);

    protected override void AttackNormal(IObjectChecker target) =>
        Shoot(spellTemplate, shootLocate, timeRecoveryNextAttack);

    protected void Shoot(Bullet template, Transform hand, float recovery)
    {
        rest.Begin(isOneTimeAttack, recovery);
        Strike(() => Prepare(Draw(template, hand)).Shoot(Transform.Ahead()));
    }

    protected virtual Bullet Prepare(Bullet shot) => shot;
}
