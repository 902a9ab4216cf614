namespace Orvane.Query;

/// The largest element, or the largest value that a selector makes of the elements; the earliest of equal ones.
/// A missing value counts as smaller than any other, and so does NaN.
public static partial class L
{
    public static T Max<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty().Max();
    public static T Max<T>(this List<T> source) => Read(source).NotEmpty().Max();
    public static TResult Max<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult> selector) =>
        Read(source).Select(Call(selector)).NotEmpty().Max();
    public static TResult Max<T, TResult>(this List<T> source, Func<T, TResult> selector) =>
        Read(source).Select(Call(selector)).NotEmpty().Max();

    public static int Max(this ReadOnlySpan<int> source) => Read(source).NotEmpty().Max();
    public static int Max(this List<int> source) => Read(source).NotEmpty().Max();
    public static long Max(this ReadOnlySpan<long> source) => Read(source).NotEmpty().Max();
    public static long Max(this List<long> source) => Read(source).NotEmpty().Max();
    public static float Max(this ReadOnlySpan<float> source) => Read(source).NotEmpty().FloatMax();
    public static float Max(this List<float> source) => Read(source).NotEmpty().FloatMax();
    public static double Max(this ReadOnlySpan<double> source) => Read(source).NotEmpty().FloatMax();
    public static double Max(this List<double> source) => Read(source).NotEmpty().FloatMax();
    public static decimal Max(this ReadOnlySpan<decimal> source) => Read(source).NotEmpty().Max();
    public static decimal Max(this List<decimal> source) => Read(source).NotEmpty().Max();

    public static int Max<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Max();
    public static int Max<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Max();
    public static long Max<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Max();
    public static long Max<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Max();
    public static float Max<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMax();
    public static float Max<T>(this List<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMax();
    public static double Max<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMax();
    public static double Max<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMax();
    public static decimal Max<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Max();
    public static decimal Max<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Max();
}

readonly ref partial struct Elements<TReader, T>
{
    public T Max() => Extreme(1);
    public T Min() => Extreme(-1);

    /// The element that orders on the given side (1 above, -1 below) of all before it.
    T Extreme(int side)
    {
        var extreme = this[0];
        for (var i = 1; i < Length; i++)
        {
            var value = this[i];
            if (value is not null && int.Sign(Comparer<T>.Default.Compare(value, extreme)) == side) extreme = value;
        }
        return extreme;
    }
}

static class FloatMaximum
{
    /// Starts at the first number that is not NaN, and asks a selector for the numbers of the start again.
    public static T FloatMax<TReader, T>(this Elements<TReader, T> numbers)
        where TReader : IReader<T>, allows ref struct
        where T : IFloatingPoint<T>
    {
        var max = numbers[0];
        var start = 0;
        while (start < numbers.Length && T.IsNaN(max = numbers[start])) start++;
        for (var i = start; i < numbers.Length; i++)
        {
            var number = numbers[i];
            if (number > max) max = number;
        }
        return max;
    }
}
