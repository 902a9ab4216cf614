namespace Lavafall;

/// The time in which clocks run out, storms come nearer and lava rises. It stands still while the player reads a board;
/// when that is, `ReadingTime` says.
public static class DangerTime
{
    [PerGame] static readonly List<Tween> tweens = [];
    [PerGame] static bool isStill;

    public static bool IsStill
    {
        get => isStill;
        set
        {
            isStill = value;
            foreach (var tween in tweens) Pause(tween);
        }
    }

    /// Seconds of this frame or fixed step.
    public static float Delta => isStill ? 0 : Time.Delta;

    /// The tween belongs to a threat, and stands still with this time.
    public static Tween InDangerTime(this Tween tween)
    {
        tweens.RemoveAll(static one => !one.IsAlive);
        tweens.Add(tween);
        Pause(tween);
        return tween;
    }

    static void Pause(Tween tween) => tween.IsPaused = isStill;
}
