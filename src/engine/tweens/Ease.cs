/*
 * Turns a tween's progress in time into the progress of its value. `At` splits the ease's number
 * into a family and a direction; `In` holds one curve for each family, and the Out and InOut
 * directions are mirrored from it. So the names after `Linear` must stay in threes, in the order
 * of the cases in `In`.
 */
namespace Lavafall.Engine;

/// How a tween speeds up and slows down. The numbers are stored in saves and templates.
public enum Ease
{
    Custom = -1, Default = 0, Linear = 1,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    const float Overshoot = 1.70158f;

    /// The progress of the value (0 to 1, and beyond for some) at a progress of time from 0 to 1.
    public static float At(this Ease ease, float t)
    {
        if (ease == Ease.Linear) return t;
        if (ease is Ease.Custom or Ease.Default) ease = Ease.OutQuad;
        // OutBack is 27: (27 - 2) / 3 = 8 picks the family, and the remainder 1 the mirrored
        // curve, 1 - In(8, 1 - t).
        var family = ((int)ease - (int)Ease.InSine) / 3;
        return (((int)ease - (int)Ease.InSine) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
        7 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        8 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => 1 - OutBounce(1 - t),
    };

    static float OutBounce(float t)
    {
        const float steep = 7.5625f, width = 2.75f;
        // `t -=` runs before the second factor is read, so both are shifted: 0.5 becomes -0.045,
        // which gives 0.016 + 0.75 = 0.766.
        return t switch
        {
            < 1 / width => steep * t * t,
            < 2 / width => steep * (t -= 1.5f / width) * t + 0.75f,
            < 2.5f / width => steep * (t -= 2.25f / width) * t + 0.9375f,
            _ => steep * (t -= 2.625f / width) * t + 0.984375f,
        };
    }
}
