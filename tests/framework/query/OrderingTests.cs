/*
 * Checks sorting and reversing of arrays and lists. Where Outcome.Is is used, one expected value
 * is held against a call on an array and a call on a list of the same elements, with an error
 * turned into text. The tests share the fruits array, so an operator that sorted in place would
 * upset the others.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class OrderingTests
{
    static readonly string[] fruits = ["kiwi", "fig", "banana", "apple"];

    [Fact]
    public void Orders_by_key()
    {
        Outcome.Is(new[] { "fig", "kiwi", "apple", "banana" }, fruits,
            a => a.OrderBy(x => x.Length), l => l.OrderBy(x => x.Length));
        Outcome.Is(new[] { "banana", "apple", "kiwi", "fig" }, fruits,
            a => a.OrderByDescending(x => x.Length), l => l.OrderByDescending(x => x.Length));
        Assert.Equal("kiwi", fruits[0]);
    }

    [Fact]
    public void Orders_by_the_given_comparer()
    {
        // int.MinValue has no positive counterpart: negating it gives int.MinValue again, so a
        // descending sort that flipped the sign of the comparer's answer would fail here.
        var smallestFirst = Comparer<int>.Create((x, y) => x < y ? int.MinValue : x > y ? 1 : 0);
        Outcome.Is(new[] { 3, 2, 1 }, [3, 1, 2],
            a => a.OrderByDescending(x => x, smallestFirst), l => l.OrderByDescending(x => x, smallestFirst));
        Outcome.Is(new[] { 1, 2, 3 }, [3, 1, 2],
            a => a.OrderBy(x => x, smallestFirst), l => l.OrderBy(x => x, smallestFirst));
    }

    [Fact]
    public void An_array_asks_for_each_key_once()
    {
        var calls = 0;
        // Nobody reads the result, so 100 calls are reached only if the sort runs at once and
        // keeps its keys instead of asking again at each comparison.
        L.RangeArray(0, 100).OrderByDescending(x => { calls++; return x % 7; });
        Assert.Equal(100, calls);
    }

    [Fact]
    public void An_error_of_a_callback_comes_through_unchanged()
    {
        var failing = Comparer<int>.Create((_, _) => throw new FormatException("bad key"));
        Outcome.Is("FormatException: bad key", fruits,
            a => a.OrderBy(x => x.Length, failing), l => l.OrderBy(x => x.Length, failing));

        // The library's sort takes this one for a sign of a comparer that contradicts itself.
        int[] ranks = [];
        var outside = Comparer<int>.Create((x, y) => ranks[x] - ranks[y]);
        // ranks is empty, so every length from 3 to 6 is out of range. The array call fails in the
        // comparer, the list call in its key selector.
        Outcome.Is("IndexOutOfRangeException: Index was outside the bounds of the array.", fruits,
            a => a.OrderByDescending(x => x.Length, outside), l => l.OrderBy(x => ranks[x.Length]));
    }

    [Fact]
    public void Reports_a_missing_key_selector() => Outcome.Is("ArgumentNullException: keySelector", fruits,
        a => a.OrderBy((Func<string, int>)null!), l => l.OrderBy((Func<string, int>)null!));

    [Fact]
    public void Reverses()
    {
        int[] numbers = [1, 2, 3];
        Outcome.Is(new[] { 3, 2, 1 }, numbers, a => a.Reverse(), l => L.Reverse(l));
        Assert.Equal([1, 2, 3], numbers);

        numbers.ReverseOrigin();
        Assert.Equal([3, 2, 1], numbers);
        // The object array is really a string array; a Span<object> over it would throw
        // ArrayTypeMismatchException, so the reversal has to do without one.
        object[] texts = new[] { "a", "b" };
        texts.ReverseOrigin();
        Assert.Equal(["b", "a"], texts);
        List<int> list = [1, 2, 3];
        list.ReverseOrigin();
        Assert.Equal([3, 2, 1], list);
    }
}
