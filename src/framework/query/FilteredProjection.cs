/*
 * Builds a result from the elements that pass a test, either testing the element and then
 * converting it (FilterMap) or converting first and testing the new value (MapFilter). The
 * overloads of L wrap the callbacks, so that plain and indexed ones run through the same loops,
 * and supply the container to fill: for spans an array as long as the source, which L.Shrink cuts
 * to the number of values kept, for lists an empty list that grows. Arguments are evaluated from
 * left to right, so the checks come before the container is made.
 */
namespace Orvane.Query;

/// Filter and projection in one walk.
public static partial class L
{
    /// The indexed selector receives the position that its value takes in the result.
    public static TResult[] FilterMap<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new TResult[source.Length]);
    public static TResult[] FilterMap<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, int, bool> predicate, Func<T, int, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new TResult[source.Length]);
    public static List<TResult> FilterMap<T, TResult>(
        this List<T> source, Func<T, bool> predicate, Func<T, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new List<TResult>());
    public static List<TResult> FilterMap<T, TResult>(
        this List<T> source, Func<T, int, bool> predicate, Func<T, int, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new List<TResult>());

    /// The predicate tests the value that the selector made. An empty source needs no selector.
    public static TResult[] MapFilter<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, TResult> selector, Func<TResult, bool> predicate) =>
        Read(source).MapFilter(new Plain<T, TResult>(selector), Call(predicate), new TResult[source.Length]);
    /// <summary>
    /// Indexed is built directly, as Call would refuse a missing selector even for an empty source.
    /// </summary>
    public static TResult[] MapFilter<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, int, TResult> selector, Func<TResult, int, bool> predicate) =>
        Read(source).MapFilter(new Indexed<T, TResult>(selector), Call(predicate), new TResult[source.Length]);
    public static List<TResult> MapFilter<T, TResult>(
        this List<T> source, Func<T, TResult> selector, Func<TResult, bool> predicate) =>
        Read(source).MapFilter(new Plain<T, TResult>(selector), Call(predicate), new List<TResult>());
    public static List<TResult> MapFilter<T, TResult>(
        this List<T> source, Func<T, int, TResult> selector, Func<TResult, int, bool> predicate) =>
        Read(source).MapFilter(new Indexed<T, TResult>(selector), Call(predicate), new List<TResult>());
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// Needs values to be as long as the source, since every element may be accepted. The predicate
    /// gets positions of the source, the selector positions of the result: when 8 is refused out of
    /// 5, 8 and 9, the selector gets 9 with position 1, not 2.
    /// </summary>
    public TResult[] FilterMap<TPredicate, TSelector, TResult>(
        TPredicate predicate, TSelector selector, TResult[] values)
        where TPredicate : ICallback<T, bool>
        where TSelector : ICallback<T, TResult>
    {
        var count = 0;
        for (var i = 0; i < Length; i++)
        {
            if (!predicate.Invoke(this[i], i)) continue;
            values[count] = selector.Invoke(this[i], count);
            count++;
        }
        return L.Shrink(values, count);
    }

    /// <summary>
    /// The count of the list serves as the position in the result, so the list must arrive empty.
    /// The element is read again for the selector, after the predicate has run.
    /// </summary>
    public List<TResult> FilterMap<TPredicate, TSelector, TResult>(
        TPredicate predicate, TSelector selector, List<TResult> values)
        where TPredicate : ICallback<T, bool>
        where TSelector : ICallback<T, TResult>
    {
        for (var i = 0; i < Length; i++)
            if (predicate.Invoke(this[i], i)) values.Add(selector.Invoke(this[i], values.Count));
        return values;
    }

    /// <summary>
    /// Unlike in FilterMap, both callbacks get the position in the source. Doubling 3, 4 and 5 and
    /// keeping what is above 7 tests 6, 8 and 10 at positions 0, 1 and 2 and returns 8 and 10.
    /// </summary>
    public TResult[] MapFilter<TSelector, TPredicate, TResult>(
        TSelector selector, TPredicate predicate, TResult[] values)
        where TSelector : ICallback<T, TResult>
        where TPredicate : ICallback<TResult, bool>
    {
        var count = 0;
        for (var i = 0; i < Length; i++)
        {
            // Kept in a variable, so that the selector runs once for each element and the value
            // tested is the value stored.
            var value = selector.Invoke(this[i], i);
            if (predicate.Invoke(value, i)) values[count++] = value;
        }
        return L.Shrink(values, count);
    }

    public List<TResult> MapFilter<TSelector, TPredicate, TResult>(
        TSelector selector, TPredicate predicate, List<TResult> values)
        where TSelector : ICallback<T, TResult>
        where TPredicate : ICallback<TResult, bool>
    {
        for (var i = 0; i < Length; i++)
        {
            var value = selector.Invoke(this[i], i);
            if (predicate.Invoke(value, i)) values.Add(value);
        }
        return values;
    }
}
