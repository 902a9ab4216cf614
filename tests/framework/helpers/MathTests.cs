/*
 * Holds the math helpers to a table of worked results: a row pairs a label with a value that a
 * helper computed and the number it should be, and one theory compares the two. The helpers run
 * while the table is built, so one that throws there spoils the table instead of failing its own
 * row. The facts below cover what single numbers can't show: how narrow the float comparison is
 * and how SmoothDamp behaves over many frames.
 */
using static Orvane.Math;
using Math = Orvane.Math;

namespace Lavafall.Framework.Tests.Helpers;

public class MathTests
{
    /// <summary>
    /// Halves go to the even neighbour: 2.5 gives 2, 3.5 gives 4, and 7.5 in steps of 5 is 1.5
    /// steps, so 2 steps or 10. Min passes NaN on while Max skips it. Wrap takes the upper end
    /// before the lower: -0.5 between 3 and 1 moves up by the width 2 to 1.5. SlerpClamped goes
    /// past its end at 2, where twice the quarter turn from X to Y lands on -X.
    /// </summary>
    public static TheoryData<string, double, double> Values => new()
    {
        { "Round half down", Round(2.5f), 2 }, { "Round half up", Round(3.5f), 4 },
        { "RoundToInt", RoundToInt(0.5f), 0 },
        { "Round 7 to 5s", Round(7, 5), 5 }, { "Round 7.5 to 5s", Round(7.5f, 5), 10 },
        { "Clamp int", Clamp(11, 0, 10), 10 }, { "Clamp01", Clamp01(-0.5f), 0 },
        { "Min of none", Math.Min(Array.Empty<int>()), int.MaxValue }, { "Min", Math.Min(3f, 1f, 2f), 1 },
        { "Min without a limit", Math.Min(Math.Infinity, Math.Infinity), double.PositiveInfinity },
        { "Min with NaN", Math.Min(3f, float.NaN, 2f), double.NaN },
        { "Max with NaN", Math.Max(float.NaN, 2f, float.NaN, 3f), 3 },
        { "Repeat", Repeat(-1, 3), 2 }, { "PingPong back", PingPong(4, 3), 2 }, { "PingPong on", PingPong(7, 3), 1 },
        { "LerpClamped", LerpClamped(2, 4, 2), 4 }, { "Lerp", Lerp(2, 4, 2), 6 },
        { "InverseLerpSafe", InverseLerpSafe(2, 2, 5), 0 }, { "Remap", Remap(0, 10, 100, 200, 5), 150 },
        { "Eerp", Eerp(1, 16, 0.5f), 4 }, { "InverseEerp", InverseEerp(1, 16, 4), 0.5 },
        { "Gamma in", Gamma(-0.5f, 1, 2), -0.25 }, { "Gamma out", Gamma(3, 1, 2), 3 },
        { "DeltaAngle", DeltaAngle(0.1f, TWO_PI - 0.1f), -0.2 },
        { "LerpAngle", LerpAngle(0.1f, TWO_PI - 0.1f, 0.5f), 0 },
        { "InverseLerpAngle", InverseLerpAngle(-0.1f, 0.1f, TWO_PI), 0.5 },
        { "NormalizeAngle", NormalizeAngle(190, false), -170 }, { "ClampIn360", ClampIn360(-10), 350 },
        { "AngleBetween nothing", AngleBetween(Vector2.UnitX, Vector2.Zero), PI_2 },
        { "AngleBetween", AngleBetween(Vector3.UnitX * 3, -Vector3.UnitX), PI },
        { "Wrap", Wrap(-1, 5, 0), 4 }, { "Wrap end", Wrap(5, 5, 0), 0 }, { "Wrap no range", Wrap(7, 0), 7 },
        { "Wrap point", Wrap(9, 4, 4), 4 }, { "Wrap float", Wrap(-0.5f, 3f, 1f), 1.5 },
        { "WrapIndex Clamp", WrapIndex(WrapMode.Clamp, 9, 5), 4 }, { "Loop", WrapIndex(WrapMode.Loop, -1, 5), 4 },
        { "WrapIndex PingPong", WrapIndex(WrapMode.PingPong, 5, 5), 3 },
        { "Wrap int mode", Wrap(WrapMode.Clamp, 9, 5, 0), 5 }, { "float mode", Wrap(WrapMode.Clamp, 9f, 5f, 0f), 4 },
        { "Slerp far", SlerpClamped(Vector2.UnitX, Vector2.UnitY, 2).X, -1 },
        { "Reflect", Reflect(new(1, -1), Vector2.UnitY).Y, 1 }, { "Mirror", Mirror(new(1, -1), Vector2.UnitX).Y, 1 },
    };

    /// <summary>
    /// Equals comes first because infinity minus infinity, like any sum with NaN, gives NaN, which
    /// fails the tolerance test; Equals accepts both pairs.
    /// </summary>
    [Theory, MemberData(nameof(Values))]
    public void Gives(string name, double actual, double expected) =>
        Assert.True(actual.Equals(expected) || double.Abs(actual - expected) < 1e-5,
            $"{name}: {actual} instead of {expected}");

    [Fact]
    public void Approximately_forgives_rounding_only()
    {
        Assert.True(Approximately(1, 1.0000005f));
        Assert.False(Approximately(1, 1.00001f));
        // Next to zero there is no fixed allowance, so even 1e-30 counts as different.
        Assert.False(Approximately(0, 1e-30f));
    }

    [Fact]
    public void Smooth_damp_arrives_without_passing_the_target()
    {
        float at = 0, velocity = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            var next = SmoothDamp(at, 10, ref velocity, 0.3f, Math.Infinity, 1 / 60f);
            // The lower bound is the last position, so a step back fails as well as a step past
            // 10. The 120 frames make two seconds.
            Assert.InRange(next, at, 10);
            at = next;
        }
        Assert.Equal(10, at, 0.01f);
    }
}
