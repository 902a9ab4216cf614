using System.Runtime.InteropServices;

namespace Orvane.Query;

/// Compare or combine two sequences position by position. A missing comparer stands for the default one.
public static partial class L
{
    public static bool SequenceEqual<T>(
        this ReadOnlySpan<T> first, ReadOnlySpan<T> second, IEqualityComparer<T>? comparer) =>
        Read(first).Length == Read(second).Length
        && (first == second || MemoryExtensions.SequenceEqual(first, second, comparer));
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
        this ReadOnlySpan<TFirst> first, ReadOnlySpan<TSecond> second, Func<TFirst, TSecond, TResult> selector) =>
        Read(first).Zip(Read(second), Require(selector)).ToArray();
    public static List<TResult> ZipF<TFirst, TSecond, TResult>(
        this List<TFirst> first, List<TSecond> second, Func<TFirst, TSecond, TResult> selector) =>
        Read(first).Zip(Read(second), Require(selector)).ToList();
}

readonly ref partial struct Elements<TReader, T>
{
    public Elements<ZipReader<TReader, T, TOther, TSecond, TValue>, TValue> Zip<TOther, TSecond, TValue>(
        Elements<TOther, TSecond> second, Func<T, TSecond, TValue> selector)
        where TOther : IReader<TSecond>, allows ref struct =>
        new(new(this, second, selector));
}

readonly ref struct ZipReader<TReader, T, TOther, TSecond, TValue>(
    Elements<TReader, T> first, Elements<TOther, TSecond> second, Func<T, TSecond, TValue> selector) : IReader<TValue>
    where TReader : IReader<T>, allows ref struct
    where TOther : IReader<TSecond>, allows ref struct
{
    readonly Elements<TReader, T> first = first;
    readonly Elements<TOther, TSecond> second = second;

    public int Length => int.Min(first.Length, second.Length);
    public TValue this[int position] => selector(first[position], second[position]);
}
