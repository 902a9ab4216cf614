namespace Lavafall;

/// The faint light of `BlastAhead`, with a soft edge all around. It ends at walls and pins, which shield what is behind them, and
/// before what the blast would break. It comes and goes softly, follows small steps, and is put out before it shines elsewhere.
sealed class BlastZone
{
    const int Directions = 72;

    /// So much of the way to its new outline is left after a second. Nobody sees the last bit.
    const float Left = 0.00001f, Arrived = 0.002f;

    /// From here on, its new middle is another place.
    const float Elsewhere = 0.7f;

    const float SecondsToFade = 0.25f;

    readonly Bomb bomb;
    readonly ShapeRenderer area;
    readonly float fullAlpha;

    /// How far the blast gets in each direction, and how far the light does on its way there.
    readonly Vector2[] outline = new Vector2[Directions], lit = new Vector2[Directions];
    Vector2 middle;
    float strength;
    bool isElsewhere;

    internal BlastZone(Bomb bomb, ShapeRenderer area)
    {
        (this.bomb, this.area, fullAlpha) = (bomb, area, area.Alpha);
        area.PointCount = Directions;
        area.Enabled = false;
    }

    internal bool IsSeen => strength > 0;

    internal void Fade(bool isTold)
    {
        var step = Time.Delta / SecondsToFade;
        var next = Math.Clamp(strength + (isTold && !isElsewhere ? step : -step), 0, 1);
        if (next == strength) return;
        strength = next;
        // The still ground is drawn anew as long as it changes: not in a blast, whose light hides that it goes.
        (area.Enabled, area.Alpha) = (strength > 0 && bomb.GameObj.ActiveInHierarchy, fullAlpha * strength);
    }

    internal void Surround(Vector2 from)
    {
        isElsewhere = IsSeen && Vector2.Distance(from, middle) > Elsewhere;
        if (isElsewhere) return;
        middle = from;
        Span<float> free = stackalloc float[Directions];
        Blast.Measure(from, bomb.Reach, free);
        for (var i = 0; i < Directions; i++)
        {
            // What gets through a slit is no more than a needle.
            var beside = Math.Max(free[(i + 1) % Directions], free[(i + Directions - 1) % Directions]);
            outline[i] = from + Angles.Around(i, Directions) * Math.Min(free[i], beside);
            if (!IsSeen) Light(i, outline[i]);
        }
    }

    internal void Follow()
    {
        var share = 1 - MathF.Pow(Left, Time.Delta);
        for (var i = 0; i < Directions; i++)
            if (lit[i] != outline[i])
                Light(i, Vector2.Distance(lit[i], outline[i]) < Arrived ? outline[i] : Vector2.Lerp(lit[i], outline[i], share));
    }

    void Light(int i, Vector2 upTo)
    {
        lit[i] = upTo;
        area.SetPoint(i, area.Transform.InverseTransformPoint(upTo));
    }
}
