/*
 * Builds the objects that the physics tests share. At makes the bare object, On adds a component
 * to it, and Ball and Box combine both into something with a collider. Ear is added where a test
 * wants to know about contacts: it keeps a list of short notes and can react to each one through
 * Answer.
 */
namespace Lavafall.Engine.Tests;

/// Objects with bodies and colliders, and an ear that writes down what they are told.
static class Things
{
    /// <summary>
    /// The settings are applied when the component is already on its object, and before the caller
    /// gets it back.
    /// </summary>
    internal static T On<T>(SceneObject node, Action<T>? set = null) where T : Component, new()
    {
        var part = node.AddComponent<T>();
        set?.Invoke(part);
        return part;
    }

    /// <summary>
    /// The place is relative to the parent, or to the world if there is none.
    /// </summary>
    internal static SceneObject At(string name, float x, float y, Transform? parent = null)
    {
        var node = new SceneObject(name, parent);
        node.Transform.LocalPosition = new(x, y, 0);
        return node;
    }

    internal static SceneObject Ball(float x, float y, float radius = 0.5f, BodyType type = BodyType.Dynamic)
    {
        var ball = At("ball", x, y);
        On<RigidBody>(ball).Type = type;
        On<CircleCollider>(ball).Radius = radius;
        return ball;
    }

    internal static SceneObject Box(string name, float x, float y, float width, float height, BodyType? type = null)
    {
        var box = At(name, x, y);
        // Without a type the box gets no body at all, which differs from a body of type Static.
        if (type is { } moves) On<RigidBody>(box).Type = moves;
        On<BoxCollider>(box).Size = new(width, height);
        return box;
    }
}

sealed class Ear : Component
{
    internal readonly List<string> Heard = [];
    internal Action<SceneObject>? Answer;
    internal Contact LastContact;

    protected internal override void OnTriggerEnter(Collider other) => Hear("in", other);
    protected internal override void OnTriggerExit(Collider other) => Hear("out", other);
    protected internal override void OnContactExit(Contact contact) => Hear("apart", contact.Collider);

    protected internal override void OnContactEnter(Contact contact)
    {
        // Stored before Hear runs, so that Answer can already read it.
        LastContact = contact;
        Hear("hit", contact.Collider);
    }

    void Hear(string what, Collider other)
    {
        // The note comes before the answer, so it remains even if Answer throws or destroys an
        // object. Answer is called for exits too.
        Heard.Add($"{what} {other.SceneObject.Name}");
        Answer?.Invoke(other.SceneObject);
    }
}
