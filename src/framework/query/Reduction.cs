/*
 * Combines the elements into one total, each answer of func being the total for its next call.
 * Every form ends in the loop of the second Fold. On an empty sequence the forms with a seed start
 * and end with that seed, while the one without has nothing to start from and throws.
 */
namespace Orvane.Query;

/// Fold a sequence into one value, from the front.
public static partial class L
{
    public static T Reduce<T>(this ReadOnlySpan<T> source, Func<T, T, T> func) => Read(source).Reduce(Require(func));
    public static T Reduce<T>(this List<T> source, Func<T, T, T> func) => Read(source).Reduce(Require(func));

    public static TTotal Reduce<T, TTotal>(this ReadOnlySpan<T> source, TTotal seed, Func<TTotal, T, TTotal> func) =>
        Read(source).Fold(seed, Require(func));
    public static TTotal Reduce<T, TTotal>(this List<T> source, TTotal seed, Func<TTotal, T, TTotal> func) =>
        Read(source).Fold(seed, Require(func));

    public static TResult Reduce<T, TTotal, TResult>(
        this ReadOnlySpan<T> source, TTotal seed, Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        Read(source).Fold(seed, Require(func), Require(resultSelector));
    public static TResult Reduce<T, TTotal, TResult>(
        this List<T> source, TTotal seed, Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        Read(source).Fold(seed, Require(func), Require(resultSelector));
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// The first element is the total, so the walk starts at 1 lest it count twice: 5, 2, 1 with
    /// subtraction gives 2. A single element comes back without a call of func.
    /// </summary>
    public T Reduce(Func<T, T, T> func) => Length > 0 ? Fold(this[0], func, start: 1) : throw Errors.NoElements();

    /// <summary>
    /// Calls resultSelector once, after the walk, even if no element was folded.
    /// </summary>
    public TResult Fold<TTotal, TResult>(
        TTotal seed, Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        resultSelector(Fold(seed, func));

    public TTotal Fold<TTotal>(TTotal total, Func<TTotal, T, TTotal> func, int start = 0)
    {
        for (var i = start; i < Length; i++) total = func(total, this[i]);
        return total;
    }
}
