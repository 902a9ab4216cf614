namespace Lavafall;

/// The king's fight. He needs a weapon; then he turns to whom he sees, and attacks when that one is near enough. A bat
/// hits as often as he likes, a hammer is thrown once, and with superpower he hits or strikes from afar.
public class KingCharacterAttack : GameComponent
{
    /// A target may have stepped back this much when the blow lands.
    const float Leeway = 0.5f;

    /// Longer than 0, he lifts his weapon first.
    [Designer] float delayAttackHit;
    [Designer] float delayTimeUntilAttackHit = 0.7f;
    [Designer] float attackRange = 2;
    [Designer] float delayTimeThrowHammer = 0.9f;
    [Designer] float attackRangeHammer = 6;
    [Designer] HammerKing? hammerTemplate;
    [Designer] Transform shootLocate;
    /// How steeply the hammer flies up.
    [Designer] float offsetDegreeWhenAttackRange;
    [Designer] AttackType attackTypePowerUp;
    [Designer] float attackRangeMeleePowerUp = 2;
    [Designer] float attackRangeRangedPowerUp = 6;
    [Designer] float delayTimeUntilAttackHitPowerUp = 0.7f;
    [Designer] float delayTimeUntilStartAttackPowerUp = 1;
    [Designer] float timeRecoveryNextAttack = 2;
    [Designer] SupermanPowerBall? supermanPowerBallTemplate;

    KingCharacter? king;
    KingCharacterState look;
    CheckVisionComponent? checkVision;
    ETypeWeaponAttack weapon;
    float range, timeUntilHit, recovery;

    public void Init(KingCharacter king) => this.king = king;

    public void SetWeapon(ETypeWeaponAttack type)
    {
        weapon = type;
        switch (type)
        {
            case ETypeWeaponAttack.BaseballBat:
                look.SetBaseballState();
                range = attackRange;
                break;
            case ETypeWeaponAttack.Hammer:
                look.SetHammerState();
                range = attackRangeHammer;
                break;
            case ETypeWeaponAttack.PowerUp:
                range = attackTypePowerUp == AttackType.RANGED ? attackRangeRangedPowerUp : attackRangeMeleePowerUp;
                timeUntilHit = delayTimeUntilAttackHitPowerUp;
                recovery = delayTimeUntilStartAttackPowerUp;
                if (checkVision != null) checkVision.Distance = range;
                look.SetStateSuperMan();
                break;
            default:
                look.SetDefaultState();
                break;
        }
    }

    protected override void OnCreated()
    {
        look = Need<KingCharacterState>();
        checkVision = GetComponent<CheckVisionComponent>();
        (range, timeUntilHit) = (attackRange, delayTimeUntilAttackHit);
    }

    protected override void Tick()
    {
        if (king == null || weapon == ETypeWeaponAttack.None) return;
        if (recovery > 0) recovery -= Time.Delta;
        if (king.IsTeleporting || king.State is not (ECharacterState.MOVE or ECharacterState.IDLE)) return;
        if (checkVision != null && checkVision.CheckNearest() is { } target) CheckForAttack(target);
    }

    protected virtual void CheckForAttack(IObjectChecker target)
    {
        var distance = target.Position.X - Transform.Position.X;
        if (king!.IsRight() != distance > 0) king.Flip();
        if (Math.Abs(distance) >= range) return;
        if (delayAttackHit <= 0)
        {
            Strike(target);
            return;
        }
        king.PrepareAttack();
        Tween.Delay(delayAttackHit, () => Strike(target), this);
    }

    protected virtual bool IsCanAttack(IObjectChecker target) => recovery <= 0
        && (target is not ITakeDame other || other.TypeAttackCharacter() < king!.TypeAttackCharacter());

    void Strike(IObjectChecker target)
    {
        if (king!.State == ECharacterState.LOSE) return;
        if (!IsCanAttack(target))
        {
            king.Idle(true);
            return;
        }
        king.Attack();
        Attack(target);
    }

    void Attack(IObjectChecker target)
    {
        switch (weapon)
        {
            case ETypeWeaponAttack.Hammer:
                After(delayTimeThrowHammer, ThrowHammer);
                weapon = ETypeWeaponAttack.None;
                break;
            case ETypeWeaponAttack.BaseballBat:
                After(timeUntilHit, () =>
                {
                    if (king!.State != ECharacterState.LOSE) Hit(target);
                });
                break;
            case ETypeWeaponAttack.PowerUp when attackTypePowerUp == AttackType.MELEE:
                After(timeUntilHit, () => Hit(target));
                break;
            case ETypeWeaponAttack.PowerUp:
                recovery = timeRecoveryNextAttack;
                After(timeUntilHit, () => StrikeFromAfar(target));
                break;
        }
    }

    void Hit(IObjectChecker target)
    {
        if (IsTargetInRangeAttack(target) && target is ITakeDame hurt) hurt.TakeDameFromAttack(ECharacterDieReason.Kill);
    }

    void StrikeFromAfar(IObjectChecker target)
    {
        if (!IsTargetInRangeAttack(target) || supermanPowerBallTemplate == null) return;
        supermanPowerBallTemplate.Strike(target.CenterPosition, Transform.Parent);
    }

    void ThrowHammer()
    {
        if (king!.State == ECharacterState.LOSE || hammerTemplate == null) return;
        // Unarmed again, unless he has picked up something meanwhile.
        if (weapon == ETypeWeaponAttack.None) king.SetWeapon(ETypeWeaponAttack.None);
        var hammer = hammerTemplate.SceneObject.Copy(Transform.Parent).GetComponent<HammerKing>()!;
        hammer.Transform.Position = shootLocate.Position;
        hammer.SceneObject.SetActive(true);
        hammer.Shoot(Transform.Ahead(offsetDegreeWhenAttackRange));
    }

    bool IsTargetInRangeAttack(IObjectChecker target) =>
        Math.Abs(target.Position.X - Transform.Position.X) <= range + Leeway;
}

public enum AttackType { MELEE, RANGED }
