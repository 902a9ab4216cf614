namespace Orvane.Query;

/// Filter and projection in one walk.
public static partial class L
{
    /// The indexed selector receives the position that its value takes in the result.
    public static TResult[] FilterMap<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, bool> predicate, Func<T, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new List<TResult>(source.Length)).ToArray();
    public static TResult[] FilterMap<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, int, bool> predicate, Func<T, int, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new List<TResult>(source.Length)).ToArray();
    public static List<TResult> FilterMap<T, TResult>(
        this List<T> source, Func<T, bool> predicate, Func<T, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new List<TResult>());
    public static List<TResult> FilterMap<T, TResult>(
        this List<T> source, Func<T, int, bool> predicate, Func<T, int, TResult> selector) =>
        Read(source).FilterMap(Call(predicate), Call(selector), new List<TResult>());

    /// The predicate tests the value that the selector made. An empty source needs no selector.
    public static TResult[] MapFilter<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, TResult> selector, Func<TResult, bool> predicate) =>
        Read(source).Select(new Plain<T, TResult>(selector)).Keep(Call(predicate), new(source.Length)).ToArray();
    public static TResult[] MapFilter<T, TResult>(
        this ReadOnlySpan<T> source, Func<T, int, TResult> selector, Func<TResult, int, bool> predicate) =>
        Read(source).Select(new Indexed<T, TResult>(selector)).Keep(Call(predicate), new(source.Length)).ToArray();
    public static List<TResult> MapFilter<T, TResult>(
        this List<T> source, Func<T, TResult> selector, Func<TResult, bool> predicate) =>
        Read(source).Select(new Plain<T, TResult>(selector)).Keep(Call(predicate), []);
    public static List<TResult> MapFilter<T, TResult>(
        this List<T> source, Func<T, int, TResult> selector, Func<TResult, int, bool> predicate) =>
        Read(source).Select(new Indexed<T, TResult>(selector)).Keep(Call(predicate), []);
}

readonly ref partial struct Elements<TReader, T>
{
    public List<TResult> FilterMap<TPredicate, TSelector, TResult>(
        TPredicate predicate, TSelector selector, List<TResult> values)
        where TPredicate : ICallback<T, bool>
        where TSelector : ICallback<T, TResult>
    {
        for (var i = 0; i < Length; i++)
            if (predicate.Invoke(this[i], i)) values.Add(selector.Invoke(this[i], values.Count));
        return values;
    }

    /// Reads each element once, as a selector may be behind it.
    public List<T> Keep<TPredicate>(TPredicate predicate, List<T> kept) where TPredicate : ICallback<T, bool>
    {
        for (var i = 0; i < Length; i++)
        {
            var value = this[i];
            if (predicate.Invoke(value, i)) kept.Add(value);
        }
        return kept;
    }
}
