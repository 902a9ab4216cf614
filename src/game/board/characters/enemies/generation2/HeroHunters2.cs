namespace Lavafall;

/// Whom the blows of some enemies kill: the heroes who can't be hurt in a fight. The king is none of them.
static class HeroKilling
{
    /// Turns him to the blow. `first` is called only when somebody dies.
    internal static void Kill(this Character enemy, IObjectChecker target, Action? first = null)
    {
        if (target is not (PlayerLevelHome or ColliePuppy2 or Police2 { State: not ECharacterState.ATTACK })) return;
        first?.Invoke();
        var victim = (Figure)target;
        victim.Face(!enemy.IsRight);
        victim.Lose(ECharacterDieReason.Kill, enemy.SceneObject);
    }
}

/// He kills whomever of those heroes he has seen, also when they have moved away meanwhile.
public abstract class HeroKiller2 : EnemyCharacter2
{
    const float TimeToHit = 0.29f;

    protected override void AttackNormal(IObjectChecker target)
    {
        PlayAttack();
        AfterUnlessDead(TimeToHit, () => Hit(target));
    }

    protected override void AttackPowerUp(IObjectChecker target) => AttackNormal(target);

    void Hit(IObjectChecker target)
    {
        if (target.IsMissing()) return;
        PlayFxAttack(target.CenterPosition);
        this.Kill(target);
    }
}

/// The double of the explorer.
public sealed class MainCharacterDoppleganger2 : HeroKiller2;

/// Only holy water defeats him. Lava runs down him, and stones bounce off.
public sealed class Darksider2 : HeroKiller2
{
    protected override void OnCollisionBodyEvent(SceneObject obj) => Feel(obj);
    protected override void OnCollisionHeadEvent(SceneObject obj) => Feel(obj);
    protected override void OnCollisionGroundEvent(Contact contact) { }

    void Feel(SceneObject touched)
    {
        if (touched.Tag == "Holy Water") Lose(ECharacterDieReason.Stun);
    }
}

/// With superpower he brings a bomb along.
public sealed class DireRat2 : EnemyCharacter2
{
    const float TimeToBite = 0.5f, HeightOfBite = 0.5f;

    [Designer] SceneObject bomb;

    protected override void AttackNormal(IObjectChecker target)
    {
        PlayAttack();
        AfterUnlessDead(TimeToBite, () =>
        {
            if (!IsTargetInRangeAttack(target)) return;
            PlayFxAttack(target.CenterPosition - Vector3.UnitY * HeightOfBite);
            this.Kill(target);
        });
    }

    protected override void AttackPowerUp(IObjectChecker target)
    {
        bomb.SetActive(true);
        PlayAttack();
    }
}

/// His blow falls at once, and the whole screen feels the first one.
public sealed class JackPuppet2 : EnemyCharacter2
{
    [Designer] ScriptableEventNoParam? showScreenEffectPopupEvent;

    bool isCallShowScreen;

    protected override void AttackNormal(IObjectChecker target)
    {
        PlayAttack();
        if (!IsTargetInRangeAttack(target)) return;
        PlayFxAttack(target.CenterPosition);
        this.Kill(target, ShakeScreen);
    }

    protected override void AttackPowerUp(IObjectChecker target)
    {
        ShakeScreen();
        base.AttackPowerUp(target);
    }

    void ShakeScreen()
    {
        if (isCallShowScreen) return;
        isCallShowScreen = true;
        showScreenEffectPopupEvent.Alive()?.Raise();
    }
}
