/*
 * Appends the inner sequences one after another to a single list, in the order of the source.
 * Flatten passes each inner sequence through as it is, SelectMany asks a selector for it, and both
 * end in Elements.Join. The array forms copy that list into an array at the end, because the total
 * length is not known beforehand.
 */
namespace Orvane.Query;

/// Join inner sequences into one: those of the source, or those that a selector makes of its elements.
public static partial class L
{
    public static List<T> Flatten<T>(this List<List<T>> source) =>
        Read(source).Join(Call((List<T> inner) => (IEnumerable<T>)inner), new List<T>());
    public static List<T> Flatten<T>(this List<T[]> source) =>
        Read(source).Join(Call((T[] inner) => (IEnumerable<T>)inner), new List<T>());
    public static T[] Flatten<T>(this T[][] source) =>
        Read<T[]>(source).Join(Call((T[] inner) => (IEnumerable<T>)inner), new List<T>()).ToArray();

    /// <summary>
    /// source.Count is only a first guess at the capacity, and is read after Read has refused a
    /// missing list.
    /// </summary>
    public static List<TResult> SelectMany<T, TResult>(this List<T> source, Func<T, List<TResult>> selector) =>
        Read(source).Join(Call<T, IEnumerable<TResult>>(selector), new List<TResult>(source.Count));
    public static List<TResult> SelectMany<T, TResult>(this List<T> source, Func<T, int, List<TResult>> selector) =>
        Read(source).Join(Call<T, IEnumerable<TResult>>(selector), new List<TResult>(source.Count));
    public static TResult[] SelectMany<T, TResult>(this ReadOnlySpan<T> source, Func<T, TResult[]> selector) =>
        Read(source).Join(Call<T, IEnumerable<TResult>>(selector), new List<TResult>(source.Length)).ToArray();
    public static TResult[] SelectMany<T, TResult>(this ReadOnlySpan<T> source, Func<T, int, TResult[]> selector) =>
        Read(source).Join(Call<T, IEnumerable<TResult>>(selector), new List<TResult>(source.Length)).ToArray();
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// Fills and returns the list it is given. An empty inner sequence adds nothing; a missing one
    /// makes AddRange throw.
    /// </summary>
    public List<TResult> Join<TSelector, TResult>(TSelector selector, List<TResult> joined)
        where TSelector : ICallback<T, IEnumerable<TResult>>
    {
        for (var i = 0; i < Length; i++) joined.AddRange(selector.Invoke(this[i], i));
        return joined;
    }
}
