namespace Orvane.Query;

/// Questions about a whole sequence: all, any, contains, how many.
public static partial class L
{
    public static bool AllF<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Find(Call(predicate), wanted: false) < 0;
    public static bool AllF<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).Find(Call(predicate), wanted: false) < 0;

    public static bool Any<T>(this ReadOnlySpan<T> source) => Read(source).Length > 0;
    public static bool Any<T>(this List<T> source) => Read(source).Length > 0;
    public static bool Any<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Find(Call(predicate)) >= 0;
    public static bool Any<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).Find(Call(predicate)) >= 0;

    /// The comparer has no default value: without one the call would compete with the standard library's.
    public static bool Contains<T>(this ReadOnlySpan<T> source, T value, IEqualityComparer<T>? comparer) =>
        Read(source).Contains(value, comparer ?? EqualityComparer<T>.Default);
    public static bool Contains<T>(this List<T> source, T value, IEqualityComparer<T>? comparer) =>
        Read(source).Contains(value, comparer ?? EqualityComparer<T>.Default);

    public static int Count<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Count(Require(predicate));
    public static int Count<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).Count(Require(predicate));
}

readonly ref partial struct Elements<TReader, T>
{
    /// The first position from start on where the predicate gives the wanted answer, or -1.
    public int Find<TPredicate>(TPredicate predicate, int start = 0, bool wanted = true)
        where TPredicate : ICallback<T, bool>
    {
        for (var i = start; i < Length; i++)
            if (predicate.Invoke(this[i], i) == wanted) return i;
        return -1;
    }

    public bool Contains(T value, IEqualityComparer<T> comparer)
    {
        for (var i = 0; i < Length; i++)
            if (comparer.Equals(this[i], value)) return true;
        return false;
    }

    public int Count(Func<T, bool> predicate)
    {
        var count = 0;
        for (var i = 0; i < Length; i++)
            if (predicate(this[i])) count = checked(count + 1);
        return count;
    }
}
