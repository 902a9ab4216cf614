/*
 * Walks the source once and combines the accepted elements from left to right. Without a seed,
 * Elements.FilterReduce starts from the first accepted element; with one, FilterFold starts from
 * the seed and can build a total of another type, which a result selector may convert at the end.
 * The overloads of L check their arguments and leave the loop to these methods.
 */
namespace Orvane.Query;

/// Fold the elements that the predicate accepts into one value, from the front.
public static partial class L
{
    public static T? FilterReduce<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, T, T> func) =>
        Read(source).FilterReduce(Call(predicate), Require(func));
    public static T? FilterReduce<T>(this List<T> source, Func<T, bool> predicate, Func<T, T, T> func) =>
        Read(source).FilterReduce(Call(predicate), Require(func));

    /// With positions, func may stay missing as long as fewer than two elements are accepted.
    public static T? FilterReduce<T>(this ReadOnlySpan<T> source, Func<T, int, bool> predicate, Func<T, T, T> func) =>
        Read(source).FilterReduce(Call(predicate), func);
    public static T? FilterReduce<T>(this List<T> source, Func<T, int, bool> predicate, Func<T, T, T> func) =>
        Read(source).FilterReduce(Call(predicate), func);

    /// <summary>
    /// func is checked before the predicate, against the order of the parameters, so when both are
    /// missing the exception names func.
    /// </summary>
    public static TTotal FilterReduce<T, TTotal>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, TTotal seed, Func<TTotal, T, TTotal> func) =>
        Read(source).FilterFold(seed, Require(func), Require(predicate));
    public static TTotal FilterReduce<T, TTotal>(
        this List<T> source, Func<T, bool> predicate, TTotal seed, Func<TTotal, T, TTotal> func) =>
        Read(source).FilterFold(seed, Require(func), Require(predicate));

    public static TResult FilterReduce<T, TTotal, TResult>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, TTotal seed,
        Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        Read(source).FilterFold(seed, Require(func), Require(predicate), Require(resultSelector));
    /// An empty list does without a predicate.
    public static TResult FilterReduce<T, TTotal, TResult>(
        this List<T> source, Func<T, bool> predicate, TTotal seed,
        Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        Read(source).FilterFold(seed, Require(func), predicate, Require(resultSelector));
}

readonly ref partial struct Elements<T>
{
    /// Starts with the first element that is accepted; the default value when there is none.
    public T? FilterReduce<TPredicate>(TPredicate predicate, Func<T, T, T> func) where TPredicate : ICallback<T, bool>
    {
        // The default of T can be a real total, such as 0 for int, so a flag has to tell whether
        // an element has been accepted yet.
        var started = false;
        var total = default(T);
        for (var i = 0; i < Length; i++)
        {
            if (!predicate.Invoke(this[i], i)) continue;
            // A single accepted element is returned as it is, without a call of func. Accepting
            // the even ones of 1, 2, 3 and 4 takes over 2 and then calls func(2, 4).
            total = started ? func(total!, this[i]) : this[i];
            started = true;
        }
        return total;
    }

    /// <summary>
    /// Returns the seed itself when nothing is accepted. Seed 10 with 1 and 3 accepted gives 14
    /// when func adds.
    /// </summary>
    public TTotal FilterFold<TTotal>(TTotal total, Func<TTotal, T, TTotal> func, Func<T, bool> predicate)
    {
        for (var i = 0; i < Length; i++)
            if (predicate(this[i])) total = func(total, this[i]);
        return total;
    }

    /// <summary>
    /// The result selector runs once, after the walk, and also gets the bare seed of an empty
    /// source.
    /// </summary>
    public TResult FilterFold<TTotal, TResult>(TTotal seed, Func<TTotal, T, TTotal> func,
        Func<T, bool> predicate, Func<TTotal, TResult> resultSelector) =>
        resultSelector(FilterFold(seed, func, predicate));
}
