namespace Lavafall;

/// Who is near an explosion, and in which direction.
static class Blast
{
    const float NoDistance = 0.00001f;

    /// In how many directions the fire looks for room, and how much farther than it reaches.
    const int Ways = 120;
    const float Farther = 1.5f;

    static readonly List<RayHit> hits = [];

    /// The direction from the centre to a place; zero in the centre itself.
    internal static Vector2 Away(Vector3 center, Vector3 place)
    {
        var way = place - center;
        return way.Length() > NoDistance ? Vector3.Normalize(way).XY() : Vector2.Zero;
    }

    /// What shields from it that way: a wall or a closed pin. One that is pulled passes.
    internal static RayHit? Shield(Vector2 center, Vector2 way, float reach)
    {
        Physics.RaycastAll(center, way, reach, 1 << BoardLayers.Ground | 1 << BoardLayers.Pin | 1 << BoardLayers.Stone, hits);
        RayHit? shield = null;
        foreach (var hit in hits)
        {
            if (hit.Collider.IsTrigger || IsLeaving(hit) || hit.SceneObject.Layer == BoardLayers.Stone && !Breaks(hit)) continue;
            shield = hit;
            break;
        }
        hits.Clear();       // else the last board stayed in memory
        return shield;
    }

    internal static bool IsLeaving(in RayHit hit) => hit.SceneObject.GetComponentInParent<Pin>() is { IsMove: true };

    /// Whether the blast takes it. It shields all the same.
    internal static bool Breaks(in RayHit shield) => shield.SceneObject.GetComponentInParent<IBomber>() is WallBreak or PinElemental;

    /// How far it gets to each side, from the right against the clock.
    internal static void Measure(Vector2 center, float reach, Span<float> free)
    {
        for (var i = 0; i < free.Length; i++) free[i] = Shield(center, Angles.Around(i, free.Length), reach)?.Distance ?? reach;
    }

    /// Its fire goes where there is room. `reach` is how far it gets in the open.
    internal static void Show(ParticleSystem fire, Vector2 center, float reach)
    {
        Spectacle.Alarm(center);
        fire.Transform.Position2D = center;
        var free = new float[Ways];
        Measure(center, reach * Farther, free);
        foreach (var part in fire.SceneObject.GetComponentsInChildren<ParticleSystem>(includeInactive: true)) part.Hollow = new(center, free, reach * Farther);
        fire.SceneObject.SetActive(true);
    }

    /// No two pieces fly alike: from half to one and a half.
    internal static float Luck() => 0.5f + Dice.Aside(0, 100) / 100f;

    /// Each one once, whatever number of colliders it has.
    internal static List<T> Within<T>(Vector2 center, float radius, LayerMask layers) where T : class
    {
        var colliders = new List<Collider>();
        Physics.OverlapCircle(center, radius, layers, colliders);
        var found = new List<T>();
        foreach (var collider in colliders)
            if (collider.SceneObject.GetComponentInParent<T>() is { } one && !found.Contains(one)) found.Add(one);
        return found;
    }
}
