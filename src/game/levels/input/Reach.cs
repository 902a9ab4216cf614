namespace Orvane.LevelSystem;

/// What a finger means: the thing under it, or the nearest one around it. Pins and ropes are thinner than fingers, and
/// on a small window than the pointer.
sealed class Reach(LayerMask layers)
{
    const float Longest = 0.5f, Step = 0.1f;

    readonly List<Collider> near = [];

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
}
