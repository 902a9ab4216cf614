using System.Linq;

namespace Orvane.Query;

/// Drop the elements that repeat an earlier one, or whose key does. These are the only operators that work
/// while their result is walked; every walk reads the source again.
public static partial class L
{
    public static IEnumerable<T> Distinct<T>(this IEnumerable<T> source) => Enumerable.Distinct(source);
    public static IEnumerable<T> Distinct<T>(this IEnumerable<T> source, IEqualityComparer<T>? comparer) =>
        Enumerable.Distinct(source, comparer);

    public static IEnumerable<T> Distinct<T, TKey>(this IEnumerable<T> source, Func<T, TKey> projection) =>
        DistinctIterator(Require(source), Require(projection), EqualityComparer<TKey>.Default);
    public static IEnumerable<T> Distinct<T, TKey>(
        this IEnumerable<T> source, Func<T, TKey> projection, IEqualityComparer<TKey> equalityComparer) =>
        DistinctIterator(Require(source), Require(projection), Require(equalityComparer));

    static IEnumerable<T> DistinctIterator<T, TKey>(
        IEnumerable<T> source, Func<T, TKey> projection, IEqualityComparer<TKey> equalityComparer)
    {
        var seen = new HashSet<TKey>(equalityComparer);
        foreach (var element in source)
        {
            var key = projection(element);
            if (seen.Contains(key)) continue;
            yield return element;
            seen.Add(key);
        }
    }
}
