namespace Lavafall;

/// Now and then a ring of light runs as far as a bomb's blast will reach, as it does while its fuse burns: around the place or the
/// head on which it would fall, and around a mine. There is none for a bomb that would roll on: nobody knows where it goes off. Nor
/// is there one when the level is over: the photo of a loss tells of something else.
public sealed class BlastAhead : GameComponent
{
    /// From the beginning of one ring to the next, and before the first.
    const float SecondsBetween = 4, SecondsToFirst = 0.7f;

    /// It grows, stays there for a moment, and fades.
    const float SecondsToGrow = 0.8f, SecondsToStay = 0.4f, SecondsToFade = 0.4f, SecondsToGo = 0.1f;

    const float Smallest = 0.1f;

    /// The mark grows and shrinks by so much, so many times a second.
    const float Pulse = 0.12f, Pulses = 2.5f;

    /// Whoever rolls as far, or a mine that falls, goes off elsewhere.
    const float Astray = 0.3f;

    /// A pin below it holds it, and won't any more when it falls.
    const float Held = 0.9f;

    const float PinThickness = 0.4f;
    const float Fall = 12;

    /// How level the ground has to be.
    const float Level = 0.97f, LevelSlider = 0.99f;

    [Designer] Round round;
    [Designer] Bomb bomb;
    /// A mine has none, and goes off where it lies.
    [Designer] Fuse? fuse;
    [Designer] ShapeRenderer light;
    /// In its middle, where the bomb will go off, unless it hangs right above. A mine is there itself.
    [Designer] SpriteRenderer? mark;
    /// How far its middle is from what it lies on.
    [Designer] float size = 0.42f;
    /// On what it goes off or comes to rest.
    [Designer] LayerMask landings;
    /// Among these, whom it needn't hit in the middle.
    [Designer] LayerMask heads;

    readonly List<RayHit> hits = [];
    BlastRing ring;
    Vector2 middle;
    bool isRing, isFree;
    float seconds = SecondsBetween - SecondsToFirst, strength, fullAlpha, fullMark, markSize;

    protected override void OnCreated()
    {
        (ring, fullAlpha, fullMark, markSize) = (new(bomb, light), light.Alpha, mark?.Alpha ?? 0, mark?.Transform.LocalScale.X ?? 1);
        light.Enabled = false;
        if (mark != null) mark.Enabled = false;
    }

    protected override void FixedTick()
    {
        var hangs = bomb.GameObj.ActiveInHierarchy && fuse is not { Hangs: false };
        if ((seconds += Time.Delta) >= SecondsBetween && hangs && fuse is not { Rests: false }
            && (fuse == null ? bomb.ExplosionCenter : Landing(bomb.ExplosionCenter)) is { } place)
            (seconds, middle, isRing, isFree) = (0, place, ring.IsSeenAt(place), !IsBomb(place));
        var way = bomb.ExplosionCenter - middle;
        var isOver = round.IsWon || round.IsLost || (fuse == null ? way.Length() : MathF.Abs(way.X)) > Astray;
        var isSeen = hangs && !isOver && seconds < SecondsToGrow + SecondsToStay && !HasGone();
        if (!isSeen) seconds = MathF.Max(seconds, SecondsToGrow + SecondsToStay);
        strength = isSeen ? 1 : round.IsLost ? 0 : strength - Time.Delta / (isOver ? SecondsToGo : SecondsToFade);
        var isShown = strength > 0 && bomb.GameObj.ActiveInHierarchy;
        light.Enabled = isShown && isRing;
        ShowMark(isShown && isFree && way.Length() > 4 * size);
        if (light.Enabled)
        {
            light.Alpha = fullAlpha * strength;
            ring.Spread(middle, Math.Clamp(Ease.OutQuad.At(MathF.Min(1, seconds / SecondsToGrow)), Smallest, 1));
        }
        else if (!isShown && !hangs) SceneObject.SetActive(false);
    }

    /// Another one already lies there, and needs no mark.
    static bool IsBomb(Vector2 place) =>
        Physics.OverlapPoint(place, 1 << BoardLayers.Ball, static one => one.SceneObject.Tag == "Bomb") != null;

    void ShowMark(bool isShown)
    {
        if (mark == null) return;
        (mark.Enabled, mark.Alpha, mark.Transform.Position2D) = (isShown, fullMark * strength, middle);
        mark.Transform.LocalScale = new(markSize * (1 + Pulse * MathF.Sin(seconds * Pulses * MathF.Tau)));
    }

    /// Whoever or whatever it would have fallen on.
    bool HasGone() => fuse != null && Landing(bomb.ExplosionCenter) is { } place && MathF.Abs(place.Y - middle.Y) > Astray;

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
