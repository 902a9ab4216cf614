/*
 * Answers questions about a sequence by walking it from the front. The public methods wrap their
 * source with Read and leave the walk to Elements, where All, TryFind and Contains return at the
 * first element that settles the answer. Any with a condition is TryFind without its match; Any
 * without one looks only at the length.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Query;

/// Questions about a whole sequence: all, any, contains, how many.
public static partial class L
{
    public static bool AllF<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).All(Require(predicate));
    public static bool AllF<T>(this List<T> source, Func<T, bool> predicate) => Read(source).All(Require(predicate));

    public static bool Any<T>(this ReadOnlySpan<T> source) => Read(source).Length > 0;
    public static bool Any<T>(this List<T> source) => Read(source).Length > 0;
    public static bool Any<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFind(Require(predicate), out _);
    public static bool Any<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFind(Require(predicate), out _);

    /// A span has the standard library's Contains: a second extension of that name would make its calls ambiguous.
    public static bool Contains<T>(ReadOnlySpan<T> source, T value, IEqualityComparer<T>? comparer) =>
        Read(source).Contains(value, comparer ?? EqualityComparer<T>.Default);
    public static bool Contains<T>(this T[] source, T value, IEqualityComparer<T>? comparer) =>
        Read<T>(source).Contains(value, comparer ?? EqualityComparer<T>.Default);
    public static bool Contains<T>(this List<T> source, T value, IEqualityComparer<T>? comparer) =>
        Read(source).Contains(value, comparer ?? EqualityComparer<T>.Default);

    public static int Count<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Count(Require(predicate));
    public static int Count<T>(this List<T> source, Func<T, bool> predicate) => Read(source).Count(Require(predicate));
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// An empty sequence gives true without a call of the predicate, whereas Any gives false for
    /// it.
    /// </summary>
    public bool All(Func<T, bool> predicate)
    {
        for (var i = 0; i < Length; i++)
            if (!predicate(this[i])) return false;
        return true;
    }

    public bool TryFind(Func<T, bool> predicate, [MaybeNullWhen(false)] out T match)
    {
        for (var i = 0; i < Length; i++)
        {
            match = this[i];
            if (predicate(match)) return true;
        }
        // The loop leaves the last rejected element in match: looking for an even number in 1, 3,
        // 5 would otherwise hand out 5 along with false.
        match = default;
        return false;
    }

    /// <summary>
    /// The element is the comparer's first argument and the value its second, which matters to a
    /// comparer that treats them differently.
    /// </summary>
    public bool Contains(T value, IEqualityComparer<T> comparer)
    {
        for (var i = 0; i < Length; i++)
            if (comparer.Equals(this[i], value)) return true;
        return false;
    }

    /// <summary>
    /// Has to walk to the end, as a later element may still count: 3, 8, 5, 10 with "over 4" gives
    /// 3.
    /// </summary>
    public int Count(Func<T, bool> predicate)
    {
        var count = 0;
        for (var i = 0; i < Length; i++)
            if (predicate(this[i])) count = checked(count + 1);
        return count;
    }
}
