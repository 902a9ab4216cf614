namespace Orvane.Query;

/// The largest element, or the largest value that a selector makes of the elements; the earliest of equal ones.
/// A missing value counts as smaller than any other, and so does NaN.
public static partial class L
{
    public static T Max<T>(this ReadOnlySpan<T> source) => Read(source).Max(element => element);
    public static T Max<T>(this List<T> source) => Read(source).Max(element => element);
    public static TResult Max<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult> selector) =>
        Read(source).Max(Require(selector));
    public static TResult Max<T, TResult>(this List<T> source, Func<T, TResult> selector) =>
        Read(source).Max(Require(selector));

    public static int Max(this ReadOnlySpan<int> source) => Max(source, x => x);
    public static int Max(this List<int> source) => Max(source, x => x);
    public static long Max(this ReadOnlySpan<long> source) => Max(source, x => x);
    public static long Max(this List<long> source) => Max(source, x => x);
    public static float Max(this ReadOnlySpan<float> source) => Max(source, x => x);
    public static float Max(this List<float> source) => Max(source, x => x);
    public static double Max(this ReadOnlySpan<double> source) => Max(source, x => x);
    public static double Max(this List<double> source) => Max(source, x => x);
    public static decimal Max(this ReadOnlySpan<decimal> source) => Max(source, x => x);
    public static decimal Max(this List<decimal> source) => Max(source, x => x);

    /// Numbers report an empty source before a missing selector, other values after it.
    public static int Max<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Max(Require(selector));
    public static int Max<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Max(Require(selector));
    public static long Max<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Max(Require(selector));
    public static long Max<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Max(Require(selector));
    public static float Max<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().FloatMax(Require(selector));
    public static float Max<T>(this List<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().FloatMax(Require(selector));
    public static double Max<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().FloatMax(Require(selector));
    public static double Max<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().FloatMax(Require(selector));
    public static decimal Max<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Max(Require(selector));
    public static decimal Max<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Max(Require(selector));
}

readonly ref partial struct Elements<T>
{
    public TResult Max<TResult>(Func<T, TResult> selector) => Extreme(selector, 1);
    public TResult Min<TResult>(Func<T, TResult> selector) => Extreme(selector, -1);

    /// The value that orders on the given side (1 above, -1 below) of all before it.
    TResult Extreme<TResult>(Func<T, TResult> selector, int side)
    {
        var extreme = selector(NotEmpty()[0]);
        for (var i = 1; i < Length; i++)
        {
            var value = selector(this[i]);
            if (value is not null && int.Sign(Comparer<TResult>.Default.Compare(value, extreme)) == side)
                extreme = value;
        }
        return extreme;
    }

    /// Starts at the first number that is not NaN, and asks the selector for the numbers of the start again.
    public TNumber FloatMax<TNumber>(Func<T, TNumber> selector) where TNumber : IFloatingPoint<TNumber>
    {
        var max = selector(this[0]);
        var start = 0;
        while (start < Length && TNumber.IsNaN(max = selector(this[start]))) start++;
        for (var i = start; i < Length; i++)
        {
            var number = selector(this[i]);
            if (number > max) max = number;
        }
        return max;
    }
}
