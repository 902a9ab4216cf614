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

/// His breath. It burns the king, and every character but the dragon himself, thaws a frozen pin, and ends when nothing of that is
/// left to do.
public sealed class FireOfDragon : GrowingRay
{
    const float SecondsWithoutVictim = 0.6f;

    /// So far behind the tip of his jaw.
    const float Teeth = 0.2f;

    [Designer] SceneObject ownCharacter;
    /// His figure.
    [Designer] SkeletalAnimation breather;

    float lastVictim;
    int head;
    Vector2 lips;

    /// Between his jaws, wherever he holds his head.
    protected override Vector2 Source =>
        breather.Transform.TransformPoint(Vector2.Transform(lips, breather.GetSkeleton().BonePlace(head)));

    protected override void OnCreated()
    {
        head = breather.Asset.Data.FindBone("head");
        if (Limbs.AreaOf(breather, "jaw") is { } jaw) lips = new(jaw.Max.X - Teeth, jaw.Center.Y);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        lastVictim = Time.Now;
    }

    protected override void Tick()
    {
        base.Tick();
        if (Time.Now > lastVictim + SecondsWithoutVictim) GoOut();
    }

    protected override void Touch(RayHit hit)
    {
        var touched = hit.Collider.SceneObject;
        if (touched.GetComponentInParent<Figure>() is { IsDead: false } victim && victim.SceneObject != ownCharacter) lastVictim = Time.Now;
        if (touched.GetComponentInParent<KingCharacter>() is { } king) king.Lose(ECharacterDieReason.Fire, ELossReason.Flames, SceneObject);
        else if (touched.GetComponentInParent<Character>() is { } other && other.SceneObject != ownCharacter)
            other.Lose(ECharacterDieReason.Fire);
    }

    protected override void Touch(Pin pin)
    {
        if (pin is not PinIce { CanMove: false } frozen) return;
        lastVictim = Time.Now;
        frozen.CountHit(1);
    }
}
