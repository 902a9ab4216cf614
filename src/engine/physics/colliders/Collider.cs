using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// The shape of an object in the physics world. It belongs to the nearest RigidBody above; without one it is static.
/// It follows the size of its object, also a mirrored one. Contacts are told to the components on its own object.
public abstract class Collider : Component, IFieldHooks, IRostered
{
    [Designer] bool isTrigger;
    [Designer] Vector2 offset;
    [Designer] PhysicsMaterial? material;
    [Designer] LayerMask sendsForceTo = LayerMask.Everything;
    [Designer] LayerMask takesForceFrom = LayerMask.Everything;

    internal readonly Shape Shape;
    ShapeFit fit = new();
    BodyLink? link;
    /// Its own static body, while there is no RigidBody above.
    BodyLink? wall;
    int seenMoves, seenLinkChanges, seenLayers;
    bool isMoving;

    private protected Collider() => Shape = new() { Owner = this };

    /// Seen by others, but neither pushes nor is pushed.
    public bool IsTrigger { get => isTrigger; set => Shape.IsTrigger = isTrigger = value; }

    /// The middle of the shape, in the object's own units.
    public Vector2 Offset { get => offset; set => Change(ref offset, value); }

    public PhysicsMaterial? Material
    {
        get => material;
        set
        {
            material = value;
            TakeSettings();
        }
    }

    /// Two push each other only when each has the other's layer in both masks. They are told of the contact all the same.
    public LayerMask SendsForceTo
    {
        get => sendsForceTo;
        set => Shape.SendsForceTo = (uint)(sendsForceTo = value).Bits;
    }

    public LayerMask TakesForceFrom
    {
        get => takesForceFrom;
        set => Shape.TakesForceFrom = (uint)(takesForceFrom = value).Bits;
    }

    /// The body that carries this collider.
    public RigidBody? Body => SceneObject.GetComponentInParent<RigidBody>(includeInactive: true);

    /// The upright rectangle around it, in the world. Without a shape it is a point.
    public Rect Bounds => IsShaped() ? Queries.Bounds(Shape) : Rect.Around(Transform.Position2D, Vector2.Zero);

    /// The nearest point of the collider; the point itself when it lies inside.
    public Vector2 ClosestPoint(Vector2 world) =>
        IsShaped() ? Queries.ClosestPoint(Shape, world) : Transform.Position2D;

    /// The two pass through each other and hear nothing of it, until this is switched off again.
    public void Ignore(Collider other, bool on = true) => Shape.Ignore(other.Shape, on);

    /// Gives the shape its form, in the body's units. False when there is none to give.
    private protected abstract bool Make(in Matrix3x2 toBody);

    /// Changes a field that decides the form. One that makes no sense is refused, and nothing has changed.
    private protected void Change<T>(ref T field, T value)
    {
        var before = field;
        field = value;
        try { Remake(); }
        catch
        {
            field = before;
            Remake();
            throw;
        }
    }

    private protected void Remake()
    {
        fit.Accept();
        Shape.Enabled = ShapeFit.HasSize(fit.ToBody) && Make(fit.ToBody) && IsActiveAndEnabled;
    }

    /// Takes over what scripts did to the object since the last look.
    internal void Follow(bool bodiesChanged = false)
    {
        if (SceneObject.LayerChanges != seenLayers) TakeLayer();
        if (!bodiesChanged && !HasMoved()) return;
        FindPlace();
        isMoving = true;
        if (fit.HasChangedMuch) Refit();
    }

    internal void EndStep()
    {
        if (!isMoving && fit.HasChanged) Refit();
        isMoving = false;
        // The step has moved the body as a whole, which changes nothing for its shapes.
        if (IsOnBody) return;
        _ = Transform.ToWorld;           // only a transform that was read hears of changes above it
        seenMoves = Transform.Changes;
    }

    void Refit()
    {
        try { Remake(); }
        catch (ArgumentException failure) { Log.Failure(failure, this, "following the object's size"); }
    }

    bool IsOnBody => ReferenceEquals(link!.Transform, Transform);
    bool HasMoved() => link!.Changes != seenLinkChanges || !IsOnBody && Transform.Changes != seenMoves;

    /// Finds the body that carries the shape, and where on it the shape is.
    void FindPlace()
    {
        var found = Body is { } body ? body.Link : wall ??= new(Transform, BodyType.Static, this);
        if (!ReferenceEquals(found, link))
        {
            link?.Body.Remove(Shape);
            found.Body.Add(Shape);
            link = found;
        }
        if (ReferenceEquals(found, wall) && IsActiveAndEnabled) wall.Enter(true);
        else wall?.Leave();

        fit.ToBody = IsOnBody ? link.Form : Transform.ToWorld * link.FromWorld;
        seenMoves = Transform.Changes;
        seenLinkChanges = link.Changes;
    }

    void TakeLayer()
    {
        seenLayers = SceneObject.LayerChanges;
        Shape.Layer = SceneObject.Layer;
        Shape.ForgetContacts();
    }

    void TakeSettings()
    {
        Shape.IsTrigger = isTrigger;
        Shape.Friction = material?.Friction ?? PhysicsMaterial.UsualFriction;
        Shape.Bounce = material?.Bounce ?? 0;
        Shape.SendsForceTo = (uint)sendsForceTo.Bits;
        Shape.TakesForceFrom = (uint)takesForceFrom.Bits;
    }

    /// Questions may come before the next step, and to colliders that are switched off.
    bool IsShaped()
    {
        if ((State & ComponentState.Created) == 0 || IsDestroyed) return false;
        if (link == null) FindPlace();
        link!.Follow();
        Follow();
        return Shape.Hulls.Length > 0;
    }

    protected internal override void OnCreated() => TakeSettings();

    protected internal override void OnEnabled()
    {
        Runtime.Current.Physics.Colliders.Add(this);
        TakeLayer();
        FindPlace();
        Remake();
    }

    protected internal override void OnDisabled()
    {
        Runtime.Current.Physics.Colliders.Remove(this);
        Shape.Enabled = false;
        wall?.Leave();
    }

    protected internal override void OnDestroyed()
    {
        link?.Body.Remove(Shape);
        Shape.IgnoreNobody();
        wall?.Destroy();
    }

    int IRostered.Slot { get; set; } = -1;

    void IFieldHooks.AfterFieldsLoaded() => Remake();
}
