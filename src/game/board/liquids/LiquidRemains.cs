namespace Lavafall;

/// What liquids leave on walls and pins: little drops where they come down, and once they are gone from there, lava a crust that
/// glows, darkens and crumbles, water some last drops, which run down a slope and fall from its end.
public sealed class LiquidRemains : GameComponent
{
    /// One mark in each square of this size, while the liquid is so near.
    const float Square = 0.3f, Near = 0.3f;

    /// What lies still leaves nothing.
    const float LeastSpeed = 0.8f;

    /// What comes down faster bursts.
    const float Bursting = 4;

    const int LooksInFrame = 3, Most = 160;
    const float HalfCrust = 0.3f;
    const float LeastSlope = 0.05f, Steepest = 0.8f, LongestSlope = 7;

    /// Of a last drop, on the slope. Then it needs so much room: nothing stops its fall.
    const float Running = 3, Fall = 4.2f;

    [PerGame] static LiquidRemains? here;

    [Designer] ParticleSystem crust, embers, drips, spatter, lavaSpatter;
    /// What can be wet.
    [Designer] LayerMask surfaces;
    [Designer] ScriptableEventInt pinCheckMoveEvent;

    readonly List<Mark> marks = [];
    readonly HashSet<(int, int, bool)> marked = [];
    readonly List<Collider> found = [];
    int next;

    /// A drop has hit something.
    internal static void Note(Contact contact, bool isLava)
    {
        if (here is not { } board) return;
        var isSolid = board.surfaces.Contains(contact.SceneObject.Layer);
        if (MathF.Abs(contact.RelativeVelocity.Y) > Bursting && (isSolid || contact.SceneObject.GetComponent<IFluid>() != null))
            Show(isLava ? board.lavaSpatter : board.spatter, contact.Point);
        if (isSolid && contact.RelativeVelocity.LengthSquared() > LeastSpeed * LeastSpeed)
            board.Note(contact.Point, AlongSurface(contact.SceneObject.Transform), isLava);
    }

    /// The board on which they are leaves.
    internal static void WipeOff()
    {
        if (here is not { } board) return;
        board.marks.Clear();
        board.marked.Clear();
        board.crust.Clear();
        board.embers.Clear();
    }

    protected override void OnCreated() => Listen(pinCheckMoveEvent, _ =>
    {
        crust.Clear(IsOnMovingPin);
        embers.Clear(IsOnMovingPin);
    });

    protected override void OnEnabled() => here = this;

    protected override void OnDisabled()
    {
        if (here == this) here = null;
    }

    protected override void Tick()
    {
        for (var looks = Math.Min(LooksInFrame, marks.Count); looks > 0; looks--)
        {
            next = next < marks.Count ? next : 0;
            if (IsOver(marks[next])) Forget(next);
            else next++;
        }
    }

    /// Walls and pins are drawn along their own x axis, which slopes the other way on a mirrored board.
    static Vector2 AlongSurface(Transform surface)
    {
        var axes = surface.ToWorld;
        return Vector2.Normalize(new(axes.M11, axes.M12));
    }

    void Note(Vector2 place, Vector2 along, bool isLava)
    {
        var square = ((int)MathF.Floor(place.X / Square), (int)MathF.Floor(place.Y / Square), isLava);
        if (marks.Count < Most && marked.Add(square)) marks.Add(new(place, along, square));
    }

    void Forget(int index)
    {
        marked.Remove(marks[index].Square);
        marks[index] = marks[^1];
        marks.RemoveAt(marks.Count - 1);
    }

    bool IsOver(Mark mark)
    {
        if (mark.Falls is { } falls) return Time.Now >= falls && Show(drips, mark.Place);
        if (Physics.OverlapCircle(mark.Place, Near, Layers.Mask(mark.IsLava ? "Fire" : "Water"), found) > 0) return false;
        if (!HasGround(mark.Place) || IsOnMovingPin(mark.Place)) return true;
        if (!mark.IsLava) return !RunDown(mark);
        var along = Transform.InverseTransformPoint(Transform.Position2D + mark.Along);
        crust.Transform.LocalEulerAngles = embers.Transform.LocalEulerAngles = new(0, 0, MathF.Atan2(along.Y, along.X) * Angles.ToDegrees);
        // Where a wall ends or turns, it would stick out into the air.
        var half = mark.Along * HalfCrust;
        return !HasGround(mark.Place - half) || !HasGround(mark.Place + half) || Show(crust, mark.Place) && Show(embers, mark.Place);
    }

    bool HasGround(Vector2 place) => Physics.OverlapCircle(place, Near / 3, surfaces, found) > 0;

    /// It leaves, and what is on it would stay in the air.
    bool IsOnMovingPin(Vector2 place)
    {
        if (!HasGround(place)) return false;
        foreach (var collider in found)
            if (collider.SceneObject.GetComponentInParent<Pin>() is { IsMove: true }) return true;
        return false;
    }

    /// To where the slope ends in the air. On level ground, and before a wall, water stays.
    bool RunDown(Mark mark)
    {
        var slope = mark.Along.Y;
        if (MathF.Abs(slope) is < LeastSlope or > Steepest) return false;
        var downhill = mark.Along * -MathF.Sign(slope);
        for (var way = Square; way < LongestSlope; way += Square / 2)
        {
            var place = mark.Place + downhill * way;
            if (Physics.OverlapPoint(place + new Vector2(0, Near), surfaces) != null) return false;
            if (HasGround(place)) continue;
            (mark.Place, mark.Falls) = (place, Time.Now + way / Running);
            return !Physics.Raycast(place, -Vector2.UnitY, Fall, surfaces, out _);
        }
        return false;
    }

    static bool Show(ParticleSystem what, Vector2 place)
    {
        what.Transform.Position2D = place;
        what.Emit(1);
        return true;
    }

    sealed class Mark(Vector2 place, Vector2 along, (int, int, bool IsLava) square)
    {
        internal Vector2 Place = place;

        /// When its last drop does, once it is on its way.
        internal float? Falls;

        internal Vector2 Along => along;
        internal (int, int, bool) Square => square;
        internal bool IsLava => square.IsLava;
    }
}
