using System.Runtime.InteropServices;

namespace Orvane.Query;

/// Compare or combine two sequences position by position. A missing comparer stands for the default one.
public static partial class L
{
    /// Two spans have the standard library's SequenceEqual: a second extension of that name would make its calls
    /// ambiguous.
    public static bool SequenceEqual<T>(
        ReadOnlySpan<T> first, ReadOnlySpan<T> second, IEqualityComparer<T>? comparer) =>
        Read(first).Length == Read(second).Length
        && (first == second || MemoryExtensions.SequenceEqual(first, second, comparer));
    public static bool SequenceEqual<T>(this T[] first, T[] second, IEqualityComparer<T>? comparer) =>
        SequenceEqual((ReadOnlySpan<T>)first, second, comparer);
    public static bool SequenceEqual<T>(this ReadOnlySpan<T> first, List<T> second, IEqualityComparer<T>? comparer) =>
        SequenceEqual(first, CollectionsMarshal.AsSpan(second), comparer);
    public static bool SequenceEqual<T>(this List<T> first, ReadOnlySpan<T> second, IEqualityComparer<T>? comparer) =>
        SequenceEqual(CollectionsMarshal.AsSpan(first), second, comparer);
    public static bool SequenceEqual<T>(this List<T> first, List<T> second, IEqualityComparer<T>? comparer) =>
        SequenceEqual(CollectionsMarshal.AsSpan(first), CollectionsMarshal.AsSpan(second), comparer);

    /// The comparer's answer for each position of two arrays of one length.
    public static int[] SequenceCompare<T>(this T[] first, T[] second, IComparer<T>? comparer = null)
    {
        if (Require(first).Length != Require(second).Length) throw new NotSupportedException();
        comparer ??= Comparer<T>.Default;
        var answers = new int[first.Length];
        for (var i = 0; i < answers.Length; i++) answers[i] = comparer.Compare(first[i], second[i]);
        return answers;
    }

    /// As long as the shorter of the two.
    public static TResult[] ZipF<TFirst, TSecond, TResult>(
        this ReadOnlySpan<TFirst> first, ReadOnlySpan<TSecond> second, Func<TFirst, TSecond, TResult> selector)
    {
        var length = int.Min(Read(first).Length, Read(second).Length);
        Require(selector);
        var values = new TResult[length];
        for (var i = 0; i < length; i++) values[i] = selector(first[i], second[i]);
        return values;
    }

    public static List<TResult> ZipF<TFirst, TSecond, TResult>(
        this List<TFirst> first, List<TSecond> second, Func<TFirst, TSecond, TResult> selector)
    {
        var length = int.Min(Read(first).Length, Read(second).Length);
        Require(selector);
        var values = new List<TResult>(length);
        for (var i = 0; i < length; i++) values.Add(selector(first[i], second[i]));
        return values;
    }
}
