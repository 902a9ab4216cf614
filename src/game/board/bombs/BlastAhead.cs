namespace Lavafall;

/// While a bomb hangs, a ring of dots shows where its blast will reach: around the place on which it would fall, and without the
/// dots that a wall or a pin shields. There is none where it would roll on. Around a mine it shows that as long as the mine is there.
/// On what the blast would break, the dots lie before it.
public sealed class BlastAhead : GameComponent
{
    const int Dots = 36;
    const float SecondsBetweenLooks = 0.15f;

    /// A pin below it holds it, and won't any more when it falls.
    const float Held = 0.9f;

    const float PinThickness = 0.4f;
    const float Fall = 12;

    /// How level the ground has to be.
    const float Level = 0.97f;

    [Designer] Bomb bomb;
    /// A mine has none, and goes off where it lies.
    [Designer] Fuse? fuse;
    [Designer] SpriteRenderer dot;
    /// How far its middle is from what it lies on.
    [Designer] float size = 0.42f;
    /// On what it goes off or comes to rest.
    [Designer] LayerMask landings;
    [Designer] LayerMask shields;

    readonly List<RayHit> hits = [];
    SpriteRenderer[] ring = [];
    float untilLook;

    protected override void OnCreated()
    {
        ring = new SpriteRenderer[Dots];
        for (var i = 0; i < Dots; i++) ring[i] = i == 0 ? dot : dot.SceneObject.Copy(Transform).Need<SpriteRenderer>();
    }

    protected override void FixedTick()
    {
        if (!(fuse?.Hangs ?? bomb.GameObj.ActiveInHierarchy))
        {
            SceneObject.SetActive(false);
            return;
        }
        if ((untilLook -= Time.Delta) > 0) return;
        untilLook = SecondsBetweenLooks;
        var middle = fuse == null ? bomb.ExplosionCenter : Landing(bomb.ExplosionCenter);
        for (var i = 0; i < Dots; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / Dots);
            var edge = middle is { } from ? Edge(from, new(x, y)) : null;
            ring[i].Enabled = edge != null;
            if (edge is { } place) ring[i].Transform.Position2D = place;
        }
    }

    Vector2? Landing(Vector2 from)
    {
        var start = from;
        if (Physics.Raycast(from, -Vector2.UnitY, Held, 1 << BoardLayers.Pin, out var pin)) start = pin.Point - Vector2.UnitY * PinThickness;
        return Physics.Raycast(start, -Vector2.UnitY, Fall, landings, out var floor) && floor.Normal.Y > Level
            ? floor.Point + Vector2.UnitY * size : null;
    }

    Vector2? Edge(Vector2 from, Vector2 way)
    {
        Physics.RaycastAll(from, way, bomb.Reach, shields, hits);
        foreach (var hit in hits)
        {
            if (hit.Collider.IsTrigger) continue;
            if (hit.SceneObject.GetComponentInParent<IBomber>() is WallBreak or PinElemental) return hit.Point;
            if (hit.SceneObject.Layer != BoardLayers.Stone) return null;
        }
        return from + way * bomb.Reach;
    }
}
