namespace Lavafall;

// Bosses with a manner of their own.

public sealed class JackTheMorvalk2 : Boss2;

/// He stabs.
public sealed class JackMorvalk2 : Boss2
{
    protected override void AttackNormal(IObjectChecker target) => MeleeAttack(target, ECharacterDieReason.Stabbed);
}

/// He throws bombs, and never runs out of them. Those that still lie about go out with him.
public sealed class Jester2 : Boss2
{
    /// Each throw is a copy of it.
    [Designer] SceneObject bomb;
    [Designer] Transform shootLocate;
    [Designer] float shootSpeed = 10;
    /// How steeply they fly up, as a part of the speed.
    [Designer] float bombForceThrowY;
    [Designer] float bombAngularVelocity;
    [Designer] float playAnimToAttackTime = 0.5f;

    readonly List<Bomb> thrown = [];

    protected override void AttackNormal(IObjectChecker target)
    {
        PlayAttack();
        AfterUnlessDead(playAnimToAttackTime, Throw);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        bomb.SetActive(false);
        HasDied += () => thrown.ForEach(static one => one.Alive()?.Fizzle());
    }

    void Throw()
    {
        CharacterState.PlaySoundAttack();
        var next = bomb.Copy(Transform.Parent);
        next.Transform.Position = shootLocate.Position;
        next.SetActive(true);
        thrown.Add(next.GetComponent<Bomb>()!);
        var body = next.GetComponentInChildren<RigidBody>()!;
        body.Velocity = new Vector2(Transform.LocalScale.X, bombForceThrowY) * shootSpeed;
        body.AngularVelocity = bombAngularVelocity;
    }
}
