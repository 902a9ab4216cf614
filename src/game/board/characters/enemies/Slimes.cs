namespace Lavafall;

/// A slime of the second generation. It swallows whoever comes first, also its friends, and carries a hero about. Frozen, it
/// stays.
public class Slime2 : EnemyCharacter2
{
    [Designer] ParticleSystem swallowFx;
    [Designer] ParticleSystem loseFx;
    [Designer] SceneObject groundPosition;
    [Designer] SceneObject render;
    /// All that is left of a king.
    [Designer] SceneObject crown;
    [Designer] float timeAnimDie = 0.3f;
    [Designer] float timeDisappear = 1.5f;
    [Designer] float swallowTime = 0.3f;
    /// What it is made of does it no harm.
    [Designer] ECharacterDieReason? element;

    /// The king loses his torch to it.
    public static event Action? throwTorchEvent;

    public override bool CheckHPLose(ECharacterDieReason typeDie) => typeDie != element;

    protected override void AttackNormal(IObjectChecker target)
    {
        CharacterState.PlayAttack(null);
        AfterUnlessDead(delayTimeUntilAttackHit, () =>
        {
            if (!IsTargetInRangeAttack(target))
            {
                IdleAfterAttack();                 // missed; the next one may come
                return;
            }
            swallowFx.SceneObject.SetActive(true);
            swallowFx.Play();
            if (target is ITakeDame hurt) Take(target, hurt);
        });
    }

    protected override void AfterLose()
    {
        base.AfterLose();
        if (Death == ECharacterDieReason.Freeze) return;
        groundPosition.SetActive(false);
        this.Melt(render, loseFx, timeAnimDie, timeDisappear);
    }

    void Take(IObjectChecker target, ITakeDame hurt)
    {
        CharacterState.PlaySoundAttack();
        if (hurt.IsRight() == IsRight) hurt.Flip();
        var victim = target.CheckedObject;
        if (victim.GetComponent<RigidBody>() is { } body) body.Simulated = false;
        if (target is not ISwallow food)
        {
            hurt.TakeDameFromAttack(ECharacterDieReason.Swallowed, SceneObject);
            Tween.Position(victim.Transform, Transform.Position, swallowTime);
            Tween.Scale(victim.Transform, Vector3.Zero, swallowTime).OnComplete(() =>
            {
                victim.SetActive(false);
                IdleAfterAttack();
            });
            return;
        }
        throwTorchEvent?.Invoke();
        food.HandleOnSwallowed(SceneObject);
        this.Swallow(victim.Transform, swallowTime).OnComplete(() =>
        {
            victim.Transform.Parent = Transform;
            crown.SetActive(target is KingCharacter);
        });
    }
}

/// What slimes of both generations do.
static class Swallowing
{
    const float Size = 0.7f;

    internal static Vector3 Inside(this Character slime) => slime.Transform.Position + Vector3.UnitY;

    internal static Tween Swallow(this Character slime, Transform victim, float seconds)
    {
        Tween.Position(victim, slime.Inside(), seconds);
        return Tween.Scale(victim, victim.LocalScale * Size, seconds);
    }

    /// So does a ghost, into mist.
    internal static void Melt(this Character slime, SceneObject render, ParticleSystem fx, float delay, float timeToGo)
    {
        if (slime.GetComponent<RigidBody>() is { } body) body.Simulated = false;
        Tween.Delay(delay, () =>
        {
            // Its flames die down with it.
            foreach (var flames in slime.SceneObject.GetComponentsInChildren<ParticleSystem>()) flames.Stop();
            render.SetActive(false);
            fx.SceneObject.SetActive(true);
        }, slime);
        Tween.Delay(timeToGo, () => slime.SceneObject.SetActive(false), slime);
    }
}
