using System.Linq;

namespace Lavafall.Engine.Particles;

/// Which layers of an effect are shown.
public enum ParticlePart
{
    Whole,
    Front,

    /// Those that are behind who stands there: the smoke of a blast whose fire covers him.
    Back,
}

/// Shows an effect at its object, on the board or in the interface. It sends out and moves its particles in the late
/// step, when everything else has taken its place. What has been sent out lives on when the effect is stopped; all is
/// gone when its object is switched off.
public sealed class ParticleSystem : Renderer, IShown
{
    [Designer] ParticleEffect effect;
    [Designer] ParticlePart part;
    [Designer] bool playWhenEnabled = true;

    ParticleEmitter[] emitters = [];
    Hollow? hollow;

    /// A particle has reached a force field. Raised once for each of them.
    public event Action? ParticleHit;

    public ParticleEffect Effect
    {
        get => effect;
        set
        {
            effect = value;
            emitters = [];
        }
    }

    public ExternalForces ExternalForces { get; } = new();

    /// Where it is played next. Only for effects on the board.
    public Hollow? Hollow
    {
        get => hollow;
        set
        {
            hollow?.Dispose();
            hollow = value;
            foreach (var emitter in Emitters) emitter.Hollow = value;
        }
    }

    /// Particles that live now.
    public int ParticleCount
    {
        get
        {
            var count = 0;
            foreach (var emitter in emitters) count += emitter.Count;
            return count;
        }
    }

    /// Whether new particles are still to come.
    public bool IsPlaying => Array.Exists(emitters, static emitter => emitter.IsEmitting);
    public bool IsAlive => IsPlaying || ParticleCount > 0;

    /// The most that live at the same time in the first layer, which is the one that is counted.
    public int MaxParticles
    {
        get => Main.Max;
        set => Main.Max = value;
    }

    /// Switched off, a running effect ends with its present round.
    public bool Loop
    {
        get => Main.Loop;
        set
        {
            foreach (var emitter in Emitters) emitter.Loop = value && emitter.Layer.loop;
        }
    }

    /// New particles get a size between these two. The other layers keep their proportion to the first.
    public Vector2 StartSize
    {
        get => Main.Size;
        set
        {
            var usual = Main.Layer.size;
            var share = usual.X + usual.Y > 0 ? (value.X + value.Y) / (usual.X + usual.Y) : 1;
            foreach (var emitter in Emitters) emitter.Size = emitter.Layer.size * share;
            Main.Size = value;
        }
    }

    /// The area in which particles begin, of all layers that have one.
    public Vector2 ShapeSize
    {
        get => Main.ShapeSize;
        set
        {
            foreach (var emitter in Emitters)
                if (emitter.Layer.shapeSize != Vector2.Zero) emitter.ShapeSize = value;
        }
    }

    ParticleEmitter Main => Emitters[0];

    internal ParticleEmitter[] Emitters
    {
        get
        {
            if (emitters.Length > 0) return emitters;
            return emitters = [.. effect.Layers.Where(layer => part == ParticlePart.Whole || layer.isBehind == (part == ParticlePart.Back))
                .Select((layer, i) => new ParticleEmitter(layer, InstanceId * 31 + i))];
        }
    }

    /// Begins anew; particles that are flying fly on.
    public void Play()
    {
        foreach (var emitter in Emitters) emitter.Start();
    }

    /// No new particles.
    public void Stop()
    {
        foreach (var emitter in emitters) emitter.Stop();
    }

    /// Takes away all that are flying.
    public void Clear()
    {
        foreach (var emitter in emitters) emitter.Clear();
    }

    /// Only those in these places on the board.
    public void Clear(Predicate<Vector2> isThere)
    {
        foreach (var emitter in emitters) emitter.Clear(isThere);
    }

    /// Sends out this many particles of the first layer now.
    public void Emit(int count) => Main.Emit(count, PlaceOf(Main.Layer), ScaleOf(Main.Layer));

    protected internal override void OnEnabled()
    {
        if (playWhenEnabled) Play();
    }

    protected internal override void OnDisabled()
    {
        Stop();
        Clear();
    }

    protected internal override void OnDestroyed() => hollow?.Dispose();

    protected internal override void LateTick() => Advance(Time.Delta);

    internal void Advance(float seconds)
    {
        var fields = ExternalForces.Active;
        var room = effect.staysInRoom && IsAlive && Transform is not UIRect ? Enclosure.Around(Transform.Position2D) : null;
        var hits = 0;
        foreach (var emitter in emitters)
            hits += emitter.Advance(seconds, PlaceOf(emitter.Layer), ScaleOf(emitter.Layer), fields,
                room, emitter.Layer.attached ? Transform.ToWorld : Matrix3x2.Identity);
        for (; hits > 0; hits--) ParticleHit?.Invoke();
    }

    public override Rect Bounds
    {
        get
        {
            var all = Rect.Around(Transform.Position2D, Vector2.Zero);
            foreach (var emitter in emitters)
                foreach (ref readonly var particle in emitter.Particles)
                {
                    var at = emitter.Layer.attached ? Transform.TransformPoint(particle.Position) : particle.Position;
                    all = all.Encapsulate(Rect.Around(at, new(particle.Size)));
                }
            return all;
        }
    }

    /// Flames behind the board burn on.
    internal override bool AddLooks(ref HashCode looks) => base.AddLooks(ref looks) && !IsAlive;

    /// On the board. An effect in the interface is drawn in its place there.
    internal override void Paint(WorldPainter painter)
    {
        if (Transform is UIRect || !IsAlive) return;
        var room = effect.staysInRoom ? Enclosure.Around(Transform.Position2D, SortingOrder) : null;
        var reachesOut = room?.Holds(Bounds) == false;
        if (reachesOut) painter.BeginIn(room!);
        foreach (var emitter in emitters)
        {
            var light = emitter.Layer.Flies || emitter.Count == 0 ? null : hollow;
            light?.Clip(painter.BeginPlain(), painter.ToView);
            painter.Batch.Draw(emitter, emitter.Layer.attached ? Transform.ToWorld * painter.ToView : painter.ToView, Color, ClearFor(emitter.Layer, painter));
            if (light != null) painter.EndIn();
        }
        if (reachesOut) painter.EndIn();
    }

    Vector2[] ClearFor(ParticleLayer layer, WorldPainter painter) =>
        layer.attached && painter.Clear.Length > 0 ? Array.ConvertAll(painter.Clear, Transform.InverseTransformPoint) : painter.Clear;

    /// Only those that neither light nor shadow change, for the map of these.
    internal void PaintUnlit(WorldPainter painter)
    {
        if (Transform is UIRect) return;
        foreach (var emitter in emitters)
            if (emitter.Layer.isUnlit && emitter.Count > 0)
                painter.Batch.Draw(emitter, emitter.Layer.attached ? Transform.ToWorld * painter.ToView : painter.ToView, Color);
    }

    /// Particles fly far from their source; those out of sight cost little.
    Rect IShown.PaintedArea => Rect.Around(Vector2.Zero, new(10000));

    void IShown.Paint(in Brush brush)
    {
        foreach (var emitter in emitters) brush.DrawParticles(emitter, Color);
    }

    /// Attached particles live in the object's own units, the others on the board.
    Matrix3x2 PlaceOf(ParticleLayer layer)
    {
        var units = Matrix3x2.CreateScale(OwnUnits);
        return layer.attached ? units : units * Transform.ToWorld;
    }

    /// Where the object is narrow, particles are small, and fly further along it than across.
    float ScaleOf(ParticleLayer layer) => layer.attached ? OwnUnits
        : OwnUnits * Math.Min(Transform.WorldScale.Y, MathF.Abs(Transform.WorldScale.X));

    /// Effects are written in world units; interface objects have smaller ones.
    float OwnUnits => Transform is UIRect ? Screen.UnitsPerWorldUnit : 1;
}
