namespace Orvane.Query;

/// Join inner sequences into one: those of the source, or those that a selector makes of its elements.
public static partial class L
{
    public static List<T> Flatten<T>(this List<List<T>> source) => Read(source).Join(new List<T>());
    public static List<T> Flatten<T>(this List<T[]> source) => Read(source).Join(new List<T>());
    public static T[] Flatten<T>(this T[][] source) => Read<T[]>(source).Join(new List<T>()).ToArray();

    public static List<TResult> SelectMany<T, TResult>(this List<T> source, Func<T, List<TResult>> selector) =>
        Read(source).Select(Call(selector)).Join(new List<TResult>(source.Count));
    public static List<TResult> SelectMany<T, TResult>(this List<T> source, Func<T, int, List<TResult>> selector) =>
        Read(source).Select(Call(selector)).Join(new List<TResult>(source.Count));
    public static TResult[] SelectMany<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult[]> selector) =>
        Read(source).Select(Call(selector)).Join(new List<TResult>(source.Length)).ToArray();
    public static TResult[] SelectMany<T, TResult>(this ReadOnlySpan<T> source, Func<T, int, TResult[]> selector) =>
        Read(source).Select(Call(selector)).Join(new List<TResult>(source.Length)).ToArray();

    static List<T> Join<TReader, TInner, T>(this Elements<TReader, TInner> source, List<T> joined)
        where TReader : IReader<TInner>, allows ref struct
        where TInner : IEnumerable<T>
    {
        for (var i = 0; i < source.Length; i++) joined.AddRange(source[i]);
        return joined;
    }
}
