namespace Lavafall;

/// The ring of `BlastAhead`, and the light within it. It ends at walls and pins, which shield what is behind them, and lies before
/// what the blast would break. It comes and goes softly, and creeps after its bomb.
sealed class BlastRing
{
    /// A shorter stretch looks like dirt.
    const int Pieces = 48, Shortest = 6;

    /// Between two places that the blast reaches may be so many times the length of a piece; else one lies before the other.
    const float Stretch = 2;

    /// How thick the ring still is where it ends in the air, and beside that.
    const float Tip = 0.3f, BesideTip = 0.65f;

    /// Neighbours overlap with their round ends.
    const float Overlap = 1.24f;

    /// So much of the way to its new outline is left after a second. Nobody sees the last bit.
    const float Left = 0.00001f, Arrived = 0.002f;

    const float SecondsToFade = 0.25f;

    readonly Bomb bomb;
    readonly ShapeRenderer area;
    readonly float fullArea;
    readonly SpriteRenderer[] ring = new SpriteRenderer[Pieces];

    /// Where the ring passes in each direction, whether the blast gets there, and how thick each piece is up to the next direction.
    readonly Vector2[] outline = new Vector2[Pieces];
    readonly bool[] isReached = new bool[Pieces];
    readonly float[] thickness = new float[Pieces];

    /// Both ends of each piece: where they belong, and where they are on their way there.
    readonly (Vector2 From, Vector2 To)[] wanted = new (Vector2, Vector2)[Pieces], now = new (Vector2, Vector2)[Pieces];

    /// How far the light gets on its way to the outline.
    readonly Vector2[] lit = new Vector2[Pieces];
    float strength;

    internal BlastRing(Bomb bomb, SpriteRenderer piece, ShapeRenderer area)
    {
        (this.bomb, this.area, fullArea) = (bomb, area, area.Alpha);
        area.PointCount = Pieces;
        area.Enabled = false;
        for (var i = 0; i < Pieces; i++) ring[i] = i == 0 ? piece : piece.SceneObject.Copy(piece.Transform.Parent).Need<SpriteRenderer>();
        foreach (var one in ring) one.Enabled = false;
    }

    internal bool IsSeen => strength > 0;

    internal void Fade(bool isTold)
    {
        var step = Time.Delta / SecondsToFade;
        var next = Math.Clamp(strength + (isTold ? step : -step), 0, 1);
        if (next == strength) return;
        strength = next;
        // The still ground is drawn anew as long as it changes: not in a blast, whose light hides that it goes.
        (area.Enabled, area.Alpha) = (strength > 0 && bomb.GameObj.ActiveInHierarchy, fullArea * strength);
        for (var i = 0; i < Pieces; i++) (ring[i].Enabled, ring[i].Alpha) = (strength > 0 && thickness[i] > 0, strength);
    }

    /// What is new of it is there at once, or grows out of the bomb.
    internal void Surround(Vector2 from, bool growsOut)
    {
        for (var i = 0; i < Pieces; i++) (outline[i], isReached[i]) = Edge(from, Way(i));
        for (var i = 0; i < Pieces; i++) Join(from, i, (i + 1) % Pieces);
        LeaveOutScraps();
        if (!IsSeen)
            for (var i = 0; i < Pieces; i++) Light(i, growsOut ? bomb.ExplosionCenter : outline[i]);
        for (var i = 0; i < Pieces; i++)
        {
            var isNew = !ring[i].Enabled;
            ring[i].Enabled = strength > 0 && thickness[i] > 0;
            if (!isNew) continue;
            now[i] = strength > 0 || !growsOut ? wanted[i] : (bomb.ExplosionCenter, bomb.ExplosionCenter);
            ring[i].Transform.LocalScale = default;
        }
    }

    static Vector2 Way(int i) => Angles.Around(i, Pieces);

    void Light(int i, Vector2 upTo)
    {
        lit[i] = upTo;
        area.SetPoint(i, area.Transform.InverseTransformPoint(upTo));
    }

    /// The piece between two directions. One that only begins or ends in the open goes on into the wall.
    void Join(Vector2 from, int i, int next)
    {
        var longest = bomb.Reach * MathF.Tau / Pieces * Stretch;
        wanted[i] = (outline[i], outline[next]);
        thickness[i] = isReached[i] && isReached[next] ? 1 : 0;
        if (thickness[i] > 0)
        {
            if (Vector2.Distance(outline[i], outline[next]) > longest) thickness[i] = 0;
        }
        else if (isReached[i] || isReached[next])
        {
            var (open, hidden) = isReached[i] ? (i, next) : (next, i);
            var inWall = from + Way(hidden) * bomb.Reach;
            var way = inWall - outline[open];
            var beside = open == i ? (i + Pieces - 1) % Pieces : (next + 1) % Pieces;
            if (!isReached[beside] || way.Length() > longest || Blast.Shield(outline[open], Vector2.Normalize(way), way.Length()) == null) return;
            wanted[i] = open == i ? (outline[i], inWall) : (inWall, outline[next]);
            thickness[i] = 1;
        }
    }

    /// And makes ends in the air pointed; the others have gone on into a wall, where the blast doesn't reach.
    void LeaveOutScraps()
    {
        var gap = Array.IndexOf(thickness, 0);
        if (gap < 0) return;
        for (var end = gap + 1; end < gap + Pieces; end++)
        {
            var first = end;
            while (thickness[end % Pieces] > 0) end++;
            for (var i = first; i < end; i++)
            {
                var fromTip = Math.Min(isReached[first % Pieces] ? i - first : Pieces, isReached[end % Pieces] ? end - 1 - i : Pieces);
                thickness[i % Pieces] *= end - first < Shortest ? 0 : fromTip switch { 0 => Tip, 1 => BesideTip, _ => 1 };
            }
        }
    }

    internal void Follow()
    {
        var share = 1 - MathF.Pow(Left, Time.Delta);
        for (var i = 0; i < Pieces; i++)
        {
            if (lit[i] != outline[i])
                Light(i, Vector2.Distance(lit[i], outline[i]) < Arrived ? outline[i] : Vector2.Lerp(lit[i], outline[i], share));
            var place = ring[i].Transform;
            if (!ring[i].Enabled || now[i] == wanted[i] && place.LocalScale.Y == thickness[i]) continue;
            var (from, to) = (Vector2.Lerp(now[i].From, wanted[i].From, share), Vector2.Lerp(now[i].To, wanted[i].To, share));
            if (Vector2.Distance(from, wanted[i].From) + Vector2.Distance(to, wanted[i].To) < Arrived) (from, to) = wanted[i];
            now[i] = (from, to);
            place.Position2D = (from + to) / 2;
            // Some boards are mirrored.
            var way = area.Transform.InverseTransformPoint(to) - area.Transform.InverseTransformPoint(from);
            place.LocalEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
            place.LocalScale = new(way.Length() / ring[i].Size.X * Overlap, thickness[i], 1);
        }
    }

    (Vector2 Place, bool IsReached) Edge(Vector2 from, Vector2 way)
    {
        var shield = Blast.Shield(from, way, bomb.Reach);
        return (shield?.Point ?? from + way * bomb.Reach, shield is not { } one || Blast.Breaks(one));
    }
}
