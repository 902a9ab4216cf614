namespace Lavafall;

/// What liquids leave on the walls and pins over which they have run, once they are gone from there: lava a crust that glows,
/// darkens and crumbles, water some drops that still fall.
public sealed class LiquidRemains : GameComponent
{
    /// One mark in each square of this size, while the liquid is so near.
    const float Square = 0.3f, Near = 0.3f;

    /// What lies still leaves nothing.
    const float LeastSpeed = 0.8f;

    const int LooksInFrame = 3, Most = 160;
    const float HalfCrust = 0.3f;
    const float Thickest = 0.7f, Room = 12, TimeBetweenDrops = 0.6f;
    const int Drops = 2;

    [PerGame] static LiquidRemains? here;

    [Designer] ParticleSystem crust, drips;
    /// What can be wet.
    [Designer] LayerMask surfaces;

    readonly List<Mark> marks = [];
    readonly HashSet<(int, int, bool)> marked = [];
    readonly List<Collider> found = [];
    int next;

    /// A drop has hit something.
    internal static void Note(Contact contact, bool isLava)
    {
        if (here is { } board && board.surfaces.Contains(contact.SceneObject.Layer)
            && contact.RelativeVelocity.LengthSquared() > LeastSpeed * LeastSpeed)
            board.Note(contact.Point, contact.SceneObject.Transform.EulerAngles, isLava);
    }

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

    void Note(Vector2 place, Vector3 along, bool isLava)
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
        if (mark.Drops > 0) return Time.Now >= mark.NextDrop && Drip(mark);
        if (Physics.OverlapCircle(mark.Place, Near, Layers.Mask(mark.IsLava ? "Fire" : "Water"), found) > 0) return false;
        if (Physics.OverlapCircle(mark.Place, Near / 3, surfaces, found) == 0) return true;       // the pin is out
        if (!mark.IsLava) return !FindUnderside(mark);
        crust.Transform.EulerAngles = mark.Along;
        // Where a wall ends or turns, it would stick out into the air.
        if (HasGround(-HalfCrust) && HasGround(HalfCrust)) Show(crust, mark.Place);
        return true;

        bool HasGround(float aside) =>
            Physics.OverlapCircle(mark.Place + crust.Transform.Right.XY() * aside, Near / 3, surfaces, found) > 0;
    }

    /// Where drops gather. A floor has none inside the room.
    bool FindUnderside(Mark mark)
    {
        for (var depth = Square; depth < Thickest; depth += Square / 2)
        {
            var below = mark.Place - new Vector2(0, depth);
            if (Physics.OverlapPoint(below, surfaces) != null) continue;
            if (!Physics.Raycast(below, -Vector2.UnitY, Room, surfaces, out _)) return false;
            (mark.Place, mark.Drops) = (below, Drops);
            mark.NextDrop = Time.Now + Dice.Aside(0, 100) * TimeBetweenDrops / 100;
            return true;
        }
        return false;
    }

    bool Drip(Mark mark)
    {
        Show(drips, mark.Place);
        mark.NextDrop = Time.Now + TimeBetweenDrops;
        return --mark.Drops == 0;
    }

    static void Show(ParticleSystem what, Vector2 place)
    {
        what.Transform.Position2D = place;
        what.Emit(1);
    }

    /// Walls and pins are drawn along their own x axis.
    sealed class Mark(Vector2 place, Vector3 along, (int, int, bool IsLava) square)
    {
        internal Vector2 Place = place;
        internal float NextDrop;
        internal int Drops;

        internal Vector3 Along => along;
        internal (int, int, bool) Square => square;
        internal bool IsLava => square.IsLava;
    }
}
