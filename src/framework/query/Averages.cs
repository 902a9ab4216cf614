/*
 * Each overload wraps its span or list with Read, has it checked by NotEmpty and leaves the sum
 * and the division to Elements. The overloads without a selector pass the element itself as the
 * number. Whole numbers go through WholeAverage, the others through Average, because the two
 * differ in the type they divide in.
 */
namespace Orvane.Query;

/// Averages of numbers, or of the numbers that a selector makes of the elements.
public static partial class L
{
    /// <summary>
    /// The lambda would also fit the selectors that return long, float, double or decimal. The
    /// compiler picks the one whose result is exactly the element's type, so ints take the
    /// whole-number path.
    /// </summary>
    public static double Average(this ReadOnlySpan<int> source) => Average(source, x => x);
    public static double Average(this List<int> source) => Average(source, x => x);
    public static double Average(this ReadOnlySpan<long> source) => Average(source, x => x);
    public static double Average(this List<long> source) => Average(source, x => x);
    public static float Average(this ReadOnlySpan<float> source) => Average(source, x => x);
    public static float Average(this List<float> source) => Average(source, x => x);
    public static double Average(this ReadOnlySpan<double> source) => Average(source, x => x);
    public static double Average(this List<double> source) => Average(source, x => x);
    public static decimal Average(this ReadOnlySpan<decimal> source) => Average(source, x => x);
    public static decimal Average(this List<decimal> source) => Average(source, x => x);

    /// <summary>
    /// NotEmpty runs before Require, so an empty source is reported ahead of a missing selector,
    /// and a length of 0 does not reach the division.
    /// </summary>
    public static double Average<T>(this ReadOnlySpan<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().WholeAverage(Require(selector));
    public static double Average<T>(this List<T> source, Func<T, int> selector) =>
        Read(source).NotEmpty().WholeAverage(Require(selector));
    public static double Average<T>(this ReadOnlySpan<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().WholeAverage(Require(selector));
    public static double Average<T>(this List<T> source, Func<T, long> selector) =>
        Read(source).NotEmpty().WholeAverage(Require(selector));
    /// <summary>
    /// The 0.0 makes the sum a double, and only the finished average is cut to float. A float sum
    /// would lose small parts: 16777216 + 1 stays 16777216 there.
    /// </summary>
    public static float Average<T>(this ReadOnlySpan<T> source, Func<T, float> selector) =>
        (float)Read(source).NotEmpty().Average(Require(selector), 0.0);
    public static float Average<T>(this List<T> source, Func<T, float> selector) =>
        (float)Read(source).NotEmpty().Average(Require(selector), 0.0);
    public static double Average<T>(this ReadOnlySpan<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Average(Require(selector), 0.0);
    public static double Average<T>(this List<T> source, Func<T, double> selector) =>
        Read(source).NotEmpty().Average(Require(selector), 0.0);
    public static decimal Average<T>(this ReadOnlySpan<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Average(Require(selector), 0m);
    public static decimal Average<T>(this List<T> source, Func<T, decimal> selector) =>
        Read(source).NotEmpty().Average(Require(selector), 0m);
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// Sums in long, so two ints of 2147483647 make 4294967294 without overflow. The cast of the
    /// length makes the division one of doubles: 1 and 2 give 3 / 2.0 = 1.5, where a division in
    /// long would give 1.
    /// </summary>
    public double WholeAverage<TNumber>(Func<T, TNumber> selector) where TNumber : INumber<TNumber> =>
        Total(selector, 0L) / (double)Length;

    /// <summary>
    /// The type of zero decides in which type the sum and the division are done. The length has to
    /// be converted to it first, since TSum can be divided only by its own kind here.
    /// </summary>
    public TSum Average<TNumber, TSum>(Func<T, TNumber> selector, TSum zero)
        where TNumber : INumber<TNumber>
        where TSum : INumber<TSum> => Total(selector, zero) / TSum.CreateChecked(Length);
}
