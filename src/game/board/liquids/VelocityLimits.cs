/*
 * Caps the speed of bodies in each tick by writing back a clamped velocity. One component gathers
 * the bodies under a board's spawners when the level starts, the other takes the one on its own
 * object, and both go through the same static Limit.
 */
namespace Lavafall;

/// Keeps the balls of all spawners beside it from flying sideways or up too fast. They fall as fast as they like.
public sealed class ElementVelocityLimit : GameComponent
{
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] Vector2 maxVelocity;

    readonly List<RigidBody> elementRigidBodies = [];

    /// <summary>
    /// Only direct children of a spawner count, and those added later go unlimited until this runs
    /// again; a repeated run adds no body twice.
    /// </summary>
    public void Find()
    {
        var board = (Transform.Parent ?? Transform).SceneObject;
        foreach (var spawner in board.GetComponentsInChildren<SpawnManager>(includeInactive: true))
            foreach (var child in spawner.Transform.Children)
                if (child.SceneObject.GetComponent<RigidBody>() is { } body && !elementRigidBodies.Contains(body))
                    elementRigidBodies.Add(body);
    }

    protected override void OnCreated() => Listen(startLevelEvent, Find);

    protected override void Tick()
    {
        // Nothing is ever taken off the list, so bodies that are gone have to be skipped here.
        foreach (var body in elementRigidBodies)
            if (body != null) Limit(body, maxVelocity);
    }

    /// <summary>
    /// With `most` (5, 3), a velocity of (8, -20) becomes (5, -20). `most.X` must not be negative,
    /// or Clamp throws.
    /// </summary>
    internal static void Limit(RigidBody body, Vector2 most)
    {
        var now = body.Velocity;
        var allowed = new Vector2(Math.Clamp(now.X, -most.X, most.X), Math.Min(now.Y, most.Y));
        if (allowed != now) body.Velocity = allowed;
    }
}

/// The same for a single drop.
public sealed class FluidElementVelocityLimit : GameComponent
{
    [Designer] Vector2 maxVelocity = new(5, 3);

    RigidBody? body;

    protected override void OnCreated() => body = GetComponent<RigidBody>();

    protected override void Tick()
    {
        if (body is null) return;
        ElementVelocityLimit.Limit(body, maxVelocity);
        // Comes after the limit, so the body is noted with its capped velocity.
        Pouring.Note(body);
    }
}
