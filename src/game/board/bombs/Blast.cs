namespace Lavafall;

/// Who is near an explosion, and in which direction.
static class Blast
{
    const float NoDistance = 0.00001f;

    /// The direction from the centre to a place; zero in the centre itself.
    internal static Vector2 Away(Vector3 center, Vector3 place)
    {
        var way = place - center;
        return way.Length() > NoDistance ? Vector3.Normalize(way).XY() : Vector2.Zero;
    }

    /// The free place around an explosion, no larger than `reach` to each side.
    internal static Rect Room(Vector2 center, float reach, LayerMask walls)
    {
        Vector2 min = new(Free(-Vector2.UnitX), Free(-Vector2.UnitY)), max = new(Free(Vector2.UnitX), Free(Vector2.UnitY));
        return new(center.X - min.X, center.Y - min.Y, min.X + max.X, min.Y + max.Y);

        float Free(Vector2 way) => Physics.Raycast(center, way, reach, walls, out var wall) ? wall.Distance : reach;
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
