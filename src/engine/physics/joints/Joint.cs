using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Ties the RigidBody of its object to another one, or to the board: then it holds to the object's parent, so that
/// a board that is moved takes its ropes along. It begins to hold in the first fixed step after it is switched on,
/// with both objects where they are then.
public abstract class Joint : Component, IFieldHooks, IRostered
{
    [Designer] RigidBody? connectedBody;
    [Designer] Vector2 anchor;
    [Designer] Vector2? connectedAnchor;
    [Designer] float? restAngle;
    [Designer] bool collideConnected;

    BodyLink own = null!;
    Transform? board;
    Solver.Joint? made;
    Vector2 farAnchor;

    /// None: the board itself.
    public RigidBody? ConnectedBody
    {
        get => connectedBody;
        set
        {
            Change(ref connectedBody, value);
            LetGo();
        }
    }

    /// Where the joint holds this object, in its own units.
    public Vector2 Anchor { get => anchor; set => Change(ref anchor, value); }

    /// Where it holds the other one, in that one's units (without one, in those of the parent).
    /// If it is not set, the joint holds where its own anchor is when it begins.
    public Vector2? ConnectedAnchor
    {
        get => connectedAnchor ?? (made != null ? farAnchor : null);
        set
        {
            Change(ref connectedAnchor, value);
            LetGo();
        }
    }

    public bool CollideConnected { get => collideConnected; set => collideConnected = value; }

    /// A value that makes no sense is refused, and nothing has changed.
    private protected void Change<T>(ref T field, T value)
    {
        var before = field;
        field = value;
        try { Check(); }
        catch
        {
            field = before;
            throw;
        }
    }

    private protected virtual void Check()
    {
        Require.Finite(anchor, "anchor", this);
        Require.Finite(connectedAnchor ?? default, "connected anchor", this);
        Require.Finite(restAngle ?? 0, "rest angle", this);
        if (connectedBody is not null && ReferenceEquals(connectedBody.SceneObject, SceneObject))
            throw new ArgumentException(
                $"{this}: an object can't be joined to itself. Leave connectedBody out to join it to the board.");
    }

    private protected abstract Solver.Joint Make(Body other, Body own, Vector2 worldPoint);

    /// Hands the current settings to the solver's joint.
    private protected virtual void Apply(Solver.Joint joint) { }

    /// Before each step: sizes may have changed, and the board may have moved.
    internal void Follow()
    {
        if (connectedBody is { IsDestroyed: true }) return;        // cut off, not tied to the board instead
        if (made != null && !ReferenceEquals(board, Transform.Parent)) LetGo();
        if (made == null && !TryHold()) return;
        made!.AnchorB = own.ToBody(anchor);
        made.AnchorA = connectedBody is null ? OnBoard(farAnchor) : connectedBody.Link.ToBody(farAnchor);
        made.CollideConnected = collideConnected;
        Apply(made);
    }

    /// It waits for a body that has not been active yet, and for objects to have a size: on a board that is about to
    /// grow in there are no places to hold.
    bool TryHold()
    {
        if (connectedBody is not null && (connectedBody.State & ComponentState.Created) == 0) return false;
        board = Transform.Parent;
        var other = connectedBody is null ? board : connectedBody.Transform;
        if (!HasSize(Transform) || other is not null && !HasSize(other)) return false;

        var point = Transform.TransformPoint(anchor);
        farAnchor = connectedAnchor ?? other?.InverseTransformPoint(point) ?? point;
        var world = Runtime.Current.Physics.World;
        made = world.Add(Make(connectedBody is null ? world.Ground : connectedBody.Body, own.Body, point));
        // A copy of a rope that hangs bent must not take the bend for its rest.
        if (restAngle is { } rest) made.RestAngle = rest * Angles.ToRadians;
        else restAngle = made.RestAngle * Angles.ToDegrees;
        return true;
    }

    Vector2 OnBoard(Vector2 place) => board?.TransformPoint(place) ?? place;

    static bool HasSize(Transform at) => ShapeFit.HasSize(at.ToWorld);

    void LetGo()
    {
        if (made != null) Runtime.Current.Physics.World.Remove(made);
        made = null;
    }

    protected internal override void OnCreated()
    {
        if (GetComponent<RigidBody>() is not { } body)
            throw new InvalidOperationException($"{this} needs a RigidBody on its own object.");
        own = body.Link;
    }

    protected internal override void OnEnabled()
    {
        if (own != null) Runtime.Current.Physics.Joints.Add(this);
    }

    protected internal override void OnDisabled()
    {
        Runtime.Current.Physics.Joints.Remove(this);
        LetGo();
    }

    int IRostered.Slot { get; set; } = -1;

    void IFieldHooks.AfterFieldsLoaded() => Check();
}
