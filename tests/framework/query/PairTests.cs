/*
 * Checks operators that walk two sequences in step: equality, comparison by position and zipping.
 * Equality is tried on each pairing of array and list and on spans, with the same answer expected
 * from all. Errors are compared as text through Outcome.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class PairTests
{
    [Theory]
    [InlineData(new[] { 1, 2 }, new[] { 1, 2 }, true)]
    [InlineData(new[] { 1, 2 }, new[] { 1, 3 }, false)]
    [InlineData(new[] { 1, 2 }, new[] { 1, 2, 3 }, false)]
    [InlineData(new int[0], new int[0], true)]
    public void Equal_whatever_holds_the_elements(int[] first, int[] second, bool equal)
    {
        List<int> firstList = [.. first], secondList = [.. second];
        Assert.Equal(equal, first.SequenceEqual(second, null));
        Assert.Equal(equal, first.SequenceEqual(secondList, null));
        Assert.Equal(equal, firstList.SequenceEqual(second, null));
        Assert.Equal(equal, firstList.SequenceEqual(secondList, null));
        Assert.Equal(equal, L.SequenceEqual(first.AsSpan(), second.AsSpan(), null));
    }

    [Fact]
    public void A_sequence_equals_itself_whatever_the_comparer_says()
    {
        // Denying even equal numbers, it shows whether it is asked at all: the same list twice
        // gives true, while two lists that both hold 1 give false.
        var never = EqualityComparer<int>.Create((_, _) => false);
        List<int> list = [1];
        Assert.True(L.SequenceEqual(list, list, never));
        Assert.False(L.SequenceEqual(list, new List<int> { 1 }, never));
    }

    [Fact]
    public void Compares_position_by_position()
    {
        Assert.Equal([-1, 0], new[] { 1, 5 }.SequenceCompare([3, 5]));
        // The comparer's own number is kept, not just its sign: 1 - 3 gives -2 where the default
        // comparer gave -1.
        Assert.Equal([-2, 0], new[] { 1, 5 }.SequenceCompare([3, 5], Comparer<int>.Create((x, y) => x - y)));
        Assert.Equal("NotSupportedException: Specified method is not supported.",
            Outcome.Of(() => new[] { 1, 5 }.SequenceCompare([3])));
    }

    [Fact]
    public void Zips_up_to_the_shorter_length()
    {
        // The 3 has no partner and is dropped.
        Outcome.Is(new[] { 11, 22 }, [1, 2, 3],
            a => a.ZipF([10, 20], (x, y) => x + y), l => l.ZipF(new List<int> { 10, 20 }, (x, y) => x + y));
        Outcome.Is("ArgumentNullException: second", new[] { 1 },
            a => a.ZipF((int[])null!, (x, y) => x + y), l => l.ZipF((List<int>)null!, (x, y) => x + y));
    }

    [Fact]
    public void Zips_what_was_there_at_the_start()
    {
        List<int> list = [1, 2];
        Assert.Equal([2, 4], list.ZipF(list, (x, y) =>
        {
            // The list is zipped with itself while it grows, yet only the two elements from the
            // start count: 1 + 1 and 2 + 2. The limit of 9 ends the growth if the loop should
            // follow the new length.
            if (list.Count < 9) list.Add(0);
            return x + y;
        }));
    }

    [Fact]
    public void Reports_the_first_missing_sequence()
    {
        // Both are null, so the answer shows that first is checked before second.
        Assert.Equal("ArgumentNullException: first",
            Outcome.Of(() => L.SequenceEqual((List<int>)null!, (List<int>)null!, null)));
        Assert.Equal("ArgumentNullException: second",
            Outcome.Of(() => L.SequenceEqual(new List<int>(), (int[])null!, null)));
    }
}
