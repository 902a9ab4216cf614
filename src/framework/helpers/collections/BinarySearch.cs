namespace Orvane;

/// Searches in an array that is sorted by a key of its elements. Ranges run from lo up to, but not including, hi.
public static class BinarySearch
{
    /// Any index whose key is equal, or -1.
    public static int FindFirst<T, TKey>(T[] array, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer)
    {
        int low = 0, high = array.Length - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var order = comparer.Compare(selector(array[middle]), key);
            if (order == 0) return middle;
            if (order < 0) low = middle + 1;
            else high = middle - 1;
        }
        return -1;
    }

    public static int FindFirstIntKey<T>(T[] array, int key, Func<T, int> selector) =>
        FindFirst(array, key, selector, Comparer<int>.Default);

    /// An index whose key is equal, otherwise the neighbour below or above the key, which may lie outside the range.
    public static int FindClosest<T, TKey>(
        T[] array, int lo, int hi, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer, bool selectLower)
    {
        if (array.Length == 0) return -1;
        int below = lo - 1, above = hi;
        while (above - below > 1)
        {
            var middle = below + (above - below) / 2;
            var order = comparer.Compare(selector(array[middle]), key);
            if (order == 0) return middle;
            if (order < 0) below = middle;
            else above = middle;
        }
        return selectLower ? below : above;
    }

    /// The first index whose key is equal, or -1.
    public static int LowerBound<T, TKey>(
        T[] array, int lo, int hi, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer)
    {
        var i = Split(array, lo, hi, key, selector, comparer, afterEqual: false);
        return i >= 0 && i < array.Length && comparer.Compare(key, selector(array[i])) == 0 ? i : -1;
    }

    /// The first index whose key is not below; the array's length behind its end; -1 when the range ends too early.
    public static int LowerBoundClosest<T, TKey>(
        T[] array, int lo, int hi, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer)
    {
        var i = Split(array, lo, hi, key, selector, comparer, afterEqual: false);
        if (i >= array.Length) return array.Length;
        return comparer.Compare(key, selector(array[i])) <= 0 ? i : -1;
    }

    /// The last index whose key is equal, or -1.
    public static int UpperBound<T, TKey>(
        T[] array, int lo, int hi, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer)
    {
        var i = System.Math.Max(0, Split(array, lo, hi, key, selector, comparer, afterEqual: true) - 1);
        return i < array.Length && comparer.Compare(key, selector(array[i])) == 0 ? i : -1;
    }

    /// The last index whose key is not above; -1 before the first element.
    public static int UpperBoundClosest<T, TKey>(
        T[] array, int lo, int hi, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer)
    {
        var i = System.Math.Max(0, Split(array, lo, hi, key, selector, comparer, afterEqual: true) - 1);
        if (i >= array.Length) return array.Length;
        return comparer.Compare(key, selector(array[i])) < 0 ? -1 : i;
    }

    /// Where the range splits into keys before and behind the key; equal ones stand behind it or before it.
    static int Split<T, TKey>(
        T[] array, int lo, int hi, TKey key, Func<T, TKey> selector, IComparer<TKey> comparer, bool afterEqual)
    {
        while (lo < hi)
        {
            var middle = lo + (hi - lo) / 2;
            var order = comparer.Compare(key, selector(array[middle]));
            if (order < 0 || order == 0 && !afterEqual) hi = middle;
            else lo = middle + 1;
        }
        return lo;
    }
}
