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

    public static TTotal FilterReduce<T, TTotal>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, TTotal seed, Func<TTotal, T, TTotal> func) =>
        Read(source).FilterFold(seed, Require(func), Call(predicate));
    public static TTotal FilterReduce<T, TTotal>(
        this List<T> source, Func<T, bool> predicate, TTotal seed, Func<TTotal, T, TTotal> func) =>
        Read(source).FilterFold(seed, Require(func), Call(predicate));

    public static TResult FilterReduce<T, TTotal, TResult>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, TTotal seed,
        Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        Read(source).FilterFold(seed, Require(func), Call(predicate), Require(resultSelector));
    /// An empty list does without a predicate.
    public static TResult FilterReduce<T, TTotal, TResult>(
        this List<T> source, Func<T, bool> predicate, TTotal seed,
        Func<TTotal, T, TTotal> func, Func<TTotal, TResult> resultSelector) =>
        Read(source).FilterFold(seed, Require(func), new(predicate), Require(resultSelector));
}

readonly ref partial struct Elements<TReader, T>
{
    /// The default value when no element is accepted.
    public T? FilterReduce<TPredicate>(TPredicate predicate, Func<T, T, T> func) where TPredicate : ICallback<T, bool>
    {
        var first = Find(predicate);
        return first < 0 ? default : FilterFold(this[first], func, predicate, start: first + 1);
    }

    public TResult FilterFold<TTotal, TResult>(TTotal seed, Func<TTotal, T, TTotal> func,
        Plain<T, bool> predicate, Func<TTotal, TResult> resultSelector) =>
        resultSelector(FilterFold(seed, func, predicate));

    public TTotal FilterFold<TTotal, TPredicate>(
        TTotal total, Func<TTotal, T, TTotal> func, TPredicate predicate, int start = 0)
        where TPredicate : ICallback<T, bool>
    {
        for (var i = start; i < Length; i++)
            if (predicate.Invoke(this[i], i)) total = func(total, this[i]);
        return total;
    }
}
