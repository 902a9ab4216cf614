using System.Runtime.ExceptionServices;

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

    public static List<T> Reverse<T>(this List<T> source)
    {
        var reversed = new List<T>(Require(source));
        reversed.Reverse();
        return reversed;
    }

    public static void ReverseOrigin<T>(this Span<T> source) => MemoryExtensions.Reverse(source);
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

    /// Computes each key once. The library's sort wraps an error of a callback; callers get their own back.
    static T[] Sort<T, TKey>(T[] source, Func<T, TKey> keySelector, IComparer<TKey> comparer)
    {
        var keys = Map(source, keySelector);
        var sorted = Take<T>(source, source.Length);
        try
        {
            Array.Sort(keys, sorted, comparer);
        }
        catch (InvalidOperationException wrapper) when (wrapper.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(wrapper.InnerException);
        }
        return sorted;
    }

    /// Computes both keys for every comparison, and keeps none.
    static List<T> Sort<T>(List<T> source, IComparer<T> comparer)
    {
        var sorted = new List<T>(source);
        try
        {
            sorted.Sort(comparer);
        }
        catch (InvalidOperationException wrapper) when (wrapper.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(wrapper.InnerException);
        }
        return sorted;
    }
}
