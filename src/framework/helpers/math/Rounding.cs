/*
 * Rounds to whole numbers or to steps, as float or as int. The int forms round first and cast
 * after, since a bare cast cuts towards zero.
 */
namespace Orvane;

/// Halves go to the even neighbour.
public static partial class Math
{
    public static float Floor(float value) => MathF.Floor(value);
    public static float Ceil(float value) => MathF.Ceiling(value);
    /// <summary>
    /// 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public static float Round(float value) => MathF.Round(value);
    /// <summary>
    /// Round(7.3, 0.5) is 15 * 0.5 = 7.5. An interval of 0 gives not a number.
    /// </summary>
    public static float Round(float value, float snapInterval) => MathF.Round(value / snapInterval) * snapInterval;

    /// <summary>
    /// -1.5 gives -2, where a cast alone would give -1. The value must fit an int.
    /// </summary>
    public static int FloorToInt(float value) => (int)MathF.Floor(value);
    public static int CeilToInt(float value) => (int)MathF.Ceiling(value);
    public static int RoundToInt(float value) => (int)MathF.Round(value);
}
