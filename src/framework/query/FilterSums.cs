namespace Orvane.Query;

/// Sums of the elements that the predicate accepts; the selector never sees the others.
public static partial class L
{
    public static int FilterSum(this ReadOnlySpan<int> source, Func<int, bool> predicate) =>
        Read(source).FilterTotal(0, Read(source), predicate);
    public static int FilterSum(this List<int> source, Func<int, bool> predicate) =>
        Read(source).FilterTotal(0, Read(source), predicate);
    public static long FilterSum(this ReadOnlySpan<long> source, Func<long, bool> predicate) =>
        Read(source).FilterTotal(0L, Read(source), predicate);
    public static long FilterSum(this List<long> source, Func<long, bool> predicate) =>
        Read(source).FilterTotal(0L, Read(source), predicate);
    public static float FilterSum(this ReadOnlySpan<float> source, Func<float, bool> predicate) =>
        (float)Read(source).FilterTotal(0.0, Read(source), predicate);
    public static float FilterSum(this List<float> source, Func<float, bool> predicate) =>
        (float)Read(source).FilterTotal(0.0, Read(source), predicate);
    public static double FilterSum(this ReadOnlySpan<double> source, Func<double, bool> predicate) =>
        Read(source).FilterTotal(0.0, Read(source), predicate);
    public static double FilterSum(this List<double> source, Func<double, bool> predicate) =>
        Read(source).FilterTotal(0.0, Read(source), predicate);
    public static decimal FilterSum(this ReadOnlySpan<decimal> source, Func<decimal, bool> predicate) =>
        Read(source).FilterTotal(0m, Read(source), predicate);
    public static decimal FilterSum(this List<decimal> source, Func<decimal, bool> predicate) =>
        Read(source).FilterTotal(0m, Read(source), predicate);

    public static int FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, int> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0, Read(source), predicate);
    public static int FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, int> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0, Read(source), predicate);
    public static long FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, long> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0L, Read(source), predicate);
    public static long FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, long> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0L, Read(source), predicate);
    public static float FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, float> selector) =>
        (float)Read(source).Select(Call(selector)).FilterTotal(0.0, Read(source), predicate);
    public static float FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, float> selector) =>
        (float)Read(source).Select(Call(selector)).FilterTotal(0.0, Read(source), predicate);
    public static double FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, double> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0.0, Read(source), predicate);
    public static double FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, double> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0.0, Read(source), predicate);
    public static decimal FilterSum<T>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, decimal> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0m, Read(source), predicate);
    public static decimal FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, decimal> selector) =>
        Read(source).Select(Call(selector)).FilterTotal(0m, Read(source), predicate);
}
