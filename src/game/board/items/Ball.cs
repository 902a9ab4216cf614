namespace Lavafall;

/// A thing that falls and rolls: a coin, a key, a potion, a rock. Once in its life it is lost or collected; whichever
/// comes first counts. What liquids do to it is the business of its BallCollision, which it brings along when it wakes.
public class Ball : GameComponent, IBomber
{
    /// How fast it flies to a point when it isn't faster already.
    const float FlySpeed = 15;

    [Designer] EBallType type;
    [Designer] SpriteRenderer? model;
    /// Shown where a floor swallows it.
    [Designer] SceneObject? fxCollection;

    Tween myTween;

    public Action<Ball>? ActionBallOut;
    public Action<Ball>? ActionBallCompleted;
    /// Every solid contact, with the other object.
    public Action<SceneObject>? ActionCollision2D;

    public EBallType Type => type;
    public SpriteRenderer? Model => model.Alive();
    public SceneObject? FxCollection => fxCollection.Alive();
    public RigidBody Rig { get; private set; }
    public CollisionComponent? Collision { get; private set; }
    public bool IsOutBound { get; private set; }
    public bool IsComplete { get; private set; }

    /// Set by the first receptacle whose door it passes.
    public bool IsThroughCheckBox { get; set; }

    /// What the player is told when too many have gone like this. Fire counts a coin only once, though many drops touch it
    /// in one step.
    internal ELossReason LostBy { get; set; } = ELossReason.CoinsLost;

    public virtual SceneObject GameObj => SceneObject;

    public virtual void MoveToTarget(Vector3 position, Action? onDone) =>
        Fly(Tween.Position(Transform, position,
            Vector3.Distance(Transform.Position, position) / Math.Max(FlySpeed, Rig.Velocity.Length())), onDone);

    public virtual void MoveToTarget(Vector3 position, float speed, Action? onDone) =>
        Fly(Tween.Position(Transform, position,
            (Vector3.Distance(Transform.Position, position) / speed, Ease.OutExpo)), onDone);

    public virtual void LocalMoveToTarget(Vector3 localPosition, float speed, Action? onDone) =>
        Fly(Tween.LocalPosition(Transform, localPosition,
            (Vector3.Distance(Transform.LocalPosition, localPosition) / speed, Ease.OutExpo)), onDone);

    /// Lost.
    public virtual void BallOutSide()
    {
        if (IsOutBound || IsComplete) return;
        IsOutBound = true;
        ActionBallOut?.Invoke(this);
    }

    /// Collected.
    public virtual void BallComplete()
    {
        if (IsOutBound || IsComplete) return;
        IsComplete = true;
        ActionBallCompleted?.Invoke(this);
    }

    public void UpdateLayerModel(int order)
    {
        if (model != null) model.SortingOrder = order;
    }

    public virtual void Explode()
    {
        SceneObject.SetActive(false);
        BallOutSide();
    }

    public virtual void Vibrate(Vector3 center, float force) =>
        Rig.AddForce(Blast.Away(center, Transform.Position) * force);

    /// A new life for one that comes out of a pool: nothing has happened to it, and nobody listens yet.
    protected void Renew()
    {
        IsOutBound = IsComplete = IsThroughCheckBox = false;
        LostBy = ELossReason.CoinsLost;
        ActionBallOut = ActionBallCompleted = null;
        ActionCollision2D = null;
    }

    protected override void OnCreated()
    {
        Rig = SceneObject.GetComponentInChildren<RigidBody>(includeInactive: true)
            ?? throw new InvalidOperationException($"{Name} needs a RigidBody to fall.");
        Collision = SceneObject.GetComponentInChildren<CollisionComponent>(includeInactive: true);
        if (Collision != null) Collision.actionCollisionEnter += other => ActionCollision2D?.Invoke(other);
        if (GetComponent<BallCollision>() != null) return;
        var rules = SceneObject.AddComponent<BallCollision>();
        (rules.Ball, rules.PercentSpawnFx) = (this, 0.5f);
    }

    /// A little push, so that a stack doesn't stand like a tower.
    protected override void OnStarted() => Rig.AddForce(BoardChance.InsideCircle() * 5);

    protected override void OnDisabled() => myTween.Stop();

    void Fly(Tween flight, Action? onDone)
    {
        myTween = flight;
        if (onDone != null) flight.OnComplete(onDone);
    }
}
