namespace Orvane.Query;

/// The smallest element, or the smallest value that a selector makes of the elements; the earliest of equal ones.
/// A missing value only counts when it comes first. One NaN makes the smallest number NaN.
public static partial class L
{
    public static T Min<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty().Min();
    public static T Min<T>(this List<T> source) => Read(source).NotEmpty().Min();
    public static TResult Min<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult> selector) =>
        Read(source).Select(Call(selector)).NotEmpty().Min();
    public static TResult Min<T, TResult>(this List<T> source, Func<T, TResult> selector) =>
        Read(source).Select(Call(selector)).NotEmpty().Min();

    public static int Min(this ReadOnlySpan<int> source) => Read(source).NotEmpty().Min();
    public static int Min(this List<int> source) => Read(source).NotEmpty().Min();
    public static long Min(this ReadOnlySpan<long> source) => Read(source).NotEmpty().Min();
    public static long Min(this List<long> source) => Read(source).NotEmpty().Min();
    public static float Min(this ReadOnlySpan<float> source) => Read(source).NotEmpty().FloatMin();
    public static float Min(this List<float> source) => Read(source).NotEmpty().FloatMin();
    public static double Min(this ReadOnlySpan<double> source) => Read(source).NotEmpty().FloatMin();
    public static double Min(this List<double> source) => Read(source).NotEmpty().FloatMin();
    public static decimal Min(this ReadOnlySpan<decimal> source) => Read(source).NotEmpty().Min();
    public static decimal Min(this List<decimal> source) => Read(source).NotEmpty().Min();

    public static int Min<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Min();
    public static int Min<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Min();
    public static long Min<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Min();
    public static long Min<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Min();
    public static float Min<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMin();
    public static float Min<T>(this List<T> source, Func<T, float> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMin();
    public static double Min<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMin();
    public static double Min<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).FloatMin();
    public static decimal Min<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Min();
    public static decimal Min<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Min();
}

static class FloatMinimum
{
    /// Starts at the largest finite number, so infinity is never the smallest.
    public static T FloatMin<TReader, T>(this Elements<TReader, T> numbers)
        where TReader : IReader<T>, allows ref struct
        where T : IFloatingPoint<T>, IMinMaxValue<T>
    {
        var min = T.MaxValue;
        for (var i = 0; i < numbers.Length; i++)
        {
            var number = numbers[i];
            if (number < min) min = number;
            else if (T.IsNaN(number)) return number;
        }
        return min;
    }
}
