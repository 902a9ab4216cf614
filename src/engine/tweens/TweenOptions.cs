namespace Lavafall.Engine;

/// What happens after each cycle of a tween.
public enum CycleMode
{
    /// Again from the start value.
    Restart = 0,
    /// Back and forth, with the ease of the way there.
    Yoyo = 1,
    /// On from the end value, by the same way again.
    Incremental = 2,
    /// Back and forth; the way back is the way there played backwards in time.
    Rewind = 3,
}

/// How long and in what manner a tween runs. A duration alone will do: `Tween.Scale(t, 1, 0.3f)`.
public readonly record struct TweenOptions(float Duration)
{
    public Ease Ease { get; init; }

    /// Takes the place of the ease.
    public Curve? Curve { get; init; }

    /// 0 and 1 are once, -1 is endless.
    public int Cycles { get; init; }
    public CycleMode CycleMode { get; init; }
    public float StartDelay { get; init; }
    public float EndDelay { get; init; }
    public bool Unscaled { get; init; }

    public static implicit operator TweenOptions(float duration) => new(duration);
    public static implicit operator TweenOptions((float Duration, Ease Ease) how) => new(how.Duration) { Ease = how.Ease };
}
