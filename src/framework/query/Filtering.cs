namespace Orvane.Query;

/// Keep some of the elements.
public static partial class L
{
    public static T[] Filter<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Filter(Require(predicate));
    public static T[] Filter<T>(this ReadOnlySpan<T> source, Func<T, int, bool> predicate) =>
        FilterMap(source, predicate, (element, _) => element);
    public static List<T> Filter<T>(this List<T> source, Predicate<T> predicate) =>
        Require(source).FindAll(Require(predicate));
    public static List<T> Filter<T>(this List<T> source, Func<T, int, bool> predicate) =>
        FilterMap(source, predicate, (element, _) => element);

    /// Without a copy when the array is full.
    internal static T[] Shrink<T>(T[] values, int count) => count == values.Length ? values : values[..count];
}

readonly ref partial struct Elements<T>
{
    /// The callback stands in the loop itself: there the run-time compiler can put its body in place of the call.
    public T[] Filter(Func<T, bool> predicate)
    {
        var kept = new T[Length];
        var count = 0;
        for (var i = 0; i < Length; i++)
            if (predicate(this[i])) kept[count++] = this[i];
        return L.Shrink(kept, count);
    }
}
