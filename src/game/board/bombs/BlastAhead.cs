namespace Lavafall;

/// A faint rim of light, with dots on it, shows where a bomb's blast will reach: around the place or the head on which it
/// would fall, up to the walls and pins that shield what is behind them. Once it falls, the rim follows it until the bang. There is
/// none while a bomb hangs that would roll on, and while it rolls, but again where it comes to rest. Around a mine it shows that as
/// long as the mine is there. On what the blast would break, the dots lie before it.
public sealed class BlastAhead : GameComponent
{
    const int Dots = 36;
    const float SecondsBetweenLooks = 0.15f, SecondsBetweenLooksAtFalling = 0.05f;

    /// So much of the way to its new outline is left after a second.
    const float Left = 0.00001f;

    /// It comes and goes softly.
    const float SecondsToFade = 0.25f;

    /// A pin below it holds it, and won't any more when it falls.
    const float Held = 0.9f;

    const float PinThickness = 0.4f;
    const float Fall = 12;

    /// How level the ground has to be.
    const float Level = 0.97f, LevelSlider = 0.99f;

    [Designer] Bomb bomb;
    /// A mine has none, and goes off where it lies.
    [Designer] Fuse? fuse;
    [Designer] SpriteRenderer dot;
    [Designer] ShapeRenderer area;
    /// How far its middle is from what it lies on.
    [Designer] float size = 0.42f;
    /// On what it goes off or comes to rest.
    [Designer] LayerMask landings;
    /// Among these, whom it needn't hit in the middle.
    [Designer] LayerMask heads;

    readonly List<RayHit> hits = [];
    readonly Vector2[] outline = new Vector2[Dots];
    SpriteRenderer[] ring = [];
    Vector2 middle;
    float untilLook, strength, fullDot, fullArea;
    bool hasHung, isTold;

    bool Hangs => fuse?.Hangs ?? true;

    /// Where one will go off that rolls nobody knows; one that falls shows it already.
    bool CanTell => fuse == null || fuse.Rests || !Hangs && isTold;

    protected override void OnCreated()
    {
        ring = new SpriteRenderer[Dots];
        for (var i = 0; i < Dots; i++) ring[i] = i == 0 ? dot : dot.SceneObject.Copy(Transform).Need<SpriteRenderer>();
        area.PointCount = Dots;
        area.Transform.LocalScale = new(bomb.Reach / Transform.WorldScale.X);
        (fullDot, fullArea) = (dot.Alpha, area.Alpha);
        // Where nothing is told, they would be seen as a speck in the air once the bomb has fallen.
        foreach (var one in ring) one.Alpha = 0;
        area.Enabled = false;
    }

    protected override void FixedTick()
    {
        hasHung |= Hangs;
        // One that was thrown hasn't shown anything before, either.
        if (!bomb.GameObj.ActiveInHierarchy || !hasHung)
        {
            isTold = false;
            Fade();
            if (strength == 0) SceneObject.SetActive(false);
            return;
        }
        if ((untilLook -= Time.Delta) <= 0 && CanTell) Look();
        Fade();
        if (area.Enabled) Follow(1 - MathF.Pow(Left, Time.Delta));
    }

    void Fade()
    {
        var step = Time.Delta / SecondsToFade;
        var next = Math.Clamp(strength + (isTold ? step : -step), 0, 1);
        if (next == strength) return;
        strength = next;
        area.Enabled = strength > 0;
        area.Alpha = fullArea * strength;
        foreach (var one in ring) one.Alpha = fullDot * strength;
    }

    void Look()
    {
        untilLook = Hangs ? SecondsBetweenLooks : SecondsBetweenLooksAtFalling;
        var found = fuse == null ? bomb.ExplosionCenter : Hangs ? Landing(bomb.ExplosionCenter) : Below(bomb.ExplosionCenter);
        isTold = found != null;
        if (found is not { } from) return;
        middle = from;
        var isNew = !area.Enabled;
        // What begins while it falls grows out of the bomb.
        if (isNew) area.Transform.Position2D = Hangs ? from : bomb.ExplosionCenter;
        for (var i = 0; i < Dots; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / Dots);
            (outline[i], ring[i].Enabled) = Edge(from, new(x, y));
            if (isNew) Place(i, Hangs ? outline[i] : bomb.ExplosionCenter);
        }
        // One by itself looks like dirt.
        for (var i = 0; i < Dots; i++)
            if (ring[i].Enabled && !ring[(i + 1) % Dots].Enabled && !ring[(i + Dots - 1) % Dots].Enabled) ring[i].Enabled = false;
    }

    void Follow(float share)
    {
        area.Transform.Position2D = Vector2.Lerp(area.Transform.Position2D, middle, share);
        for (var i = 0; i < Dots; i++) Place(i, Vector2.Lerp(ring[i].Transform.Position2D, outline[i], share));
    }

    void Place(int i, Vector2 edge)
    {
        ring[i].Transform.Position2D = edge;
        area.SetPoint(i, area.Transform.InverseTransformPoint(edge));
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

    (Vector2 Place, bool IsFree) Edge(Vector2 from, Vector2 way) =>
        Blast.Shield(from, way, bomb.Reach) is { } shield ? (shield.Point, Blast.Breaks(shield)) : (from + way * bomb.Reach, true);
}
