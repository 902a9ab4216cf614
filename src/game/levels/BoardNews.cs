namespace Orvane.SceneFlow;

/// Whether a board is still on its way somewhere: something gets to where it hasn't been, or somebody has died. A king who walks up and
/// down for ever is no news.
sealed class BoardNews
{
    const float NewGround = 0.3f;

    /// Where everything has been.
    readonly Dictionary<RigidBody, Rect> known = [];
    int living;

    /// All that gets somewhere without being a pin or a shot. The rest of a rope may dangle for long, and changes nothing.
    internal static List<RigidBody> Movable(SceneObject board)
    {
        var bodies = board.GetComponentsInChildren<RigidBody>();
        bodies.RemoveAll(static body => body.Type == BodyType.Static || body.SceneObject.Layer == BoardLayers.Pin
            || body.SceneObject.Layer == BoardLayers.Rope || body.GetComponent<Bullet>() != null || IsSent(body.SceneObject));
        return bodies;
    }

    /// A portal sends one after the other, and that is no news.
    internal static bool IsSent(SceneObject figure) => figure.GetComponentInParent<EnemySpawner>() != null;

    /// Since the last time.
    internal bool Look(SceneObject board, List<RigidBody> bodies)
    {
        var isNew = false;
        foreach (var body in bodies)
        {
            var place = Rect.Around(body.Transform.Position2D, new(2 * NewGround));
            if (known.TryGetValue(body, out var before) && before.Contains(place.Center)) continue;
            known[body] = before == default ? place : before.Encapsulate(place);
            isNew = true;
        }
        var alive = board.GetComponentsInChildren<Character>().FindAll(
            static one => one.State != ECharacterState.LOSE && !IsSent(one.SceneObject)).Count;
        isNew |= alive != living;
        living = alive;
        return isNew;
    }
}
