namespace Lavafall;

/// Lava that lies together goes together: a blast leaves no thin film of it behind, on which somebody dies later.
static class LavaPool
{
    /// From the middle of a drop to those that look as one with it: there may be a gap between them. No wall or pin is so thin.
    const float Neighbourhood = 0.38f;

    /// Adds all drops that hang together with those that a blast has caught.
    internal static void Complete(List<IBomber> caught)
    {
        var (known, near) = (new HashSet<IBomber>(caught), new List<Collider>());
        for (var i = 0; i < caught.Count; i++)
        {
            if (caught[i] is not LavaCollision drop) continue;
            Physics.OverlapCircle(drop.Transform.Position2D, Neighbourhood, 1 << BoardLayers.Fire, near);
            foreach (var other in near)
                if (other.SceneObject.GetComponent<LavaCollision>() is { } next && known.Add(next)) caught.Add(next);
        }
    }
}
