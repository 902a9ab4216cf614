namespace Lavafall;

/// A faint light shows how far a bomb's blast will reach: around the place or the head on which it would fall, and once the bomb falls,
/// around it until the bang. There is none while a bomb hangs that would roll on, and while it rolls, but again where it comes to
/// rest. Around a mine it shows as long as the mine is there.
public sealed class BlastAhead : GameComponent
{
    const float SecondsBetweenLooks = 0.15f, SecondsBetweenLooksAtFalling = 0.05f;

    /// A pin below it holds it, and won't any more when it falls.
    const float Held = 0.9f;

    const float PinThickness = 0.4f;
    const float Fall = 12;

    /// How level the ground has to be.
    const float Level = 0.97f, LevelSlider = 0.99f;

    [Designer] Bomb bomb;
    /// A mine has none, and goes off where it lies.
    [Designer] Fuse? fuse;
    [Designer] ShapeRenderer area;
    /// How far its middle is from what it lies on.
    [Designer] float size = 0.42f;
    /// On what it goes off or comes to rest.
    [Designer] LayerMask landings;
    /// Among these, whom it needn't hit in the middle.
    [Designer] LayerMask heads;

    readonly List<RayHit> hits = [];
    BlastZone zone;
    float untilLook;
    bool hasHung, isTold;

    bool Hangs => fuse?.Hangs ?? true;

    /// Where one will go off that rolls nobody knows; one that falls shows it already.
    bool CanTell => fuse == null || fuse.Rests || !Hangs && isTold;

    protected override void OnCreated() => zone = new(bomb, area);

    protected override void FixedTick()
    {
        hasHung |= Hangs;
        // One that was thrown hasn't shown anything before, either.
        if (!bomb.GameObj.ActiveInHierarchy || !hasHung)
        {
            zone.Fade(isTold = false);
            if (!zone.IsSeen) SceneObject.SetActive(false);
            return;
        }
        if ((untilLook -= Time.Delta) <= 0 && CanTell) Look();
        zone.Fade(isTold);
        if (zone.IsSeen) zone.Follow();
    }

    void Look()
    {
        untilLook = Hangs ? SecondsBetweenLooks : SecondsBetweenLooksAtFalling;
        var found = fuse == null ? bomb.ExplosionCenter : Hangs ? Landing(bomb.ExplosionCenter) : Below(bomb.ExplosionCenter);
        isTold = found != null;
        if (found is { } from) zone.Surround(from);
    }

    /// Where the falling one comes down next, or is.
    Vector2 Below(Vector2 from) => IsOver(from, out var first) ? first.Point + Vector2.UnitY * size : from;

    Vector2? Landing(Vector2 from)
    {
        var start = from;
        if (Physics.Raycast(from, -Vector2.UnitY, Held, 1 << BoardLayers.Pin, out var pin))
        {
            // A slope that only goes up and down lets nothing fall through: it rolls on.
            if (pin.Normal.Y < LevelSlider && pin.SceneObject.GetComponentInParent<PinMove>() != null) return null;
            start = pin.Point - Vector2.UnitY * PinThickness;
        }
        if (!IsOver(start, out var first)) return null;
        var isFirm = first.Normal.Y > Level;
        foreach (var side in (ReadOnlySpan<float>)[-size, 0, size])
            if (IsOver(start + new Vector2(side, 0), out var head) && head.Point.Y >= first.Point.Y
                && heads.Contains(head.SceneObject.Layer)) (first, isFirm) = (head, true);
        return isFirm ? new(from.X, first.Point.Y + size) : null;
    }

    bool IsOver(Vector2 from, out RayHit first)
    {
        Physics.RaycastAll(from, -Vector2.UnitY, Fall, landings, hits);
        foreach (var hit in hits)
        {
            if (Blast.IsLeaving(hit)) continue;
            first = hit;
            return true;
        }
        first = default;
        return false;
    }
}
