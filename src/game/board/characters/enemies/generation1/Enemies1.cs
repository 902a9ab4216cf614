namespace Lavafall;

// Enemies of the first generation who differ from the others by little more than their looks.

public sealed class Hound : EnemyCharater;
public sealed class BoxClown : EnemyCharater;

/// Somebody on whose head a potion of strength may fall. It makes him angry.
public abstract class PotionDrinker : EnemyCharater
{
    const float TimeToFeelIt = 1, TimeToStrike = 3;

    protected override void OnCollisionHeadEvent(SceneObject obj)
    {
        base.OnCollisionHeadEvent(obj);
        if (State == ECharacterState.LOSE || obj.Layer != BoardLayers.Ball
            || obj.GetComponentInParent<Ball>() is not { Type: EBallType.SupermanPotion } potion) return;
        potion.SceneObject.GetComponentInChildren<PowerUpPotion>()?.PlayFx(PositionCenter().XY());
        potion.SceneObject.SetActive(false);
        AfterUnlessDead(TimeToFeelIt, () =>
        {
            FeelStrength();
            AfterUnlessDead(TimeToStrike, () => CharacterState.PlayAttack(IdleAfterAttack));
        });
    }

    protected virtual void FeelStrength() { }
}

public sealed class Viscount : PotionDrinker;

/// He roars when the hero has arrived, and when he feels his strength. Liquids burn him.
public sealed class Werewolf : PotionDrinker, IFluid
{
    const float TimeToRoar = 0.1f, Swelling = 1.1f, TimeToSwell = 0.2f;

    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundRoar;
    [Designer] CharacterStateVariable RoarStateVariable;

    readonly List<Tween> tweens = [];

    public EBallType GetFluidType() => EBallType.Character;
    public void HandleOnCollision(SceneObject other) => Lose(ECharacterDieReason.Fire);

    protected override void OnEnabled() =>
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Roar);

    protected override void OnDestroyed()
    {
        CommonUtil.StopAllTweens(tweens);
        base.OnDestroyed();
    }

    protected override void FeelStrength()
    {
        Roar();
        CommonUtil.ScaleUpDown(Transform, tweens, Swelling, TimeToSwell);
    }

    void Roar()
    {
        CharacterState.PlayCustomState(RoarStateVariable, false, () =>
        {
            if (State is ECharacterState.NONE or ECharacterState.IDLE) CharacterState.PlayIdle(true);
        });
        AfterUnlessDead(TimeToRoar, () => sfxPlayEvent.Play(soundRoar));
    }
}
