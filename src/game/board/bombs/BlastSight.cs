namespace Lavafall;

/// What the blast of a bomb reaches: walls stop it, also those that it breaks, and so do the solid bodies of pins, but not the
/// zones around them.
sealed class BlastSight(Vector2 center, float offset, LayerMask walls)
{
    const float Range = 10;

    /// The floor under somebody's feet is no wall before him.
    const float Floor = 0.2f;

    readonly List<RayHit> hits = [];

    internal bool Reaches(IBomber one)
    {
        var place = one.GameObj.Transform.Position;
        var way = Blast.Away(center.ToVector3(place.Z), place);
        var start = center + way * offset;
        var distance = Vector2.Distance(start, place.XY()) - Floor;
        if (distance <= 0) return true;
        if (one is not WallBreak && Physics.Raycast(start, way, distance, 1 << BoardLayers.Stone, out var wall)
            && wall.SceneObject.GetComponentInParent<WallBreak>() != null) return false;
        if (!Physics.Raycast(start, way, Range, walls, out var first) || first.Distance >= distance) return true;
        if (PinAt(first) == null) return false;
        Physics.RaycastAll(start, way, Range, walls, hits);
        return !hits.Exists(hit => hit.Distance < distance && !hit.Collider.IsTrigger
            && PinAt(hit) is { } pin && !ReferenceEquals(pin, one));
    }

    static PinNormal? PinAt(RayHit hit) => hit.SceneObject.GetComponentInParent<PinNormal>();
}
