namespace Lavafall;

/// A dragon's head that pushes along a tunnel. Each bomb hurts it: it cries, blackens, and pauses. At last it has hardly any
/// strength left, and the next bomb wins the level. When it gets to the king it opens its mouth, and bites.
public sealed class HeadDragonCharacter : GameComponent
{
    [Designer] ScriptableEventNoParam winLevel, loseLevel;
    [Designer] ScriptableEventNoParam enemyDieEvent;
    [Designer] SkeletalAnimation ske;
    [Designer] string animHurt;
    [Designer] string animPush;
    [Designer] string animDead;
    [Designer] string animBite;
    /// Its mouth while the king is right before it.
    [Designer] string animGape;
    /// What it looks like after the first bomb, the second, and so on.
    [Designer] string[] scars = [];
    /// From the first bomb on.
    [Designer] SceneObject? smoke;
    [Designer] Audio? cry;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] int maxHeal;
    [Designer] float speedPush = 0.1f;
    /// When only one more bomb is needed. At 0 it gets no farther.
    [Designer] float lastSpeed;
    [Designer] Image healBar;
    [Designer] Collider box;
    [Designer] RigidBody rigid;
    /// Shows how much of its way to the king it has behind it.
    [Designer] Slider? wayBar;
    /// Until it can bite him.
    [Designer] float way;

    /// Where its teeth meet.
    [Designer] ParticleSystem? flash;
    [Designer] Audio? snap;

    /// So far before the king it opens its mouth.
    const float Appetite = 0.9f;
    const int MouthTrack = 1;
    /// Of its nose.
    const float Height = 1.3f;

    int currentHeal;
    bool isPushing;
    float speed;
    float start;
    Overlay mouth;

    float Walked => Math.Abs(Transform.Position.X - start);
    bool IsAtKing => way > 0 && Walked > way - Appetite;

    public void PlayHurtByBomb()
    {
        isPushing = false;
        currentHeal--;
        sfxPlayEvent.Play(cry);
        smoke?.SetActive(true);
        if (scars.Length > 0) ske.ChangeSkin(scars[Math.Min(maxHeal - currentHeal, scars.Length) - 1]);
        healBar.FillAmount = (currentHeal + 1f) / (maxHeal + 1);           // empty only when it is dead
        if (currentHeal < 0) PlayDead();
        else Show(animHurt, loop: false).Completed += _ => GoOn();
    }

    public void PlayDead()
    {
        mouth.Play("");
        Show(animDead, loop: false);
        enemyDieEvent.Raise();
        winLevel.Raise();
        rigid.Type = BodyType.Static;
        box.Enabled = false;
        wayBar?.SceneObject.SetActive(false);
        healBar.Transform.Parent!.SceneObject.SetActive(false);
    }

    public void StopOnWinLose() => isPushing = false;

    protected override void OnCreated()
    {
        currentHeal = maxHeal;
        mouth = new(ske, MouthTrack);
        Listen(winLevel, loseLevel, StopOnWinLose);
        Listen(loseLevel, Bite);
    }

    protected override void OnStarted()
    {
        isPushing = true;
        speed = speedPush;
        start = Transform.Position.X;
        Show(animPush, loop: true);
    }

    protected override void Tick()
    {
        // The middle of so long a neck is far away when its teeth are near.
        if (currentHeal >= 0) Spectacle.Tell(ESight.Foe, Transform.Position2D + new Vector2(0, Height));
        if (!isPushing) return;
        var direction = ske.Transform.LocalScale.X > 0 ? 1 : -1;
        Transform.Position += new Vector3(direction * speed * DangerTime.Delta, 0, 0);
        if (wayBar != null) wayBar.NormalizedValue = Walked / way;
        if (IsAtKing) mouth.Play(animGape);
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (currentHeal >= 0 && contact.SceneObject.GetComponent<BombLevelHeadDragon>() != null) PlayHurtByBomb();
    }

    void Bite()
    {
        if (!IsAtKing || currentHeal < 0) return;
        mouth.Play("");
        Show(animBite, loop: false);
        flash?.Play();
        sfxPlayEvent.Play(snap);
    }

    /// It gathers strength for one round before it moves again.
    void GoOn()
    {
        var isReady = false;
        Show(animPush, loop: true).Completed += _ =>
        {
            if (isReady || currentHeal < 0) return;
            if (currentHeal == 0) speed = lastSpeed;
            isReady = isPushing = true;
        };
    }

    TrackEntry Show(string animation, bool loop)
    {
        ske.Initialize(overwrite: false);
        return ske.AnimationState!.SetAnimation(0, animation, loop);
    }
}

/// A bomb that goes off at the dragon's head. On the floor its fuse burns down, and only a head close by has anything of it.
/// Switched off and on again, it is whole.
public sealed class BombLevelHeadDragon : GameComponent
{
    [Designer] ParticleSystem exploreEffect;
    [Designer] SpriteRenderer spriteBomb;
    /// The lit fuse.
    [Designer] SceneObject effectFire;
    /// Until its smoke has gone.
    [Designer] float timeDissableWhenExplore = 1.6f;
    [Designer] Collider coll;
    [Designer] RigidBody rigid;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundExplode;
    [Designer] LayerMask floor;
    [Designer] float secondsOnFloor = 1;
    [Designer] float reach = 1.5f;
    /// How far its fire is seen, and the screen shakes.
    [Designer] float fireReach = 2.7f;
    [Designer] Vector2 shake = new(0.16f, 0.22f);
    [Designer] float shakeSeconds = 0.4f;

    readonly List<Collider> near = [];
    Tween fuse, vanishing;

    public void Explore()
    {
        fuse.Stop();
        coll.Enabled = false;
        rigid.Velocity = Vector2.Zero;
        rigid.Type = BodyType.Kinematic;
        ShowBomb(false);
        Blast.Show(exploreEffect, Transform.Position2D, fireReach);
        exploreEffect.Play();
        Camera.Main?.Shake(shake, shakeSeconds);
        sfxPlayEvent.Play(soundExplode);
        vanishing = Tween.Delay(timeDissableWhenExplore, () => SceneObject.SetActive(false), this);
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (contact.SceneObject.GetComponent<HeadDragonCharacter>() != null) Explore();
        else if (floor.Contains(contact.SceneObject.Layer) && !fuse.IsAlive) fuse = Tween.Delay(secondsOnFloor, GoOffOnFloor, this);
    }

    protected override void OnDisabled()
    {
        fuse.Stop();
        vanishing.Stop();
        rigid.Type = BodyType.Dynamic;
        ShowBomb(true);
        exploreEffect.Clear();
        coll.Enabled = true;
    }

    void GoOffOnFloor()
    {
        Explore();
        Physics.OverlapCircle(Transform.Position2D, reach, Layers.Mask("Enemy"), near);
        foreach (var one in near) one.GetComponent<HeadDragonCharacter>()?.PlayHurtByBomb();
    }

    void ShowBomb(bool isWhole)
    {
        spriteBomb.SceneObject.SetActive(isWhole);
        effectFire.SetActive(isWhole);
        exploreEffect.SceneObject.SetActive(!isWhole);
    }
}
