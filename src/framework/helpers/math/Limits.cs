/*
 * Limits values to a range and finds the smallest or largest of several. Short float calls of Min
 * go to MathF, longer ones to a loop over the array; Max and the int forms loop over a span. The
 * float forms don't mirror each other: Min gives back a value that is not a number, Max steps over
 * it. They differ on empty input as well, so check that before swapping one for another.
 */
namespace Orvane;

public static partial class Math
{
    public static float Abs(float value) => MathF.Abs(value);
    /// <summary>
    /// int.MinValue has no positive partner: in unchecked code it comes back unchanged, where
    /// System.Math.Abs would throw.
    /// </summary>
    public static int Abs(int value) => value < 0 ? -value : value;

    /// <summary>
    /// A value that is not a number fails both comparisons and passes through. Min must not exceed
    /// max: Clamp(5, 10, 0) gives 10.
    /// </summary>
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static int Clamp(int value, int min, int max) => value < min ? min : value < max ? value : max;
    public static float Clamp01(float value) => Clamp(value, 0, 1);
    public static float ClampNeg1To1(float value) => Clamp(value, -1, 1);

    public static float Min(float a, float b) => MathF.Min(a, b);
    public static float Min(float a, float b, float c) => Min(Min(a, b), c);
    public static float Min(float a, float b, float c, float d) => Min(Min(a, b), Min(c, d));

    /// Not a number as soon as one of them isn't; never above the largest number, also for none at all.
    public static float Min(float[] values)
    {
        var min = float.MaxValue;
        foreach (var value in values)
        {
            // Needs a test of its own: comparisons with such a value are false, so the next line
            // would skip it.
            if (float.IsNaN(value)) return value;
            if (value < min) min = value;
        }
        return min;
    }

    /// Passes over what isn't a number. There must be at least one value.
    public static float Max(params ReadOnlySpan<float> values)
    {
        // Throws on an empty span; a null array becomes an empty span and throws as well.
        var max = values[0];
        // The second test lets a number replace a start that isn't one: of NaN, 2, 1 the result is
        // 2. If none is a number, neither is the result.
        foreach (var value in values)
            if (value > max || float.IsNaN(max)) max = value;
        return max;
    }

    /// <summary>
    /// Min(3, 5) comes here and not to the float form, as int to int is the closer conversion. No
    /// values give int.MaxValue.
    /// </summary>
    public static int Min(params ReadOnlySpan<int> values)
    {
        var min = int.MaxValue;
        foreach (var value in values) min = System.Math.Min(min, value);
        return min;
    }

    /// <summary>
    /// No values give int.MinValue, the start that any int can replace or equal.
    /// </summary>
    public static int Max(params ReadOnlySpan<int> values)
    {
        var max = int.MinValue;
        foreach (var value in values) max = System.Math.Max(max, value);
        return max;
    }

    public static float MinCopyQuery(float[] values) => Min(values);
    public static float MaxCopyQuery(float[] values) => Max(values);
    public static int MinCopyQuery(int[] values) => Min(values);
    public static int MaxCopyQuery(int[] values) => Max(values);
}
