namespace Lavafall;

/// A dragon of the second generation breathes fire, which burns friends too, and needs a rest. Fire never kills him.
public class Dragon2 : EnemyCharacter2
{
    [Designer] FireOfDragon fireOfDragon;

    public Dragon2() => (isOneTimeAttack, timeRecoveryNextAttack) = (true, 3);

    public override bool CheckHPLose(ECharacterDieReason typeDie) => typeDie != ECharacterDieReason.Fire;

    protected override void AttackNormal(IObjectChecker target)
    {
        TakeRest();
        PlayAttack();
        AfterUnlessDead(delayTimeUntilAttackHit, () =>
        {
            CharacterState.PlaySoundAttack();
            fireOfDragon.SceneObject.SetActive(true);
        });
    }

    protected override void AttackPowerUp(IObjectChecker target) => AttackNormal(target);

    protected override void AfterLose()
    {
        base.AfterLose();
        fireOfDragon.SceneObject.SetActive(false);
    }
}

/// His breath. It burns the king, and every character but the dragon himself.
public sealed class FireOfDragon : GrowingRay
{
    [Designer] SceneObject ownCharacter;

    protected override void Touch(RayHit hit)
    {
        var touched = hit.Collider.SceneObject;
        if (touched.GetComponentInParent<KingCharacter>() is { } king) king.Lose(ECharacterDieReason.Fire, ELossReason.Flames, SceneObject);
        else if (touched.GetComponentInParent<Character>() is { } other && other.SceneObject != ownCharacter)
            other.Lose(ECharacterDieReason.Fire);
    }
}
