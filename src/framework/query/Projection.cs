/*
 * Calls a selector for each element from the front and stores the answer at the same position, in
 * a new array or list (Map) or in the source itself (MapOrigin). Call gives selectors with and
 * without an index one shape, ICallback, so that they share the same loops. Only the array Map
 * without an index hands its delegate over as it is.
 */
namespace Orvane.Query;

/// Turn every element into a new value, in a new sequence or in place.
public static partial class L
{
    public static TResult[] Map<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult> selector) =>
        Read(source).Map(Require(selector));
    public static TResult[] Map<T, TResult>(this ReadOnlySpan<T> source, Func<T, int, TResult> selector) =>
        Read(source).Map(Call(selector), new TResult[source.Length]);
    public static List<TResult> Map<T, TResult>(this List<T> source, Func<T, TResult> selector) =>
        Read(source).Map(Call(selector), new List<TResult>(source.Count));
    public static List<TResult> Map<T, TResult>(this List<T> source, Func<T, int, TResult> selector) =>
        Read(source).Map(Call(selector), new List<TResult>(source.Count));

    public static void MapOrigin<T>(this Span<T> source, Func<T, T> selector) =>
        Read(source).Replace(source, Call(selector));
    public static void MapOrigin<T>(this Span<T> source, Func<T, int, T> selector) =>
        Read(source).Replace(source, Call(selector));
    /// An array of a derived type has no span of its base type.
    public static void MapOrigin<T>(this T[] source, Func<T, T> selector) =>
        Replace(Require(source), Call(selector));
    public static void MapOrigin<T>(this T[] source, Func<T, int, T> selector) =>
        Replace(Require(source), Call(selector));
    public static void MapOrigin<T>(this List<T> source, Func<T, T> selector) =>
        Replace(Require(source), Call(selector));
    public static void MapOrigin<T>(this List<T> source, Func<T, int, T> selector) =>
        Replace(Require(source), Call(selector));

    /// <summary>
    /// Each answer is written before the next call, so a selector that fails leaves the front
    /// changed: 1, 2, 3 times ten, failing at the third, leaves 10, 20, 3. The loop goes by index
    /// because writing to a list would break a foreach over it.
    /// </summary>
    static void Replace<T, TSelector>(IList<T> source, TSelector selector) where TSelector : ICallback<T, T>
    {
        for (var i = 0; i < source.Count; i++) source[i] = selector.Invoke(source[i], i);
    }
}

readonly ref partial struct Elements<T>
{
    /// The callback stands in the loop itself: there the run-time compiler can put its body in place of the call.
    public TResult[] Map<TResult>(Func<T, TResult> selector)
    {
        var values = new TResult[Length];
        for (var i = 0; i < values.Length; i++) values[i] = selector(this[i]);
        return values;
    }

    /// <summary>
    /// The length of values decides how far the walk goes, so it must not exceed that of the
    /// sequence.
    /// </summary>
    public TResult[] Map<TSelector, TResult>(TSelector selector, TResult[] values)
        where TSelector : ICallback<T, TResult>
    {
        for (var i = 0; i < values.Length; i++) values[i] = selector.Invoke(this[i], i);
        return values;
    }

    /// <summary>
    /// Appends, so values must come in empty for positions to agree; the capacity its callers set
    /// is room, not length.
    /// </summary>
    public List<TResult> Map<TSelector, TResult>(TSelector selector, List<TResult> values)
        where TSelector : ICallback<T, TResult>
    {
        for (var i = 0; i < Length; i++) values.Add(selector.Invoke(this[i], i));
        return values;
    }

    /// <summary>
    /// Reads through this struct but writes through source, so both must cover the same elements,
    /// as MapOrigin ensures by passing one span for both.
    /// </summary>
    public void Replace<TSelector>(Span<T> source, TSelector selector) where TSelector : ICallback<T, T>
    {
        for (var i = 0; i < source.Length; i++) source[i] = selector.Invoke(this[i], i);
    }
}
