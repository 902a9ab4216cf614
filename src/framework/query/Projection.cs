namespace Orvane.Query;

/// Turn every element into a new value, in a new sequence or in place.
public static partial class L
{
    public static TResult[] Map<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult> selector) =>
        Read(source).Map(Require(selector));
    public static TResult[] Map<T, TResult>(this ReadOnlySpan<T> source, Func<T, int, TResult> selector) =>
        Read(source).Select(Call(selector)).ToArray();
    public static List<TResult> Map<T, TResult>(this List<T> source, Func<T, TResult> selector) =>
        Read(source).Select(Call(selector)).ToList();
    public static List<TResult> Map<T, TResult>(this List<T> source, Func<T, int, TResult> selector) =>
        Read(source).Select(Call(selector)).ToList();

    public static void MapOrigin<T>(this Span<T> source, Func<T, T> selector) =>
        Replace(source, Read(source).Select(Call(selector)));
    public static void MapOrigin<T>(this Span<T> source, Func<T, int, T> selector) =>
        Replace(source, Read(source).Select(Call(selector)));
    public static void MapOrigin<T>(this List<T> source, Func<T, T> selector) =>
        Replace(source, Read(source).Select(Call(selector)));
    public static void MapOrigin<T>(this List<T> source, Func<T, int, T> selector) =>
        Replace(source, Read(source).Select(Call(selector)));

    static void Replace<TReader, T>(Span<T> elements, Elements<TReader, T> values)
        where TReader : IReader<T>, allows ref struct
    {
        for (var i = 0; i < elements.Length; i++) elements[i] = values[i];
    }

    static void Replace<TReader, T>(List<T> elements, Elements<TReader, T> values)
        where TReader : IReader<T>, allows ref struct
    {
        for (var i = 0; i < elements.Count; i++) elements[i] = values[i];
    }
}

readonly ref partial struct Elements<TReader, T>
{
    /// The callback stands in the loop itself: there the run-time compiler can put its body in place of the call.
    public TResult[] Map<TResult>(Func<T, TResult> selector)
    {
        var values = new TResult[Length];
        for (var i = 0; i < values.Length; i++) values[i] = selector(this[i]);
        return values;
    }

    public T[] ToArray()
    {
        var values = new T[Length];
        for (var i = 0; i < values.Length; i++) values[i] = this[i];
        return values;
    }

    public List<T> ToList()
    {
        var values = new List<T>(Length);
        for (var i = 0; i < Length; i++) values.Add(this[i]);
        return values;
    }
}
