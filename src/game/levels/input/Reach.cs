namespace Orvane.LevelSystem;

/// What a finger means: the thing under it, or the nearest one around it. Pins and ropes are thinner than fingers, and
/// on a small window than the pointer.
sealed class Reach(LayerMask layers)
{
    const float Longest = 0.5f, Step = 0.1f, AroundWeight = 0.3f;

    readonly List<Collider> near = [];
    readonly List<RayHit> crossed = [], way = [];

    internal SceneObject? Exact(Vector2 place) => Physics.OverlapPoint(place, layers)?.SceneObject;

    internal SceneObject? Nearest(Vector2 place)
    {
        if (Exact(place) is { } touched) return touched;
        for (var radius = Step; radius <= Longest + Step / 2; radius += Step)
        {
            near.Clear();
            Physics.OverlapCircle(place, radius, layers, near);
            if (near.Count > 0) return near[0].SceneObject;
        }
        return null;
    }

    internal bool IsRopeNear(Vector2 place)
    {
        near.Clear();
        return Physics.OverlapCircle(place, 2 * Longest, layers & 1 << BoardLayers.Rope, near) > 0;
    }

    /// All that a finger has crossed on its way, also between two frames. A rope swings meanwhile, perhaps from the one side
    /// of the finger to the other: what counts is the way as its link has seen it.
    internal List<RayHit> Ropes(Vector2 from, Vector2 to)
    {
        crossed.Clear();
        near.Clear();
        Physics.OverlapCircle((from + to) / 2, Vector2.Distance(from, to) / 2 + Longest, layers & 1 << BoardLayers.Rope, near);
        foreach (var link in near)
        {
            var start = from + (link.GetComponent<RopeNode>()?.Body.Velocity ?? default) * Time.Delta;
            if (start == to) continue;
            way.Clear();
            Physics.LinecastAll(start, to, layers & 1 << BoardLayers.Rope, way);
            crossed.AddRange(way.FindAll(hit => hit.Collider == link));
        }
        return crossed;
    }

    /// The last link of the rope from which a weight hangs: who touches its ring wants it to fall.
    internal RopeNode? Hanging(Vector2 place)
    {
        near.Clear();
        Physics.OverlapCircle(place, AroundWeight, 1 << BoardLayers.Stone, near);
        foreach (var weight in near)
            if (weight.SceneObject.GetComponent<HangingLoad>()?.Link.Alive() is { } link) return link;
        return null;
    }
}
