/*
 * Cuts a sequence at one position and copies the part before it (Take, TakeWhile) or from it on
 * (Skip, SkipWhile) into a new array or list. Clamp finds that position for a count, Run for a
 * condition. The TakeWhile of a list needs no position: it gathers elements while it walks.
 */
namespace Orvane.Query;

/// Keep the front or the rest of a sequence, by count or by condition.
public static partial class L
{
    public static T[] Skip<T>(this ReadOnlySpan<T> source, int count) => source[Read(source).Clamp(count)..].ToArray();
    public static List<T> Skip<T>(this List<T> source, int count) => source[Read(source).Clamp(count)..];

    public static T[] Take<T>(this ReadOnlySpan<T> source, int count) => source[..Read(source).Clamp(count)].ToArray();
    public static List<T> Take<T>(this List<T> source, int count) => source[..Read(source).Clamp(count)];

    public static T[] SkipWhile<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        source[Read(source).Run(Call(predicate))..].ToArray();
    public static List<T> SkipWhile<T>(this List<T> source, Func<T, bool> predicate) =>
        source[Read(source).Run(Call(predicate))..];

    public static T[] TakeWhile<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        source[..Read(source).Run(Call(predicate))].ToArray();
    public static T[] TakeWhile<T>(this ReadOnlySpan<T> source, Func<T, int, bool> predicate) =>
        source[..Read(source).Run(Call(predicate))].ToArray();
    public static List<T> TakeWhile<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TakeWhile(Call(predicate));
    public static List<T> TakeWhile<T>(this List<T> source, Func<T, int, bool> predicate) =>
        Read(source).TakeWhile(Call(predicate));
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// Brings a count into 0..Length, so that the range made from it fits. With 5 elements, -2
    /// becomes 0 and Skip copies all five; 9 becomes 5 and Skip gives an empty result.
    /// </summary>
    public int Clamp(int count) => int.Clamp(count, 0, Length);

    /// How many elements at the front satisfy the predicate.
    public int Run<TPredicate>(TPredicate predicate) where TPredicate : ICallback<T, bool>
    {
        // Stops at the first refusal, whatever follows: for 2, 4, 5, 6 and "is even" end is 2,
        // though 6 would pass too.
        var end = 0;
        while (end < Length && predicate.Invoke(this[end], end)) end++;
        return end;
    }

    /// Takes each element as soon as it is accepted: the predicate may change the list.
    public List<T> TakeWhile<TPredicate>(TPredicate predicate) where TPredicate : ICallback<T, bool>
    {
        var taken = new List<T>();
        for (var i = 0; i < Length; i++)
        {
            // Read once, before the call, so that the element added is the one that was judged.
            var element = this[i];
            if (!predicate.Invoke(element, i)) break;
            taken.Add(element);
        }
        return taken;
    }
}
