namespace Lavafall;

/// The double of the princess, first generation: each attack ends with her fireball, of which she has one.
public sealed class PrincessDoppleganger : EnemyCharacterDissolve
{
    [Designer] Bullet spellTemplate;
    [Designer] Transform shootLocate;
    [Designer] float timeWaitShootSpell = 1;
    /// What she holds.
    [Designer] SceneObject defaultFireBall;

    public override void Attack(SceneObject target)
    {
        base.Attack(target);
        defaultFireBall.SetActive(false);
        ShootAfter(timeWaitShootSpell, spellTemplate, shootLocate);
    }
}

/// The double of the princess, second generation. She throws at the king, armed or not, and at the princess, and needs a
/// rest; then a new fireball burns in her hand.
public sealed class PrincessDoppleganger2 : EnemyCharacterDissolve2
{
    [Designer] Bullet spellTemplate;
    [Designer] Transform shootLocate;
    [Designer] float timeWaitShootSpell = 1;
    [Designer] float timeReseeBall = 1.5f;
    [Designer] SceneObject defaultFireBall;

    public PrincessDoppleganger2() => (isOneTimeAttack, timeRecoveryNextAttack) = (true, 3);

    public override bool IsCanAttack(IObjectChecker target) =>
        !IsSuperman && rest.IsOver && target is KingCharacter or Princess;

    protected override void AttackNormal(IObjectChecker target)
    {
        TakeRest();
        PlayAttack();
        AfterUnlessDead(timeWaitShootSpell, () =>
        {
            defaultFireBall.SetActive(false);
            CharacterState.PlaySoundAttack();
            Draw(spellTemplate, shootLocate).Shoot(Transform.Ahead());
            AfterUnlessDead(timeReseeBall, () => defaultFireBall.SetActive(true));
        });
    }
}

/// Her fireball. Where it hits it swells and goes out, or bursts.
public sealed class PrincessDoppleFireball : Bullet, IThing
{
    Kind IThing.Is => Kind.Fireball;

    [Designer] SceneObject[] ListRender = [];
    [Designer] float timeScale1 = 0.5f;
    [Designer] float timeScale2 = 0.5f;
    [Designer] float scaleMulti = 3;
    [Designer] SceneObject? effectExplosion;
    /// It bursts.
    [Designer] bool isNewEffect;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundExplode;

    protected override void CheckCollision(Collider collider)
    {
        if (!rigidbody2D.Simulated) return;
        rigidbody2D.Simulated = false;
        if (isNewEffect) Burst();
        else foreach (var part in ListRender) Swell(part, ListRender[0].Transform.LocalScale.X * scaleMulti);
        sfxPlayEvent.Raise(soundExplode);
    }

    void Burst()
    {
        foreach (var part in ListRender) part.SetActive(false);
        effectExplosion.Alive()?.SetActive(true);
    }

    void Swell(SceneObject part, float size) => Tween.Scale(part.Transform, size, timeScale1).OnComplete(() =>
    {
        if (part.GetComponent<ParticleSystem>() is { } flames) flames.Loop = false;
        Tween.Scale(part.Transform, 0, timeScale2);
    });
}

/// The double of the princess holds a fireball, which only shows while she does.
public sealed class PrincessDissolveController : CharacterDissolveController
{
    [Designer] SceneObject fireballObject;

    protected override void OnDissolveFromStart() => fireballObject.SetActive(false);

    protected override void OnCompleteDissolve()
    {
        base.OnCompleteDissolve();
        fireballObject.SetActive(false);
    }

    protected override void OnCompleteReverseDissolve() => fireballObject.SetActive(true);
}
