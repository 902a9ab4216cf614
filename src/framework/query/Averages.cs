namespace Orvane.Query;

/// Averages of numbers, or of the numbers that a selector makes of the elements.
public static partial class L
{
    public static double Average(this ReadOnlySpan<int> source) => Read(source).NotEmpty().WholeAverage();
    public static double Average(this List<int> source) => Read(source).NotEmpty().WholeAverage();
    public static double Average(this ReadOnlySpan<long> source) => Read(source).NotEmpty().WholeAverage();
    public static double Average(this List<long> source) => Read(source).NotEmpty().WholeAverage();
    public static float Average(this ReadOnlySpan<float> source) => (float)Read(source).NotEmpty().Average(0.0);
    public static float Average(this List<float> source) => (float)Read(source).NotEmpty().Average(0.0);
    public static double Average(this ReadOnlySpan<double> source) => Read(source).NotEmpty().Average(0.0);
    public static double Average(this List<double> source) => Read(source).NotEmpty().Average(0.0);
    public static decimal Average(this ReadOnlySpan<decimal> source) => Read(source).NotEmpty().Average(0m);
    public static decimal Average(this List<decimal> source) => Read(source).NotEmpty().Average(0m);

    public static double Average<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).WholeAverage();
    public static double Average<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).WholeAverage();
    public static double Average<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).WholeAverage();
    public static double Average<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).WholeAverage();
    public static float Average<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        (float)Read(source).NotEmpty().Select(Call(selector)).Average(0.0);
    public static float Average<T>(this List<T> source, Func<T, float> selector) =>
        (float)Read(source).NotEmpty().Select(Call(selector)).Average(0.0);
    public static double Average<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Average(0.0);
    public static double Average<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Average(0.0);
    public static decimal Average<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Average(0m);
    public static decimal Average<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Select(Call(selector)).Average(0m);
}

static class AverageRules
{
    public static double WholeAverage<TReader, TNumber>(this Elements<TReader, TNumber> numbers)
        where TReader : IReader<TNumber>, allows ref struct
        where TNumber : INumber<TNumber> => numbers.Total(0L) / (double)numbers.Length;

    public static TSum Average<TReader, TNumber, TSum>(this Elements<TReader, TNumber> numbers, TSum zero)
        where TReader : IReader<TNumber>, allows ref struct
        where TNumber : INumber<TNumber>
        where TSum : INumber<TSum> => numbers.Total(zero) / TSum.CreateChecked(numbers.Length);
}
