namespace Orvane.LevelSystem;

/// What a finger means: the move under it, or the nearest one around it. Pins and ropes are thinner than fingers, and
/// on a small window than the pointer.
sealed class Reach(LayerMask layers)
{
    internal const float Longest = 0.5f;
    const float Step = 0.1f, AroundWeight = 0.3f;

    readonly List<Collider> near = [];
    readonly List<RayHit> crossed = [], way = [];

    internal static IMove? MoveOf(Collider part) => part.SceneObject.GetComponentInParent<IMove>();

    internal IMove? Exact(Vector2 place) =>
        Physics.OverlapPoint(place, layers, static part => MoveOf(part) != null) is { } top ? MoveOf(top) : null;

    internal IMove? Nearest(Vector2 place)
    {
        if (Exact(place) is { } touched) return touched;
        for (var radius = Step; radius <= Longest + Step / 2; radius += Step)
        {
            Physics.OverlapCircle(place, radius, layers, near);
            foreach (var part in near)
                if (MoveOf(part) is { } move) return move;
        }
        return null;
    }

    /// A stroke across something may begin here.
    internal bool IsCutNear(Vector2 place)
    {
        Physics.OverlapCircle(place, 2 * Longest, layers, near);
        return near.Exists(static part => MoveOf(part) is { Grip: Grip.Cut });
    }

    /// All that a finger has cut on its way, also between two frames. A rope swings meanwhile, perhaps from the one side
    /// of the finger to the other: what counts is the way as its link has seen it.
    internal List<RayHit> Crossed(Vector2 from, Vector2 to)
    {
        crossed.Clear();
        Physics.OverlapCircle((from + to) / 2, Vector2.Distance(from, to) / 2 + Longest, layers, near);
        foreach (var link in near)
        {
            if (MoveOf(link) is not { Grip: Grip.Cut }) continue;
            var start = from + (link.Body?.Velocity ?? default) * Time.Delta;
            if (start == to) continue;
            Physics.LinecastAll(start, to, 1 << link.SceneObject.Layer, way);
            crossed.AddRange(way.FindAll(hit => hit.Collider == link));
        }
        return crossed;
    }

    /// What holds the weight here: who touches its ring wants it to fall.
    internal IMove? Holding(Vector2 place)
    {
        Physics.OverlapCircle(place, AroundWeight, 1 << BoardLayers.Stone, near);
        foreach (var weight in near)
            if (weight.GetComponent<HangingLoad>()?.Link.Alive() is { } link) return link.SceneObject.GetComponentInParent<IMove>();
        return null;
    }
}
