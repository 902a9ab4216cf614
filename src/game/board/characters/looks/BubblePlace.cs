namespace Lavafall;

/// Keeps a speech bubble, whose tip is at somebody's head, on the screen, and off what falls, the knobs of pins, the faces of others, his
/// own number and the level's title: it stands upright as long as that covers nothing, and else leans to where it is free. Where it would
/// cover them all the same, or while somebody else has one or a thought of his hangs there, his face has to say it.
sealed class BubblePlace(SkeletalAnimation bubble, SceneObject owner)
{
    const float Middle = 0.85f, Radius = 0.7f, RoomForKnob = 1.3f, RoomForFace = 1.45f, Sight = 2.6f, TimeBetweenLooks = 0.05f, Haste = 14, Folded = 0.01f, Overlap = 0.25f;

    /// So many seconds before something rolls there, it makes way.
    const float Ahead = 0.25f;

    /// Of what lies over the top of the screen.
    const float Title = 270;

    /// By how much it leans, and where its tip goes then.
    static readonly (float Turn, Vector2 Tip)[] places =
    [
        (0, default), (-42, new(0.5f, -0.25f)), (42, new(-0.5f, -0.25f)),
    ];

    [PerGame] static readonly List<Collider> found = [];

    readonly BoneFollower? head = bubble.GetComponent<BoneFollower>();
    readonly Vector3 full = bubble.Transform.LocalScale;
    /// The number over his own head.
    BoardCanvas? label;
    float end, nextLook, turn, size = 1;
    int place;
    bool isFree = true, isSilent;

    internal bool IsSeen => Time.Now < end && isFree;

    /// It shows so long; 0 when what shows is no bubble.
    internal void Begin(float seconds)
    {
        if (head == null) return;
        end = Time.Now + seconds;
        label = owner.GetComponentInChildren<BoardCanvas>();
        isSilent = seconds > 0 && (HasAnotherOne() || ShowsHisThought());
        (place, isFree) = seconds > 0 ? Find() : (0, true);
        Put(1);
    }

    /// What it mustn't cover may move. Once it has gone for that, it doesn't come back: it would flicker.
    internal void Follow()
    {
        if (head == null || Time.Now >= end) return;
        if (Time.Now >= nextLook)
        {
            var wasFree = isFree;
            (place, isFree) = Find();
            isSilent |= wasFree && !isFree;
        }
        Put(1 - MathF.Exp(-Haste * Time.Delta));
    }

    void Put(float share)
    {
        var goal = places[place];
        turn = float.Lerp(turn, goal.Turn, share);
        head!.Aside = Vector2.Lerp(head.Aside, goal.Tip, share);
        size = float.Lerp(size, isFree ? 1 : Folded, share);
        bubble.Transform.LocalScale = full * size;
        bubble.Transform.LocalEulerAngles = new(0, 0, turn * MathF.Sign(owner.Transform.ToWorld.M11));
    }

    /// It stays where it is while that is free.
    (int Place, bool IsFree) Find()
    {
        nextLook = Time.Now + TimeBetweenLooks;
        if (isSilent) return (place, false);
        var tip = head!.Place;
        Physics.OverlapCircle(tip, Sight, Layers.Mask("Ball", "Stone", "Pin"), found);
        var (best, most) = (place, Room(tip, place));
        for (var i = 0; most < 0 && i < places.Length; i++)
            if (Room(tip, i) is var room && room > most) (best, most) = (i, room);
        found.Clear();
        return (best, most >= -Overlap);
    }

    static Vector2 MiddleOf(Vector2 tip, int index)
    {
        var (sin, cos) = MathF.SinCos(places[index].Turn * Angles.ToRadians);
        return tip + places[index].Tip + Middle * new Vector2(-sin, cos);
    }

    /// To its sides, and to the title.
    static float RoomOnScreen(Camera eye, Vector2 middle)
    {
        var corner = eye.ScreenToWorld(new(Screen.Width, Screen.Height - Title));
        return MathF.Min(MathF.Min(middle.X - eye.ScreenToWorld(default).X, corner.X - middle.X), corner.Y - middle.Y);
    }

    /// Below 0 it covers something.
    float Room(Vector2 tip, int index)
    {
        var middle = MiddleOf(tip, index);
        var least = Camera.Main is { } eye ? RoomOnScreen(eye, middle) - Radius - Overlap : float.PositiveInfinity;
        if (label.Alive() is { SceneObject.ActiveSelf: true, Bounds: var number })
            least = MathF.Min(least, Vector2.Distance(middle, Vector2.Clamp(middle, number.Min, number.Max)) - Radius);
        foreach (var one in found)
            if (!one.IsTrigger && one.SceneObject.Tag is "Bomb" or "Rock")
                least = MathF.Min(least, Vector2.Distance(middle, NextPlace(one, middle)) - one.Bounds.Width / 2 - Radius);
            else if (one is CircleCollider { IsTrigger: true } && one.SceneObject.Layer == BoardLayers.Pin)
                least = MathF.Min(least, Vector2.Distance(middle, one.Bounds.Center) - RoomForKnob);
        foreach (var other in HeadRoom.All)
            if (other.SceneObject != owner) least = MathF.Min(least, Vector2.Distance(middle, other.Head.Center) - RoomForFace);
        return least;
    }

    /// Where it comes nearest to the bubble.
    static Vector2 NextPlace(Collider thing, Vector2 bubble)
    {
        var place = thing.Bounds.Center;
        return Segment.Nearest(place, place + (thing.Body?.Velocity ?? default) * Ahead, bubble);
    }

    /// It hangs where he would speak, and says enough.
    bool ShowsHisThought()
    {
        foreach (var picture in owner.GetComponentsInChildren<SpriteRenderer>())
            if (picture.SortingOrder > bubble.SortingOrder && picture.Bounds.Contains(MiddleOf(head!.Place, 0))) return true;
        return false;
    }

    bool HasAnotherOne()
    {
        foreach (var other in HeadRoom.All)
            if (other.SceneObject != owner && other.GetComponent<FigureFace>()?.Speaks == true) return true;
        return false;
    }
}
