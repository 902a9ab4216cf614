namespace Lavafall;

// Enemies of the first generation for levels that a script leads.

public sealed class Scientist : EnemyCharater;

/// Each of her attacks ends with a spell.
public sealed class Witch : EnemyCharater
{
    [Designer] Bullet spellTemplate;
    [Designer] Transform shootLocate;
    [Designer] float timeWaitShootSpell = 0.48f;

    public override void Attack(SceneObject target)
    {
        base.Attack(target);
        ShootAfter(timeWaitShootSpell, spellTemplate, shootLocate);
    }
}

/// He doesn't die where he stands: he turns round and is swept off the board.
public sealed class Phantom : EnemyCharater
{
    const float TimeToTurn = 1, TimeToLeave = 4, FarAway = 14;

    protected override void AfterLose()
    {
        TellDeath();
        After(TimeToTurn, Leave);
    }

    /// Through everything in his way.
    void Leave()
    {
        Turn();
        if (GetComponent<RigidBody>() is { } body) body.Simulated = false;
        Tween.PositionX(Transform, IsRight ? FarAway : -FarAway, TimeToLeave);
    }
}

/// A slime of the first generation: it swallows the king or the princess, and has enough. Dead, it melts away.
public class Slime : EnemyCharater
{
    const float TimeToSwallow = 0.5f;

    [Designer] ParticleSystem loseFx;
    [Designer] SceneObject render;
    [Designer] float swallowTime = 0.3f;
    [Designer] float timeAnimDie = 0.3f;
    [Designer] float timeDisappear = 1.5f;

    /// It swallows though it may have died meanwhile.
    public override void Attack(SceneObject target)
    {
        base.Attack(target);
        Tween.Delay(TimeToSwallow, () =>
        {
            if (target == null) return;
            target.GetComponent<ISwallow>()?.HandleOnSwallowed(SceneObject);
            this.Swallow(target.Transform, swallowTime);
        }, this);
    }

    public override void IdleAfterAttack() { }

    protected override void AfterLose()
    {
        base.AfterLose();
        this.Melt(render, loseFx, timeAnimDie, timeDisappear);
    }
}

/// A bat that becomes a dark king when it is killed. He is defeated with it.
public class BatDarkKing : EnemyCharater
{
    [Designer] SceneObject bat;
    [Designer] SceneObject darkKing;
    [Designer] SceneObject fxSmoke;
    [Designer] CharacterRuntimeSetSO? characterRuntimeSetSO;
    [Designer] float timeDelayToDarkKing = 2;
    [Designer] float timeDelayToLose = 4;
    [Designer] CharacterStateVariable batTransformVariable;

    protected override void OnCreated()
    {
        characterRuntimeSetSO.Alive()?.Add(this);
        darkKing.SetActive(false);
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        characterRuntimeSetSO.Alive()?.Remove(this);
        base.OnDestroyed();
    }

    protected override void AfterLose()
    {
        SetLayerCollisionToDie();
        After(timeDelayToDarkKing, () =>
        {
            ShowDead(() => CharacterState.PlayCustomState(batTransformVariable, false));
            bat.SetActive(false);
            darkKing.SetActive(true);
            fxSmoke.SetActive(true);
        });
        After(timeDelayToLose, TellDeath);
    }
}
