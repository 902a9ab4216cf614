namespace Lavafall;

/// A gate at the edge of a board. It closes when the board has come in; the way out opens with the win. Somebody whom a
/// mighty blow throws at the king's gate breaks it.
public abstract class BaseGate : GameComponent, ILevelGate
{
    /// Its height is that of the gate.
    [Designer] protected SpriteRenderer gateSprite;
    /// The part that moves.
    [Designer] protected Transform gate;
    /// On the solid part.
    [Designer] CollisionComponent? collision;
    [Designer] protected bool isCloseFromStart;
    /// How long it takes to open or close.
    [Designer] protected float rotateDuration = 0.5f;
    /// It keeps the place and the height that it was given.
    [Designer] bool isPreventAutoScalingAndPositioning;
    /// Floors and ceilings.
    [Designer] LayerMask layerRaycast;
    [Designer] SceneObject? breakGateFx;
    /// Its pieces, each in its place.
    [Designer] SceneObject? rubble;
    [Designer] Audio? soundPunchGate;
    [Designer] Audio? soundBreakGate;
    [Designer] protected ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] GateRuntimeSetSO gateRuntime;

    bool isClosed, isMoving;

    public virtual Vector3 Position => Transform.Position;

    /// The hero leaves through it.
    protected virtual bool IsExit => false;

    protected float Height => gateSprite.Bounds.Height;

    public virtual void Open() => Use(close: false);
    public virtual void Close() => Use(close: true);
    public virtual void Vibrate() => Transform.RattleSoon(PlayBlow);

    public void Break()
    {
        breakGateFx.Alive()?.SetActive(true);
        sfxPlayEvent.Play(soundBreakGate);
        if (rubble != null) Rubble.Leave(rubble, Transform, Transform.Position2D);
        SceneObject.SetActive(false);
    }

    protected abstract void SetUp();
    protected abstract Tween Move(bool close);

    protected void PlayBlow() => sfxPlayEvent.Play(soundPunchGate);

    protected override void OnCreated()
    {
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Close);
        if (IsExit) Listen(winLevelEvent, Open);
        if (collision != null) collision.actionCollisionEnter += FeelBody;
    }

    protected override void OnEnabled() => gateRuntime.Add(this);
    protected override void OnDisabled() => gateRuntime.Remove(this);

    /// All walls stand by now.
    protected override void OnStarted()
    {
        if (!isPreventAutoScalingAndPositioning) Transform.FitBetweenFloorAndCeiling(Height, layerRaycast);
        Transform.PutBeside(breakGateFx);
        SetUp();
    }

    /// A call that comes while it moves is lost.
    void Use(bool close)
    {
        if (isMoving || isClosed == close) return;
        isMoving = true;
        Move(close).OnComplete(() => (isClosed, isMoving) = (close, false));
    }

    void FeelBody(SceneObject other)
    {
        if (other.GetComponentInParent<KingCharacter>() is { LoseType: ECharacterDieReason.PoweredUpMeleeAttack }) Break();
    }
}

/// The gates of the running level, for its scripts.
public sealed class GateRuntimeSetSO : RuntimeSetSO<ILevelGate>;

/// Where it stands, heroes stop.
public sealed class StopGate : GameComponent;
