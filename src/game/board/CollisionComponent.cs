namespace Orvane.Component;

/// Sits on a collider and hands its contacts on to whoever subscribed, most often a component further up. It filters
/// nothing. Subscribers are called during the contact messages after a fixed step, with the other collider's object.
public sealed class CollisionComponent : GameComponent
{
    // Fields, not events: a bomb checker takes the place of all other subscribers in the same way.
    public Action<SceneObject>? actionTriggerEnter;
    public Action<SceneObject>? actionTriggerStay;
    public Action<SceneObject>? actionTriggerExit;
    public Action<SceneObject>? actionCollisionEnter;
    public Action<SceneObject>? actionCollisionStay;
    public Action<SceneObject>? actionCollisionExit;

    /// After actionCollisionEnter, with the point and the speed of the impact.
    public Action<Contact>? actionCollisionEnter2D;

    /// The other collider of the latest trigger report of any kind.
    public Collider? Collider2D { get; private set; }

    /// The latest report of a solid contact.
    public Contact Collision2D { get; private set; }

    /// The point of the latest trigger's collider that is nearest to this object.
    public Vector2 ContactPointCollider => Collider2D.Alive()?.ClosestPoint(Transform.Position2D) ?? default;

    /// The first point of the latest solid contact; zero when the two had moved apart.
    public Vector2 ContactPointCollision => Collision2D.Point;

    protected override void OnTriggerEnter(Collider other) => Tell(actionTriggerEnter, other);
    protected override void OnTriggerStay(Collider other) => Tell(actionTriggerStay, other);
    protected override void OnTriggerExit(Collider other) => Tell(actionTriggerExit, other);

    protected override void OnContactEnter(Contact contact)
    {
        Tell(actionCollisionEnter, contact);
        Listeners.Call(actionCollisionEnter2D, contact);
    }

    protected override void OnContactStay(Contact contact) => Tell(actionCollisionStay, contact);
    protected override void OnContactExit(Contact contact) => Tell(actionCollisionExit, contact);

    void Tell(Action<SceneObject>? subscribers, Collider other)
    {
        Collider2D = other;
        Listeners.Call(subscribers, other.SceneObject);
    }

    void Tell(Action<SceneObject>? subscribers, in Contact contact)
    {
        Collision2D = contact;
        Listeners.Call(subscribers, contact.SceneObject);
    }
}
