namespace Lavafall;

// Who kills explorers, policemen and puppies with a bite or a drum stick.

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
