/*
 * Holds what each weapon means for the king: its look, its reach, and how its blow lands. The base
 * class learns of it through Range, IsArmed, Prepare and Strike. Init must come before any of
 * these use `king`; SetWeapon then arms him. A strike shows the attack at once and lands it later
 * by a timer, so the target is measured again at that moment.
 */
namespace Lavafall;

/// The king's fight. He needs a weapon; then he turns to whom he sees, and attacks when that one is near enough. A bat
/// hits as often as he likes, a hammer is thrown once, and with superpower he hits or strikes from afar.
public class KingCharacterAttack : FigureAttack
{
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
    ETypeWeaponAttack weapon;
    float range, timeUntilHit;
    Breather rest;

    public void Init(KingCharacter king) => this.king = king;

    public void SetWeapon(ETypeWeaponAttack type)
    {
        weapon = type;
        // Only superpower changes timeUntilHit, and no case sets it back. That holds because
        // KingCharacter.SetWeapon takes no other weapon after superpower.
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
                // His first blow waits for this rest as well.
                rest.Begin(delayTimeUntilStartAttackPowerUp);
                // He sees just as far as he can strike.
                if (Vision != null) Vision.Distance = range;
                look.SetStateSuperMan();
                break;
            default:
                look.SetDefaultState();
                break;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        look = Need<KingCharacterState>();
        (range, timeUntilHit) = (attackRange, delayTimeUntilAttackHit);
    }

    protected override Figure? Owner => king;
    protected override float Range => range;
    protected override bool IsArmed => weapon != ETypeWeaponAttack.None;

    protected override void Prepare() => king!.PrepareAttack();

    /// <summary>
    /// Bat and hammer never begin a rest, so for them only the king's own check counts.
    /// </summary>
    protected virtual bool IsCanAttack(IObjectChecker target) => rest.IsOver && king!.IsCanAttack(target);

    protected override void Strike(IObjectChecker target)
    {
        if (!IsCanAttack(target))
        {
            // Prepare has put him into PREPARE_ATTACK; a refused blow must bring him out of it.
            king!.Idle(true);
            return;
        }
        king!.Attack();
        Attack(target);
    }

    void Attack(IObjectChecker target)
    {
        switch (weapon)
        {
            case ETypeWeaponAttack.Hammer:
                king!.AfterUnlessDead(delayTimeThrowHammer, ThrowHammer);
                // Disarmed at once and not when the hammer flies, so that he can't throw a second
                // one during the delay.
                weapon = ETypeWeaponAttack.None;
                break;
            case ETypeWeaponAttack.BaseballBat:
                king!.AfterUnlessDead(timeUntilHit, () => Hit(target));
                break;
            case ETypeWeaponAttack.PowerUp when attackTypePowerUp == AttackType.MELEE:
                After(timeUntilHit, () => Hit(target));
                break;
            case ETypeWeaponAttack.PowerUp:
                // The rest counts from the start of the blow: with 2 seconds of rest and 0.7 until
                // the hit, 1.3 are left after it.
                rest.Begin(timeRecoveryNextAttack);
                After(timeUntilHit, () => StrikeFromAfar(target));
                break;
        }
    }

    void Hit(IObjectChecker target)
    {
        // The target may have gone out of reach since the blow began; then it misses.
        if (IsTargetInRangeAttack(target) && target is ITakeDame hurt) hurt.TakeDameFromAttack(ECharacterDieReason.Kill, SceneObject);
    }

    void StrikeFromAfar(IObjectChecker target)
    {
        if (!IsTargetInRangeAttack(target) || supermanPowerBallTemplate == null) return;
        supermanPowerBallTemplate.Strike(target.CenterPosition, Transform.Parent);
    }

    void ThrowHammer()
    {
        if (hammerTemplate == null) return;
        // Unarmed again, unless he has picked up something meanwhile.
        if (weapon == ETypeWeaponAttack.None) king!.SetWeapon(ETypeWeaponAttack.None);
        // The copy hangs on the king's parent and not on him, so it doesn't move or turn with him
        // in flight.
        var hammer = hammerTemplate.SceneObject.Copy(Transform.Parent).GetComponent<HammerKing>()!;
        hammer.Transform.Position = shootLocate.Position;
        // Switched on only when it is in place, so that it doesn't show up elsewhere first.
        hammer.SceneObject.SetActive(true);
        hammer.Shoot(Transform.Ahead(offsetDegreeWhenAttackRange));
    }
}

public enum AttackType { MELEE, RANGED }
