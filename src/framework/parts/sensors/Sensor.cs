namespace Orvane.Component;

/// Looks for colliders at fixed steps while it is switched on, and tells each one once. A pulse switches it on and
/// lets it tell everything again.
public abstract class Sensor : GameComponent
{
    /// Scans in every so many fixed steps.
    [Designer] int raycastRate = 1;
    [Designer] protected LayerMask layer;
    [Designer] ScriptableEventNoParam? pulseEvent;
    [Designer] ScriptableEventNoParam? stopEvent;
    [Designer] bool stopAfterFirstHit;
    [Designer] bool detectOnStart = true;

    /// The places of the sensor are counted from here. Its own colliders are not seen.
    [Designer] Transform? source;
    [Designer] ScriptableEventSceneObject? detectedEvent;

    readonly HashSet<Collider> _hitObjects = [];
    readonly List<RayHit> _hits = [];
    int _frames;

    protected bool isPlaying;

    private protected bool HasSource => source != null;
    private protected abstract void Scan();
    private protected virtual void Init() { }

    public virtual void Pulse()
    {
        _hitObjects.Clear();
        isPlaying = true;
    }

    public virtual void Stop() => isPlaying = false;

    protected virtual void Register()
    {
        if (pulseEvent != null) pulseEvent.OnRaised += Pulse;
        if (stopEvent != null) stopEvent.OnRaised += Stop;
    }

    protected virtual void Unregister()
    {
        if (pulseEvent != null) pulseEvent.OnRaised -= Pulse;
        if (stopEvent != null) stopEvent.OnRaised -= Stop;
    }

    protected override void OnCreated()
    {
        Init();
        if (detectOnStart) Pulse();
    }

    protected override void OnEnabled() => Register();
    protected override void OnDisabled() => Unregister();

    protected override void FixedTick()
    {
        if (!isPlaying || raycastRate == 0 || ++_frames % raycastRate != 0) return;
        _frames = 0;
        Scan();
    }

    private protected Vector2 ToWorld(Vector2 place) => source == null ? place : source.TransformPoint(place);

    /// Tells what lies between two points of the world.
    private protected void Look(Vector2 from, Vector2 to)
    {
        Physics.LinecastAll(from, to, layer, _hits);
        for (var i = 0; i < _hits.Count; i++) HandleHit(_hits[i].Collider);
    }

    /// Stopping does not end the present scan: all that it has found is told.
    private protected void HandleHit(Collider collider)
    {
        if (collider.IsDestroyed || ReferenceEquals(collider.Transform, source) || !_hitObjects.Add(collider)) return;
        detectedEvent?.Raise(collider.SceneObject);
        if (stopAfterFirstHit) Stop();
    }
}
