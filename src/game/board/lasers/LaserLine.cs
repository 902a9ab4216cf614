namespace Lavafall;

/// One straight piece of a laser's beam.
public sealed class LaserLine : GameComponent, IFieldHooks
{
    const float Reach = 15;
    const string Mirror = "Mirror";

    /// A way back that is too short to have a direction.
    const float Shortest = 0.1f;

    [Designer] LineRenderer lineRenderer;
    /// The ray begins 1 / this from the start of the line, so that it doesn't meet the mirror it comes from.
    [Designer] float nearStartPosOffset = 20;
    /// What ends the beam. Triggers do, too: keep receptacles and zones out of it.
    [Designer] LayerMask collisionMask;

    readonly List<RayHit> hits = [];
    SceneObject? endPointLight;
    float? length;
    Vector2 start;

    internal Vector2 End { get; private set; }

    /// It shines no farther than to the last one who dies in it, as long as he stands. It kills behind him as well.
    internal Vector2 SeenEnd { get; private set; }

    /// Draws itself up to the first thing in its way. When that is a mirror, gives the way on from there; otherwise the
    /// collider that it ends on, or nothing: then it stays as long as it was.
    internal Vector2? Trace(Vector2 from, Vector2 aim, out Collider? hit)
    {
        hit = null;
        start = from;
        var way = Vector2.Normalize(aim - from);
        length ??= Vector2.Distance(from, aim);
        End = from + way * length.Value;
        Physics.RaycastAll(from + way / nearStartPosOffset, way, Reach, collisionMask.Bits | 1 << BoardLayers.Die, hits);
        Vector2? reflected = null, corpse = null;
        foreach (var one in hits)
        {
            if (LetsThrough(one.Collider)) continue;
            if (one.SceneObject.Layer == BoardLayers.Die)
            {
                if (one.SceneObject.GetComponentInParent<Figure>() is { IsGoingDown: true }) corpse = one.Point;
                continue;
            }
            End = one.Point;
            length = Vector2.Distance(from, End);
            if (one.SceneObject.Tag == Mirror) reflected = Reflect(way, one.SceneObject.Transform.Right.XY());
            else hit = one.Collider;
            break;
        }
        SeenEnd = reflected == null && corpse is { } body ? body : End;
        lineRenderer.PointCount = 2;
        lineRenderer.SetPoint(0, from);
        lineRenderer.SetPoint(1, SeenEnd);
        return reflected;
    }

    /// Somebody who went straight from here to there would get into it.
    internal bool Crosses(Vector2 from, Vector2 to)
    {
        return Side(start, End, from) * Side(start, End, to) <= 0 && Side(from, to, start) * Side(from, to, End) <= 0;

        static float Side(Vector2 a, Vector2 b, Vector2 point) => (b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X);
    }

    internal void ShowGlow(SceneObject template)
    {
        endPointLight ??= template.Copy(Transform);
        endPointLight.Transform.Position2D = End;
    }

    internal void HideGlow()
    {
        endPointLight?.Destroy();
        endPointLight = null;
    }

    static bool LetsThrough(Collider collider) => collider.SceneObject.GetComponentInParent<Laser>() != null
        || collider.IsTrigger && collider.SceneObject.GetComponentInParent<Pin>() != null;

    static Vector2? Reflect(Vector2 way, Vector2 normal)
    {
        var back = way - 2 * Vector2.Dot(way, normal) * normal;
        return back.Length() < Shortest ? null : Vector2.Normalize(back);
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (collisionMask == default)
            throw new InvalidOperationException("without a layer in collisionMask the beam goes through everything.");
    }
}
