namespace Lavafall;

/// The thin ring of `BlastAhead`. It ends at walls, which shield what is behind them, is only a hair behind a pin that would hold the
/// blast off, and lies before what the blast would break. It comes and goes softly, and creeps after its bomb.
sealed class BlastRing
{
    /// A stretch with fewer than so many thick ones looks like dirt.
    const int Pieces = 48, Shortest = 3;

    /// Between two places that the blast reaches may be so many times the length of a piece; else one lies before the other.
    const float Stretch = 2;

    /// How thick the ring still is where it ends in the air, and beside that.
    const float Tip = 0.3f, BesideTip = 0.65f;

    /// And behind a pin.
    const float Hair = 0.4f;

    /// Neighbours overlap with their round ends.
    const float Overlap = 1.24f;

    /// So much of the way to its new outline is left after a second. Nobody sees the last bit.
    const float Left = 0.00001f, Arrived = 0.002f;

    const float SecondsToFade = 0.25f;

    readonly Bomb bomb;
    readonly SpriteRenderer[] ring = new SpriteRenderer[Pieces];

    /// Where the ring passes in each direction and how thick it is there, 0 behind a wall; and how thick each piece is up to the
    /// next direction.
    readonly Vector2[] outline = new Vector2[Pieces];
    readonly float[] reached = new float[Pieces], thickness = new float[Pieces];

    /// Both ends of each piece: where they belong, and where they are on their way there.
    readonly (Vector2 From, Vector2 To)[] wanted = new (Vector2, Vector2)[Pieces], now = new (Vector2, Vector2)[Pieces];
    float strength;

    internal BlastRing(Bomb bomb, SpriteRenderer piece)
    {
        this.bomb = bomb;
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
        for (var i = 0; i < Pieces; i++) (ring[i].Enabled, ring[i].Alpha) = (strength > 0 && thickness[i] > 0, strength);
    }

    /// What is new of it is there at once, or grows out of the bomb.
    internal void Surround(Vector2 from, bool growsOut)
    {
        for (var i = 0; i < Pieces; i++) (outline[i], reached[i]) = Edge(from, Way(i));
        for (var i = 0; i < Pieces; i++) Join(from, i, (i + 1) % Pieces);
        LeaveOutScraps();
        for (var i = 0; i < Pieces; i++)
        {
            var isNew = !ring[i].Enabled;
            ring[i].Enabled = strength > 0 && thickness[i] > 0;
            if (!isNew) continue;
            now[i] = strength > 0 || !growsOut ? wanted[i] : (bomb.ExplosionCenter, bomb.ExplosionCenter);
            ring[i].Transform.LocalScale = default;
        }
    }

    static Vector2 Way(int i)
    {
        var (y, x) = MathF.SinCos(MathF.Tau * i / Pieces);
        return new(x, y);
    }

    /// The piece between two directions. One that only begins or ends in the open goes on into the wall.
    void Join(Vector2 from, int i, int next)
    {
        var longest = bomb.Reach * MathF.Tau / Pieces * Stretch;
        wanted[i] = (outline[i], outline[next]);
        thickness[i] = MathF.Min(reached[i], reached[next]);
        if (thickness[i] > 0)
        {
            if (Vector2.Distance(outline[i], outline[next]) > longest) thickness[i] = 0;
        }
        else if (reached[i] + reached[next] > 0)
        {
            var (open, hidden) = reached[i] > 0 ? (i, next) : (next, i);
            var inWall = from + Way(hidden) * bomb.Reach;
            var way = inWall - outline[open];
            if (way.Length() > longest || Blast.Shield(outline[open], Vector2.Normalize(way), way.Length()) == null) return;
            wanted[i] = open == i ? (outline[i], inWall) : (inWall, outline[next]);
            thickness[i] = reached[open];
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
            var thick = 0;
            for (; thickness[end % Pieces] > 0; end++)
                if (thickness[end % Pieces] > Hair) thick++;
            for (var i = first; i < end; i++)
            {
                var fromTip = Math.Min(reached[first % Pieces] > 0 ? i - first : Pieces, reached[end % Pieces] > 0 ? end - 1 - i : Pieces);
                thickness[i % Pieces] *= thick < Shortest ? 0 : fromTip switch { 0 => Tip, 1 => BesideTip, _ => 1 };
            }
        }
    }

    internal void Follow()
    {
        var share = 1 - MathF.Pow(Left, Time.Delta);
        for (var i = 0; i < Pieces; i++)
        {
            var place = ring[i].Transform;
            if (!ring[i].Enabled || now[i] == wanted[i] && place.LocalScale.Y == thickness[i]) continue;
            var (from, to) = (Vector2.Lerp(now[i].From, wanted[i].From, share), Vector2.Lerp(now[i].To, wanted[i].To, share));
            if (Vector2.Distance(from, wanted[i].From) + Vector2.Distance(to, wanted[i].To) < Arrived) (from, to) = wanted[i];
            now[i] = (from, to);
            var way = to - from;
            place.Position2D = (from + to) / 2;
            place.EulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
            place.LocalScale = new(way.Length() / ring[i].Size.X * Overlap, thickness[i], 1);
        }
    }

    (Vector2 Place, float Thickness) Edge(Vector2 from, Vector2 way)
    {
        var end = from + way * bomb.Reach;
        if (Blast.Shield(from, way, bomb.Reach) is not { } shield) return (end, 1);
        if (Blast.Breaks(shield)) return (shield.Point, 1);
        var isPin = shield.SceneObject.Layer == BoardLayers.Pin;
        return (end, isPin && !Physics.Raycast(from, way, bomb.Reach, 1 << BoardLayers.Ground, out _) ? Hair : 0);
    }
}
