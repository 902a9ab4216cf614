/*
 * Checks Flatten and SelectMany, which join inner sequences in order, and Distinct, which keeps
 * the first element of a key. Distinct is lazy: it checks its arguments at the call but runs the
 * projection during enumeration, and the last two tests hold it to both halves of that.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class FlatteningAndDistinctTests
{
    [Fact]
    public void Flattens()
    {
        Outcome.Is(new[] { 1, 2, 3 }, new int[][] { [1, 2], [], [3] }, a => a.Flatten(), l => l.Flatten());
        Outcome.Is("ArgumentNullException: collection", new int[][] { [1], null! }, a => a.Flatten(), l => l.Flatten());
        Assert.Equal([1, 2, 3], new List<List<int>> { new() { 1, 2 }, new() { 3 } }.Flatten());
    }

    [Fact]
    public void Selects_many()
    {
        Outcome.Is(new[] { 2, 2, 3, 3, 3 }, [2, 3],
            a => a.SelectMany(x => L.RepeatArray(x, x)), l => l.SelectMany(x => L.RepeatList(x, x)));
        // The index is the repeat count: 2 at index 0 appears zero times, 3 at index 1 once.
        Outcome.Is(new[] { 3 }, [2, 3],
            a => a.SelectMany((x, i) => L.RepeatArray(x, i)), l => l.SelectMany((x, i) => L.RepeatList(x, i)));
    }

    [Fact]
    public void Distinct_keeps_the_first_of_each_key()
    {
        string[] words = ["a1", "b1", "A2", "c1", "b2"];
        Assert.Equal(["a1", "b1", "A2", "c1"], words.Distinct(word => word[..1]));
        // Ignoring case, "A2" has the key of "a1" and drops out.
        Assert.Equal(["a1", "b1", "c1"], words.Distinct(word => word[..1], StringComparer.OrdinalIgnoreCase));
        Assert.Equal([1, 2], new[] { 1, 2, 1 }.Distinct());
    }

    [Fact]
    public void Distinct_reads_only_what_is_walked_and_anew_each_time()
    {
        var calls = 0;
        var distinct = new[] { 1, 1, 2, 3 }.Distinct(x => { calls++; return x; });
        Assert.Equal(0, calls);
        foreach (var _ in distinct) break;
        Assert.Equal(1, calls);
        Assert.Equal([1, 2, 3], distinct);
        Assert.Equal([1, 2, 3], distinct);
        // The walk that was broken off asked for one key; the two full walks asked for four each,
        // as no keys are kept between them.
        Assert.Equal(1 + 4 + 4, calls);
    }

    [Fact]
    public void Distinct_checks_its_arguments_at_the_call()
    {
        Assert.Throws<ArgumentNullException>("source", () => L.Distinct<int, int>(null!, null!));
        // The missing projection is named before the missing comparer.
        Assert.Throws<ArgumentNullException>("projection", () => L.Distinct<int, int>([], null!, null!));
        Assert.Throws<ArgumentNullException>("equalityComparer", () => L.Distinct([], (int x) => x, null!));
    }
}
