/*
 * Checks the operators that answer a question about a sequence: all, any, count and contains.
 * Array and list must give the same answer through Outcome.Is, and spans are called directly.
 * Besides the answers, the tests fix when the walk stops and which missing argument is named
 * first.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class QuantifierTests
{
    static bool Even(int number) => number % 2 == 0;

    [Theory]
    [InlineData(new int[0], true, false, 0)]
    [InlineData(new[] { 2, 4 }, true, true, 2)]
    [InlineData(new[] { 2, 3, 4 }, false, true, 2)]
    [InlineData(new[] { 1, 3 }, false, false, 0)]
    public void Answers(int[] numbers, bool all, bool any, int count)
    {
        // With no elements, all is true and any is false, as no element speaks against the one or
        // for the other.
        Outcome.Is(all, numbers, a => a.AllF(Even), l => l.AllF(Even));
        Outcome.Is(any, numbers, a => a.Any(Even), l => l.Any(Even));
        Outcome.Is(count, numbers, a => a.Count(Even), l => l.Count(Even));
        Outcome.Is(numbers.Length > 0, numbers, a => a.Any(), l => l.Any());
    }

    [Fact]
    public void Stops_at_the_deciding_element()
    {
        var seen = new List<int>();
        bool Record(int number)
        {
            seen.Add(number);
            return Even(number);
        }

        new[] { 2, 3, 4 }.AllF(Record);
        new[] { 1, 2, 3 }.Any(Record);
        // AllF ends at 3, the first odd number, and Any ends at 2, the first even one, so the last
        // 4 and 3 are not seen.
        Assert.Equal([2, 3, 1, 2], seen);
    }

    [Fact]
    public void Contains_uses_the_given_or_the_default_equality()
    {
        string?[] words = ["a", null];
        Outcome.Is(true, words, a => a.Contains(null, null), l => l.Contains(null, null));
        // Without a comparer the default equality applies, which tells "A" from "a".
        Outcome.Is(false, words, a => a.Contains("A", null), l => l.Contains("A", null));
        Outcome.Is(true, words, a => a.Contains("A", StringComparer.OrdinalIgnoreCase),
            l => l.Contains("A", StringComparer.OrdinalIgnoreCase));
        Assert.True(L.Contains(words.AsSpan(), "a", null));
    }

    [Fact]
    public void A_missing_source_is_reported_before_a_missing_callback()
    {
        Outcome.Is<int>("ArgumentNullException: source", null, a => a.AllF(null!), l => l.AllF(null!));
        // The source is empty, so the predicate would not be called; it is checked all the same.
        Outcome.Is<int>("ArgumentNullException: predicate", [], a => a.AllF(null!), l => l.AllF(null!));
        Outcome.Is<int>("ArgumentNullException: source", null, a => a.Any(), l => l.Any());
    }

    [Fact]
    public void A_span_is_missing_only_when_it_has_no_storage()
    {
        // An empty slice still points into its array and merely has no elements; a default span
        // points nowhere and counts as null.
        Assert.False(L.Any(new int[3].AsSpan(1, 0)));
        Assert.Equal("ArgumentNullException: source", Outcome.Of(() => L.Any(default(Span<int>))));
    }
}
