/*
 * Finds minima along two paths. Integers, decimals and values of other types go to Elements.Min,
 * which shares its comparison loop with Max; float and double selectors lead to FloatMin, which
 * has its own rule for NaN. The overloads for plain numbers pass x => x to the selector overloads
 * and so reach the path for their type.
 */
namespace Orvane.Query;

/// The smallest element, or the smallest value that a selector makes of the elements; the earliest of equal ones.
/// A missing value only counts when it comes first. One NaN makes the smallest number NaN.
public static partial class L
{
    /// <summary>
    /// Needs no NotEmpty here, because Extreme, which does the work for Min, makes that check
    /// itself.
    /// </summary>
    public static T Min<T>(this ReadOnlySpan<T> source) => Read(source).Min(element => element);
    public static T Min<T>(this List<T> source) => Read(source).Min(element => element);
    public static TResult Min<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult> selector) =>
        Read(source).Min(Require(selector));
    public static TResult Min<T, TResult>(this List<T> source, Func<T, TResult> selector) =>
        Read(source).Min(Require(selector));

    /// <summary>
    /// Not being generic, this overload is preferred to Min&lt;T&gt; for int elements, and x =&gt;
    /// x then binds to the selector overload that returns int.
    /// </summary>
    public static int Min(this ReadOnlySpan<int> source) => Min(source, x => x);
    public static int Min(this List<int> source) => Min(source, x => x);
    public static long Min(this ReadOnlySpan<long> source) => Min(source, x => x);
    public static long Min(this List<long> source) => Min(source, x => x);
    public static float Min(this ReadOnlySpan<float> source) => Min(source, x => x);
    public static float Min(this List<float> source) => Min(source, x => x);
    public static double Min(this ReadOnlySpan<double> source) => Min(source, x => x);
    public static double Min(this List<double> source) => Min(source, x => x);
    public static decimal Min(this ReadOnlySpan<decimal> source) => Min(source, x => x);
    public static decimal Min(this List<decimal> source) => Min(source, x => x);

    /// Numbers report an empty source before a missing selector, other values after it.
    public static int Min<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Min(Require(selector));
    public static int Min<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Min(Require(selector));
    public static long Min<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Min(Require(selector));
    public static long Min<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Min(Require(selector));
    /// <summary>
    /// NotEmpty must come first: FloatMin does not look for an empty source and would return the
    /// largest finite number for it.
    /// </summary>
    public static float Min<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().FloatMin(Require(selector));
    public static float Min<T>(this List<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().FloatMin(Require(selector));
    public static double Min<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().FloatMin(Require(selector));
    public static double Min<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().FloatMin(Require(selector));
    public static decimal Min<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Min(Require(selector));
    public static decimal Min<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Min(Require(selector));
}

readonly ref partial struct Elements<T>
{
    /// Starts at the largest finite number, so infinity is never the smallest.
    public TNumber FloatMin<TNumber>(Func<T, TNumber> selector)
        where TNumber : IFloatingPoint<TNumber>, IMinMaxValue<TNumber>
    {
        var min = TNumber.MaxValue;
        for (var i = 0; i < Length; i++)
        {
            // Asked once for each element, while FloatMax asks again for the number it starts
            // with.
            var number = selector(this[i]);
            // Strictly smaller, so of equal numbers the earliest stays: 0.0 followed by -0.0 gives
            // 0.0. A comparison with NaN is false, so NaN lands in the second branch and ends the
            // walk: for 3, NaN and 1 the selector never sees the last element.
            if (number < min) min = number;
            else if (TNumber.IsNaN(number)) return number;
        }
        return min;
    }
}
