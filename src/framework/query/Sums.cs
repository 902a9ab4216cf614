namespace Orvane.Query;

/// Sums of numbers, or of the numbers that a selector makes of the elements. The sum of whole numbers raises
/// OverflowException when it leaves the range of its type; single precision is added up in double precision.
public static partial class L
{
    public static int Sum(this ReadOnlySpan<int> source) => Sum(source, x => x);
    public static int Sum(this List<int> source) => Sum(source, x => x);
    public static long Sum(this ReadOnlySpan<long> source) => Sum(source, x => x);
    public static long Sum(this List<long> source) => Sum(source, x => x);
    public static float Sum(this ReadOnlySpan<float> source) => Sum(source, x => x);
    public static float Sum(this List<float> source) => Sum(source, x => x);
    public static double Sum(this ReadOnlySpan<double> source) => Sum(source, x => x);
    public static double Sum(this List<double> source) => Sum(source, x => x);
    public static decimal Sum(this ReadOnlySpan<decimal> source) => Sum(source, x => x);
    public static decimal Sum(this List<decimal> source) => Sum(source, x => x);

    public static int Sum<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).Total(Require(selector), 0);
    public static int Sum<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).Total(Require(selector), 0);
    public static long Sum<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).Total(Require(selector), 0L);
    public static long Sum<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).Total(Require(selector), 0L);
    public static float Sum<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        (float)Read(source).Total(Require(selector), 0.0);
    public static float Sum<T>(this List<T> source, Func<T, float> selector) =>
        (float)Read(source).Total(Require(selector), 0.0);
    public static double Sum<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).Total(Require(selector), 0.0);
    public static double Sum<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).Total(Require(selector), 0.0);
    public static decimal Sum<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).Total(Require(selector), 0m);
    public static decimal Sum<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).Total(Require(selector), 0m);
}

readonly ref partial struct Elements<T>
{
    /// Adds in the type of the sum it is given, and raises OverflowException where that type is a whole number.
    public TSum Total<TNumber, TSum>(Func<T, TNumber> selector, TSum sum)
        where TNumber : INumber<TNumber>
        where TSum : INumber<TSum>
    {
        for (var i = 0; i < Length; i++) sum = checked(sum + TSum.CreateChecked(selector(this[i])));
        return sum;
    }
}
