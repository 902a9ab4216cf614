namespace Lavafall;

/// While a bomb hangs, a ring of dots shows where its blast will reach: around the place on which it would fall, and without the
/// dots that a wall or a pin shields. There is none where it would roll on.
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
    [Designer] Fuse fuse;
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
        if (!fuse.Hangs)
        {
            SceneObject.SetActive(false);
            return;
        }
        if ((untilLook -= Time.Delta) > 0) return;
        untilLook = SecondsBetweenLooks;
        var middle = Landing(bomb.ExplosionCenter);
        for (var i = 0; i < Dots; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / Dots);
            var way = new Vector2(x, y);
            ring[i].Enabled = middle is { } from && IsOpen(from, way);
            if (middle is { } center) ring[i].Transform.Position2D = center + way * bomb.Reach;
        }
    }

    Vector2? Landing(Vector2 from)
    {
        var start = from;
        if (Physics.Raycast(from, -Vector2.UnitY, Held, 1 << BoardLayers.Pin, out var pin)) start = pin.Point - Vector2.UnitY * PinThickness;
        return Physics.Raycast(start, -Vector2.UnitY, Fall, landings, out var floor) && floor.Normal.Y > Level
            ? floor.Point + Vector2.UnitY * size : null;
    }

    bool IsOpen(Vector2 from, Vector2 way)
    {
        Physics.RaycastAll(from, way, bomb.Reach, shields, hits);
        foreach (var hit in hits)
            if (!hit.Collider.IsTrigger && (hit.SceneObject.Layer != BoardLayers.Stone || hit.SceneObject.GetComponentInParent<WallBreak>() != null))
                return false;
        return true;
    }
}
