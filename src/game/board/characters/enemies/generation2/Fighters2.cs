namespace Lavafall;

// Who walks up and hits. Most differ by their looks and numbers alone.

public sealed class CursedDoll2 : EnemyCharacter2;
public sealed class MinionTree2 : EnemyCharacter2;
public sealed class Viscount2 : EnemyCharacter2;

public sealed class Butcher2 : EnemyCharacter2
{
    /// The ground breaks under a blow with superpower.
    [Designer] SceneObject? fxCrack;
    [Designer] Audio? soundCrack;

    protected override void AttackPowerUp(IObjectChecker target)
    {
        if (fxCrack != null) Show(fxCrack);
        base.AttackPowerUp(target);
        sfxPlayEvent.Play(soundCrack);
    }
}

/// Fire never kills him.
public sealed class Devil2 : EnemyCharacter2
{
    public override bool CheckHPLose(ECharacterDieReason typeDie) => typeDie != ECharacterDieReason.Fire;
}

/// Ice never kills him.
public sealed class Yeti2 : EnemyCharacter2
{
    public override bool CheckHPLose(ECharacterDieReason typeDie) => typeDie != ECharacterDieReason.Freeze;
}

/// He kills other enemies, too, and bursts into mist when he dies.
public sealed class Ghost2 : EnemyCharacter2
{
    const float TimeToSwell = 0.3f, TimeToClear = 1.5f;

    [Designer] SceneObject boxCollision;
    [Designer] SceneObject figure;
    [Designer] ParticleSystem mist;

    protected override void Hurt(ITakeDame target, ECharacterDieReason dieReason)
    {
        if (target.TypeAttackCharacter() == ETypeAttackCharacter.Enemy) target.TakeDameFromAttack(ECharacterDieReason.Kill, SceneObject);
        else base.Hurt(target, dieReason);
    }

    protected override void AfterLose()
    {
        base.AfterLose();
        boxCollision.SetActive(false);
        this.Melt(figure, mist, TimeToSwell, TimeToClear);
    }
}

/// He howls when the hero has arrived.
public sealed class Werewolf2 : EnemyCharacter2
{
    const float TimeToRoar = 0.1f;

    /// The whole screen feels his blows with superpower.
    [Designer] ScriptableEventNoParam? showScreenEffectPopupEvent;
    [Designer] Audio? soundRoar;
    [Designer] CharacterStateVariable RoarStateVariable = new();

    protected override void OnEnabled() =>
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Roar);

    protected override void AttackPowerUp(IObjectChecker target)
    {
        showScreenEffectPopupEvent.Alive()?.Raise();
        base.AttackPowerUp(target);
    }

    void Roar()
    {
        if (isBecomeSupermanFromStart) return;
        CharacterState.PlayCustomState(RoarStateVariable, false, () =>
        {
            if (State is ECharacterState.NONE or ECharacterState.IDLE) CharacterState.PlayIdle(false);
        });
        AfterUnlessDead(TimeToRoar, () => sfxPlayEvent.Play(soundRoar));
    }
}
