/*
 * Switches an enemy between his designed numbers and a second set for his superpower. Both potions
 * go through Change, which blinds him, waits, swaps the numbers and then gives his sight back. Who
 * has superpower from the start gets it in Init by a direct call of GetSuperpower, without the
 * wait or the second set. OnCreated must have filled `designed` before, since his sight and the
 * way back come from it.
 */
namespace Lavafall;

// How an enemy becomes stronger, by a potion or from the start, and weaker again.
public partial class EnemyCharacter2
{
    const float Growth = 1.3f, TimeToGrow = 0.4f, TimeToCalmDown = 0.1f;

    [Designer] protected bool isBecomeSupermanFromStart;
    /// How long he changes. He sees nobody meanwhile.
    [Designer] float delayToTurnSupermanTime = 0.5f;
    /// A potion also gives him what follows.
    [Designer] bool isOverrideStats;
    [Designer] EEnemyType typeEnemyOnSuper = EEnemyType.HIT;
    [Designer] SceneObject? fxAttackSuper;
    [Designer] float speedMoveSuper = 1;
    [Designer] float attackSupermanRange = 1;
    [Designer] float delayUntilAttackHitSupermanTime = 0.7f;

    (EEnemyType type, float attackRange, float delayTimeUntilAttackHit, float sight) designed;

    public override void HandleOnReceivePowerUpPotion()
    {
        if (IsOver) return;
        // Tick looks for targets only in IDLE or MOVE, so he begins no attack in this state.
        State = ECharacterState.TRANSFORM;
        IsSuperman = true;
        typeAttackCharacter = ETypeAttackCharacter.EnemyPowerUp;
        Change(() =>
        {
            if (isOverrideStats)
            {
                (type, attackRange, delayTimeUntilAttackHit) =
                    (typeEnemyOnSuper, attackSupermanRange, delayUntilAttackHitSupermanTime);
                (speedMove, fxAttack) = (speedMoveSuper, fxAttackSuper);
            }
            // Comes after the new numbers, so that an override, as in StandingEnemy2, has the last
            // word on type.
            GetSuperpower();
        });
    }

    public virtual void HandleOnReceivePowerDownPotion() => Change(() =>
    {
        (type, attackRange, delayTimeUntilAttackHit, _) = designed;
        LoseSuperpower();
    });

    protected virtual void GetSuperpower()
    {
        if (GetComponent<SupermanSkin>() is { } clothes) clothes.ChangeSupermanSkin();
        CharacterState.SetStateSuperMan();
        Grow(Growth);
        Idle(true);
        IsSuperman = true;
    }

    protected virtual void LoseSuperpower()
    {
        CharacterState.IsSuper = false;
        Grow(1 / Growth);
        Idle(true);
        AfterUnlessDead(TimeToCalmDown, () => CharacterState.PlayIdle(true));
        IsSuperman = false;
        Parts.FeelAnew();
    }

    void Change(Action then)
    {
        vision.Distance = 0;
        AfterUnlessDead(delayToTurnSupermanTime, () =>
        {
            then();
            vision.Distance = designed.sight;
        });
    }

    void Grow(float times)
    {
        // Y is the plain size, as X is negative while he looks left. From size 1 he then grows to
        // (-1.3, 1.3, 1.3), and 1 / 1.3 brings him back to 1.
        var size = Transform.LocalScale.Y;
        Tween.Custom(size, size * times, (TimeToGrow, Ease.OutBack),
            now => Transform.LocalScale = new(IsRight ? now : -now, now, now), this);
    }
}
