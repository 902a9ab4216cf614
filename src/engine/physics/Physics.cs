using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Questions about what is where right now. Triggers count, and so do colliders that contain the start of a ray, at
/// distance 0. The caller keeps the lists; they are emptied first.
public static class Physics
{
    static PhysicsScene Scene => Runtime.Current.Physics;

    /// What makes things fall faster, in a second.
    public static float Gravity => -Scene.World.Gravity.Y;

    /// The nearest collider on the ray. A direction of no length asks for the top one at the origin, as `OverlapPoint`.
    public static bool Raycast(Vector2 origin, Vector2 direction, float distance, LayerMask layers, out RayHit hit)
    {
        if (direction == default)
        {
            var top = OverlapPoint(origin, layers);
            hit = top is null ? default : new(top, 0, origin, default);
            return top is not null;
        }
        var found = Ask().Ray(origin, direction, distance, (uint)layers.Bits, out var shape);
        hit = found ? Translate(shape) : default;
        return found;
    }

    /// The nearest that somebody would run into: no trigger.
    public static bool FindObstacle(Vector2 origin, Vector2 direction, float distance, LayerMask layers, out RayHit hit)
    {
        var found = Ask().Ray(origin, direction, distance, (uint)layers.Bits, out var shape, throughTriggers: true);
        hit = found ? Translate(shape) : default;
        return found;
    }

    /// All colliders on the ray, nearest first.
    public static int RaycastAll(Vector2 origin, Vector2 direction, float distance, LayerMask layers, List<RayHit> hits)
    {
        Ask().RayAll(origin, direction, distance, (uint)layers.Bits, Scene.Hits);
        return Translate(hits);
    }

    public static bool Linecast(Vector2 from, Vector2 to, LayerMask layers, out RayHit hit) =>
        Raycast(from, to - from, Vector2.Distance(from, to), layers, out hit);

    public static int LinecastAll(Vector2 from, Vector2 to, LayerMask layers, List<RayHit> hits) =>
        RaycastAll(from, to - from, Vector2.Distance(from, to), layers, hits);

    /// All colliders that a turned box (in degrees) meets on its way, nearest first. Over distance 0: that it touches.
    public static int BoxcastAll(Vector2 center, Vector2 size, float angle, Vector2 direction, float distance,
        LayerMask layers, List<RayHit> hits)
    {
        Ask().Box(center, size, angle * Angles.ToRadians, direction, distance, (uint)layers.Bits, Scene.Hits);
        return Translate(hits);
    }

    /// All colliders that touch the circle, in no special order.
    public static int OverlapCircle(Vector2 center, float radius, LayerMask layers, List<Collider> found)
    {
        Ask().Circle(center, radius, (uint)layers.Bits, Scene.Found);
        found.Clear();
        foreach (var shape in Scene.Found) found.Add((Collider)shape.Owner!);
        return found.Count;
    }

    /// The collider at a point that is drawn on top of the others there: what a finger touches. All of them count, or
    /// those that a caller is looking for.
    public static Collider? OverlapPoint(Vector2 point, LayerMask layers, Predicate<Collider>? counts = null)
    {
        Ask().Point(point, (uint)layers.Bits, Scene.Found);
        Collider? top = null;
        foreach (var shape in Scene.Found)
            if (shape.Owner is Collider one && counts?.Invoke(one) != false
                && (top is null || DrawingOrder.IsAbove(one.Transform, top.Transform))) top = one;
        return top;
    }

    static Queries Ask()
    {
        Scene.Follow();
        return Scene.World.Queries;
    }

    static int Translate(List<RayHit> hits)
    {
        hits.Clear();
        foreach (var hit in Scene.Hits) hits.Add(Translate(hit));
        return hits.Count;
    }

    static RayHit Translate(in ShapeHit hit) => new((Collider)hit.Shape.Owner!, hit.Distance, hit.Point, hit.Normal);
}
