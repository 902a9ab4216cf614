/*
 * Decides what the explorer does about the nearest enemy he sees. CheckEnemy chooses by State and
 * IsSuperman: a bottle held ready leads to Aim, superpower to MeetWithSuperpower, and neither of
 * them to Fear. Throws and blows set State to ATTACK and take effect through Later, where he is
 * checked again because he may have lost meanwhile. When the animation ends he goes idle only if
 * State is still ATTACK, so a newer state isn't overwritten.
 */
namespace Lavafall;

// How the explorer meets his enemies: with fear, with holy water, or with superpower.
public partial class PlayerLevelHome
{
    const float TimeToThrow = 0.48f, TimeToStrike = 0.7f, SpeedOfFire = 14;

    /// How near an enemy must be for a throw.
    [Designer] float attackRange = 2;
    [Designer] float scareEnemyRange = 3;
    [Designer] protected bool isBecomeSupermanFromStart;
    [Designer] protected SupermanPowerBall? supermanPowerBall;
    /// Shows whose blow it is when he strikes from afar: it flies from his hand to whom he strikes.
    [Designer] SceneObject? fireball;
    [Designer] AttackType attackType;
    /// <summary>
    /// Only Hit keeps to it; StrikeFromAfar takes on the enemy that CheckNearest gives, however
    /// far.
    /// </summary>
    [Designer] float attackRangeSuperman = 2;
    [Designer] float delayTimeCheckAttackSuperman;
    [Designer] float attackInterval = 1;
    [Designer] float delayTimeHitEnemy = 0.3f;
    /// His middle is higher while he floats.
    [Designer] float camSuperOffset = 0.5f;
    [Designer] BottleAxit? bulletTemplate;
    /// The same in his hand, while he holds it ready.
    [Designer] SceneObject? heldBottle;
    [Designer] protected Transform shootStartPoint;
    [Designer] float shootSpeed = 10;

    bool isCheckAttackSuperman;
    Breather rest;

    /// Whatever he does, he stops and holds it ready. Each bottle is one throw.
    public void TakeHolyWater()
    {
        if (IsOver || State == ECharacterState.COLLECT || IsSuperman) return;
        IdleHolyWater();
        Walk(0);
        State = ECharacterState.PREPARE_ATTACK;
        heldBottle.Alive()?.SetActive(true);
    }

    public void BecomeSuperman()
    {
        GetComponent<MainCharacterOutfit>()?.SetSkinSuperman();
        IdleSuperman();
        IsSuperman = true;
        // Until then he neither fears nor strikes: IsSuperman already rules out Fear in
        // CheckEnemy, and this flag still holds back MeetWithSuperpower.
        Later(delayTimeCheckAttackSuperman, () => isCheckAttackSuperman = true);
    }

    void CheckEnemy()
    {
        if (checkVision?.CheckNearest() is not { } target)
        {
            // Only fear ends when no enemy is in sight; a bottle held ready stays ready.
            if (State != ECharacterState.AFRAID) return;
            face?.Show("idle");
            GoOn();
            return;
        }
        if (State == ECharacterState.PREPARE_ATTACK) Aim(target);
        else if (!IsSuperman) Fear(target, Scare);
        else if (isCheckAttackSuperman) MeetWithSuperpower(target);
    }

    void GoOn()
    {
        if (IsSuperman) IdleSuperman();
        else Idle();
    }

    void Fear(IObjectChecker target, Action show)
    {
        if (DistanceTo(target) > scareEnemyRange) return;
        Face(target);
        Walk(0);
        show();
    }

    void Aim(IObjectChecker target)
    {
        Face(target);
        // Too far away, he only turns to the enemy and stays in PREPARE_ATTACK, so the next check
        // tries again: with a range of 2, nothing at 2.5, a throw at 2.
        if (DistanceTo(target) > attackRange || bulletTemplate == null) return;
        // Leaving PREPARE_ATTACK keeps the next check from throwing the same bottle again.
        State = ECharacterState.ATTACK;
        AnimationController.PlayAttack(() =>
        {
            if (State == ECharacterState.ATTACK) Idle();
        });
        Later(TimeToThrow, () =>
        {
            // Comes before the look at his state, so that the bottle leaves his hand even if he
            // has lost.
            heldBottle.Alive()?.SetActive(false);
            if (State == ECharacterState.LOSE) return;
            // The copy hangs beside him, not under him, or it would move along with him.
            var bottle = bulletTemplate.SceneObject.Copy(Transform.Parent);
            bottle.Transform.Position = shootStartPoint.Position;
            bottle.SetActive(true);
            bottle.GetComponent<BottleAxit>()!.Shoot(Transform.Ahead() * shootSpeed);
        });
    }

    /// Only of his like he is afraid.
    void MeetWithSuperpower(IObjectChecker target)
    {
        var enemy = target.CheckedObject.GetComponent<EnemyCharacter2>();
        if (enemy is { IsSuperman: true }) Fear(target, SupermanScare);
        else if (!rest.IsOver || enemy == null) return;
        else if (attackType == AttackType.RANGED) StrikeFromAfar(target);
        else Hit(target, enemy);
    }

    void Hit(IObjectChecker target, EnemyCharacter2 enemy)
    {
        Face(target);
        // Comes before BeginStrike, so an enemy out of reach costs him no rest.
        if (DistanceTo(target) > attackRangeSuperman) return;
        BeginStrike();
        AnimationController.PlayAttackSuperman(EndStrike);
        Later(delayTimeHitEnemy, () =>
        {
            if (IsOver || enemy.IsMissing()) return;
            enemy.Lose(ECharacterDieReason.KillBySuperman);
            PlayFxAttack(target.CenterPosition);
            MainCharacterSoundController.PlayAttackHit();
        });
    }

    void StrikeFromAfar(IObjectChecker target)
    {
        BeginStrike();
        AnimationController.PlayRangedAttackSuperman(EndStrike);
        Later(TimeToStrike, () => ThrowFire(target));
    }

    void ThrowFire(IObjectChecker target)
    {
        if (IsOver || target.IsMissing()) return;
        var (from, to) = (shootStartPoint.Position, target.CenterPosition);
        // A way of 7 units takes 7 / 14 = 0.5 seconds. Flight and blow share this time, so they
        // end together.
        var seconds = Vector3.Distance(from, to) / SpeedOfFire;
        if (fireball.Alive()?.Copy(Transform.Parent) is { } fire)
        {
            fire.Transform.Position = from;
            fire.Transform.LocalScale = new(to.X > from.X ? 1 : -1, 1, 1);
            Tween.Position(fire.Transform, to, (seconds, Ease.Linear)).OnComplete(fire.Destroy);
        }
        // The blow doesn't depend on the fire, which may be absent. It falls where the target is
        // by then, not where the fire was aimed.
        Later(seconds, () =>
        {
            if (!IsOver && !target.IsMissing()) supermanPowerBall.Alive()?.Strike(target.CenterPosition, Transform.Parent);
        });
    }

    void BeginStrike()
    {
        State = ECharacterState.ATTACK;
        // Begins with the strike, not after it, so the animation's time counts towards the
        // interval.
        rest.Begin(attackInterval);
    }

    void EndStrike()
    {
        if (State == ECharacterState.ATTACK) IdleSuperman();
    }
}
