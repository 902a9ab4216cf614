namespace Lavafall;

/// An enemy of the first generation. A CharacterAttack beside him finds his targets; he hits or shoots them. No weapon
/// can hurt him: he dies by what falls, burns, freezes or explodes.
public class EnemyCharater : Enemy
{
    [Designer] protected float delayTimeUntilAttackHit = 0.7f;
    [Designer] EEnemyType type = EEnemyType.HIT;
    /// Shown on whom he hits.
    [Designer] ParticleSystem? hitFx;
    /// He shoots what stands here. Other kinds have shots of their own.
    [Designer] bool isDefaultAttackRange;
    [Designer] Bullet? bulletTemplate;
    [Designer] float timeWaitShoot;
    [Designer] Transform? shootLocate;
    /// Otherwise he shoots once in his life.
    [Designer] bool isMultiTimeAttack;
    [Designer] float timeRecoveryNextAttack = 3;
    [Designer] float offsetDegreeWhenAttackRange;

    bool isResting;
    CharacterAttack? attack;

    public override void Init()
    {
        attack.Alive()?.Init(this);
        Idle(true);
    }

    public override bool IsCanAttack(IObjectChecker target) => !isResting && base.IsCanAttack(target);

    public override void Attack(SceneObject target)
    {
        base.Attack(target);
        if (type == EEnemyType.HIT) AfterUnlessDead(delayTimeUntilAttackHit, () => Hit(target));
        else if (type == EEnemyType.RANGE && isDefaultAttackRange) RangeAttack();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        attack = GetComponent<CharacterAttack>();
        CharacterCollison.dieEvent += Lose;
    }

    protected override void OnDestroyed()
    {
        CharacterCollison.dieEvent -= Lose;
        base.OnDestroyed();
    }

    /// Also somebody who has walked away meanwhile.
    void Hit(SceneObject target)
    {
        CharacterState.PlaySoundAttack();
        if (target == null || target.GetComponent<ITakeDame>() is not { } hurt) return;
        if (hurt is IObjectChecker seen && hitFx != null)
        {
            hitFx.SceneObject.SetActive(true);
            hitFx.Transform.Position = seen.CenterPosition;
            hitFx.Play();
        }
        StrikeDown(hurt, ECharacterDieReason.Kill);
    }

    void RangeAttack()
    {
        if (isResting || bulletTemplate == null || shootLocate == null) return;
        isResting = true;
        if (isMultiTimeAttack) AfterUnlessDead(timeRecoveryNextAttack, EndRest);
        ShootAfter(timeWaitShoot, bulletTemplate, shootLocate, offsetDegreeWhenAttackRange);
    }

    void EndRest()
    {
        isResting = false;
        if (State == ECharacterState.PREPARE_ATTACK && attack is { IsPreparing: false }) Idle(false);
    }
}
