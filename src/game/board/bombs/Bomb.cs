namespace Lavafall;

/// Goes off when something touches it and there is something to catch, or when its Fuse has burnt down. One that is caught by
/// another bomb only pops.
public sealed class Bomb : GameComponent, IHavoc, IBomber, IPinMap
{
    const float SecondsToLoss = 1, SecondsToGoOut = 0.15f;

    [Designer] BombRuntimeS0 bombRuntimeS0;
    [Designer] float radiusExplosion = 4;
    /// Within it things are pushed, and other bombs set off.
    [Designer] float radiusVabration = 6;
    [Designer] float force = 5;
    /// How far the screen shakes.
    [Designer] Vector2 shake = new(0.16f, 0.22f);
    [Designer] float shakeSeconds = 0.4f;
    /// The body: the middle of the blast, and what disappears.
    [Designer] Collider collider2d;
    [Designer] LayerMask explodeMask;
    /// What neither sets it off nor lets the blast through.
    [Designer] LayerMask noExplodeMask;
    [Designer] SceneObject effect;
    /// How far the ring of the effect goes. It is shown as large as what the blast reaches.
    [Designer] float effectRadius = 3.8f;
    /// How far from the middle it begins to look around.
    [Designer] float offset = 0.3f;
    [Designer] CollisionComponent collision;
    [Designer] CollisionComponent triggerCollision;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundExplode;
    [Designer] LossChannel loseLevelEvent;
    /// The level is lost when it has gone off without catching anything.
    [Designer] bool isNeeded = true;

    bool exploded;

    /// With all that the blast has caught. A bomb that only pops has caught nothing.
    public Action<List<IBomber>>? ActionExplosion;
    public Action<List<IBomber>>? ActionVibration;

    internal float Reach => radiusExplosion;
    public Vector2 ExplosionCenter => collider2d.Bounds.Center;
    public SceneObject GameObj => collider2d.SceneObject;

    public void Explode()
    {
        if (exploded) return;
        exploded = true;
        ShowEffect();
        GameObj.SetActive(false);
        ActionExplosion?.Invoke([]);
    }

    /// It goes out, and harms nobody.
    internal void Fizzle()
    {
        if (exploded) return;
        exploded = true;
        Leavings.Puff(new(ExplosionCenter, 0));
        GameObj.Need<RigidBody>().Simulated = false;
        if (GetComponent<Fuse>() is { } fuse) fuse.Enabled = false;
        GameObj.ShrinkAway(SecondsToGoOut);
    }

    public void Vibrate(Vector3 center, float force) { }

    /// Something has touched it that may set it off.
    public void CheckCollision(Collider other) => DoExplode(null);

    /// `otherExploder` goes with it, wherever it is.
    public void DoExplode(IBomber? otherExploder)
    {
        if (exploded) return;
        var sight = new BlastSight(ExplosionCenter, offset, noExplodeMask);
        var caught = Within<IBomber>(radiusExplosion);
        caught.RemoveAll(one => ReferenceEquals(one.GameObj, GameObj)
            || one is Ball { Type: EBallType.Dirty or EBallType.Water }
            || !sight.Reaches(one));
        LavaPool.Complete(caught);
        if (otherExploder != null && !caught.Contains(otherExploder)) caught.Add(otherExploder);
        if (caught.Count == 0) return;

        exploded = true;
        ShowEffect();
        sfxPlayEvent.Raise(soundExplode);
        ActionExplosion?.Invoke(caught);
        ThrownLiquid.Show(caught, ExplosionCenter);
        foreach (var one in caught)
        {
            one.Explode(SceneObject);
            (one as Ball)?.BallOutSide();
        }
        Push();
        foreach (var bomb in Within<Bomb>(radiusVabration)) bomb.DoExplode(null);
        GameObj.SetActive(false);
    }

    /// Its time is up, whoever is near.
    internal void GoOff()
    {
        DoExplode(null);
        if (exploded) return;
        sfxPlayEvent.Raise(soundExplode);
        Explode();
        if (!isNeeded) return;
        LossPhoto.Keep(GameObj, new Loss(ELossReason.WastedBomb, GameObj).Message?.Text);
        After(SecondsToLoss, () => loseLevelEvent.Raise(ELossReason.WastedBomb, GameObj));
    }

    protected override void OnCreated()
    {
        collision.actionCollisionEnter2D += contact => CheckContact(contact.Collider);
        triggerCollision.actionTriggerEnter += _ => CheckContact(triggerCollision.Collider2D!);
        effect.SetActive(false);
        bombRuntimeS0.Add(this);
    }

    protected override void OnDestroyed() => bombRuntimeS0.Remove(this);

    void CheckContact(Collider other)
    {
        var touched = other.SceneObject;
        if (noExplodeMask.Contains(touched.Layer)) Rules.Of(Kind.Explosive).Follow(this, touched);
        else if (touched.Layer != BoardLayers.Input && touched.Tag != "Portal") CheckCollision(other);
    }

    void Push()
    {
        var pushed = Within<IBomber>(radiusVabration);
        foreach (var one in pushed) one.Vibrate(GameObj.Transform.Position, force);
        ActionVibration?.Invoke(pushed);
    }

    /// It stays when the body is gone. The board shakes a little.
    void ShowEffect()
    {
        Camera.Main?.Shake(shake, shakeSeconds);
        effect.Transform.Parent = GameObj.Transform.Parent;
        effect.Transform.LocalScale = new(radiusExplosion / effectRadius / MathF.Abs(GameObj.Transform.Parent?.WorldScale.Y ?? 1));
        Blast.Show(effect.Need<ParticleSystem>(), ExplosionCenter, radiusExplosion);
    }

    List<T> Within<T>(float radius) where T : class => Blast.Within<T>(ExplosionCenter, radius, explodeMask);
}
