namespace Orvane.Query;

/// Reverse a sequence or sort it by a key. Sorting is not stable: elements with equal keys come in any order.
public static partial class L
{
    public static T[] Reverse<T>(this ReadOnlySpan<T> source)
    {
        var reversed = Take(source, source.Length);
        Array.Reverse(reversed);
        return reversed;
    }

    /// Call it as L.Reverse(list): list.Reverse() is the list's own, which turns the list itself round.
    public static List<T> Reverse<T>(this List<T> source)
    {
        var reversed = new List<T>(Require(source));
        reversed.Reverse();
        return reversed;
    }

    public static void ReverseOrigin<T>(this Span<T> source) => MemoryExtensions.Reverse(source);
    public static void ReverseOrigin<T>(this T[] source) => Array.Reverse(Require(source));
    public static void ReverseOrigin<T>(this List<T> source) => Require(source).Reverse();

    public static T[] OrderBy<T, TKey>(this T[] source, Func<T, TKey> keySelector, IComparer<TKey>? comparer = null) =>
        Sort(source, keySelector, comparer ?? Comparer<TKey>.Default);
    public static T[] OrderByDescending<T, TKey>(
        this T[] source, Func<T, TKey> keySelector, IComparer<TKey>? comparer = null) =>
        Sort(source, keySelector, (comparer ?? Comparer<TKey>.Default).Reverse());

    public static List<T> OrderBy<T, TKey>(
        this List<T> source, Func<T, TKey> keySelector, IComparer<TKey>? comparer = null) =>
        Sort(Require(source), new LambdaComparer<T, TKey>(Require(keySelector), comparer));
    public static List<T> OrderByDescending<T, TKey>(
        this List<T> source, Func<T, TKey> keySelector, IComparer<TKey>? comparer = null) =>
        Sort(Require(source), new ReverseLambdaComparer<T, TKey>(Require(keySelector), comparer));

    /// Computes each key once.
    static T[] Sort<T, TKey>(T[] source, Func<T, TKey> keySelector, IComparer<TKey> comparer)
    {
        var keys = Read<T>(source).Map(Require(keySelector));
        var sorted = Take<T>(source, source.Length);
        // Numbers in their own order cannot fail, and the library sorts them faster by itself.
        if (typeof(TKey).IsPrimitive && comparer == Comparer<TKey>.Default)
        {
            Array.Sort(keys, sorted);
            return sorted;
        }
        var keeper = new ErrorKeeper<TKey>(comparer);
        try
        {
            Array.Sort(keys, sorted, keeper);
        }
        catch when (keeper.Error != null)
        {
            keeper.Error.Throw();
        }
        return sorted;
    }

    /// Computes both keys for every comparison, and keeps none.
    static List<T> Sort<T>(List<T> source, IComparer<T> comparer)
    {
        var sorted = new List<T>(source);
        var keeper = new ErrorKeeper<T>(comparer);
        try
        {
            sorted.Sort(keeper);
        }
        catch when (keeper.Error != null)
        {
            keeper.Error.Throw();
        }
        return sorted;
    }
}
