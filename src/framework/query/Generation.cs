/*
 * Fills an array or a list of a given length; the Range forms pass their arguments through
 * CheckRange before they allocate.
 */
namespace Orvane.Query;

/// Make sequences out of nothing: one element repeated, or whole numbers counting up.
public static partial class L
{
    /// <summary>
    /// Each slot gets the same element, so with a reference type they share one object.
    /// </summary>
    public static T[] RepeatArray<T>(T element, int count)
    {
        var array = new T[count];
        Array.Fill(array, element);
        return array;
    }

    public static List<T> RepeatList<T>(T element, int count)
    {
        var list = new List<T>(count);
        for (var i = 0; i < count; i++) list.Add(element);
        return list;
    }

    public static int[] RangeArray(int start, int count)
    {
        var array = new int[CheckRange(start, count)];
        for (var i = 0; i < count; i++) array[i] = start + i;
        return array;
    }

    public static List<int> RangeList(int start, int count)
    {
        var list = new List<int>(CheckRange(start, count));
        for (var i = 0; i < count; i++) list.Add(start + i);
        return list;
    }

    /// <summary>
    /// Adding as long keeps the test from wrapping around: start 2147483646 allows count 2, which
    /// ends at 2147483647, but not 3.
    /// </summary>
    static int CheckRange(int start, int count) => count >= 0 && (long)start + count - 1 <= int.MaxValue
        ? count
        : throw new ArgumentOutOfRangeException(nameof(count));
}
