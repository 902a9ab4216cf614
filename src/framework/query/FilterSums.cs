/*
 * Adds up, in one walk and without an intermediate sequence, the numbers taken from those elements
 * that a predicate accepts. The overloads without a selector hand x => x to the overloads with
 * one; these check the source, then the selector, and pass a typed zero to Elements.FilterTotal,
 * which holds the loop. That zero decides the type in which the total is kept. The predicate is
 * passed on unchecked, so an empty source gives zero even without one.
 */
namespace Orvane.Query;

/// Sums of the elements that the predicate accepts; the selector never sees the others.
public static partial class L
{
    /// <summary>
    /// x =&gt; x would fit the long, float, double and decimal selectors as well; overload
    /// resolution takes the int one because its result needs no conversion.
    /// </summary>
    public static int FilterSum(this ReadOnlySpan<int> source, Func<int, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static int FilterSum(this List<int> source, Func<int, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static long FilterSum(this ReadOnlySpan<long> source, Func<long, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static long FilterSum(this List<long> source, Func<long, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static float FilterSum(this ReadOnlySpan<float> source, Func<float, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static float FilterSum(this List<float> source, Func<float, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static double FilterSum(this ReadOnlySpan<double> source, Func<double, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static double FilterSum(this List<double> source, Func<double, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static decimal FilterSum(this ReadOnlySpan<decimal> source, Func<decimal, bool> predicate) =>
        FilterSum(source, predicate, x => x);
    public static decimal FilterSum(this List<decimal> source, Func<decimal, bool> predicate) =>
        FilterSum(source, predicate, x => x);

    public static int FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, int> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0);
    public static int FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, int> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0);
    public static long FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, long> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0L);
    public static long FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, long> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0L);
    /// <summary>
    /// The zero is a double, so the total is kept in double precision and narrowed once at the end.
    /// 16777216, 1 and 1 give 16777218 this way; added as floats they would stay at 16777216.
    /// </summary>
    public static float FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, float> selector) =>
        (float)Read(source).FilterTotal(predicate, Require(selector), 0.0);
    public static float FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, float> selector) =>
        (float)Read(source).FilterTotal(predicate, Require(selector), 0.0);
    public static double FilterSum<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, double> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0.0);
    public static double FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, double> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0.0);
    public static decimal FilterSum<T>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, decimal> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0m);
    public static decimal FilterSum<T>(this List<T> source, Func<T, bool> predicate, Func<T, decimal> selector) =>
        Read(source).FilterTotal(predicate, Require(selector), 0m);
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// Starts from sum and returns it unchanged when nothing is accepted. TSum may be wider than
    /// TNumber, as with float numbers and a double total.
    /// </summary>
    public TSum FilterTotal<TNumber, TSum>(Func<T, bool> predicate, Func<T, TNumber> selector, TSum sum)
        where TNumber : INumber<TNumber>
        where TSum : INumber<TSum>
    {
        for (var i = 0; i < Length; i++)
        {
            // Read once, so that predicate and selector get the same element even if the predicate
            // changes the list.
            var element = this[i];
            // An int or long total that overflows throws an OverflowException: accepted values
            // 2147483647 and 1 throw in the int form but give 2147483648 in the long form. A
            // double total runs to infinity instead.
            if (predicate(element)) sum = checked(sum + TSum.CreateChecked(selector(element)));
        }
        return sum;
    }
}
