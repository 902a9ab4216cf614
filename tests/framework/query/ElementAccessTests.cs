/*
 * Checks First, Last, Single and their OrDefault forms, with and without a predicate. The two
 * theories hand each expected outcome to Outcome.Is together with two forms of the call, a and l.
 * The facts below them pin down which elements the predicate gets to see, and what happens when it
 * changes the list being searched.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class ElementAccessTests
{
    /// <summary>
    /// An expected exception is written as its type name, a colon and its message, so it can stand
    /// in the same object parameter as a plain value.
    /// </summary>
    const string Empty = "InvalidOperationException: Source sequence doesn't contain any elements.";
    const string Many = "InvalidOperationException: Source sequence contains more than one element.";
    const string NoMatch = "InvalidOperationException: Sequence contains no matching element";
    const string ManyMatches = "InvalidOperationException: Sequence contains more than one matching element";

    static bool Even(int number) => number % 2 == 0;

    /// <summary>
    /// The OrDefault forms turn an empty source into 0, but SingleOrDefault still fails on more
    /// than one element. In the last row 7 stands twice, yet the count of elements decides, not
    /// their values.
    /// </summary>
    [Theory]
    [InlineData(new int[0], Empty, Empty, Empty, 0, 0, 0)]
    [InlineData(new[] { 7 }, 7, 7, 7, 7, 7, 7)]
    [InlineData(new[] { 7, 7, 8 }, 7, 8, Many, 7, 8, Many)]
    public void Without_predicate(
        int[] source, object first, object last, object single, int firstOr, int lastOr, object singleOr)
    {
        Outcome.Is(first, source, a => a.First(), l => l.First());
        Outcome.Is(last, source, a => a.Last(), l => l.Last());
        Outcome.Is(single, source, a => a.Single(), l => l.Single());
        Outcome.Is(firstOr, source, a => a.FirstOrDefault(), l => l.FirstOrDefault());
        Outcome.Is(lastOr, source, a => a.LastOrDefault(), l => l.LastOrDefault());
        Outcome.Is(singleOr, source, a => a.SingleOrDefault(), l => l.SingleOrDefault());
    }

    /// <summary>
    /// An empty source and one without a match give the same message here, unlike the calls without
    /// a predicate.
    /// </summary>
    [Theory]
    [InlineData(new int[0], NoMatch, NoMatch, NoMatch, 0, 0, 0)]
    [InlineData(new[] { 1, 3 }, NoMatch, NoMatch, NoMatch, 0, 0, 0)]
    [InlineData(new[] { 1, 4, 3 }, 4, 4, 4, 4, 4, 4)]
    [InlineData(new[] { 2, 4, 3 }, 2, 4, ManyMatches, 2, 4, ManyMatches)]
    public void With_predicate(
        int[] source, object first, object last, object single, int firstOr, int lastOr, object singleOr)
    {
        Outcome.Is(first, source, a => a.First(Even), l => l.First(Even));
        Outcome.Is(last, source, a => a.Last(Even), l => l.Last(Even));
        Outcome.Is(single, source, a => a.Single(Even), l => l.Single(Even));
        Outcome.Is(firstOr, source, a => a.FirstOrDefault(Even), l => l.FirstOrDefault(Even));
        Outcome.Is(lastOr, source, a => a.LastOrDefault(Even), l => l.LastOrDefault(Even));
        Outcome.Is(singleOr, source, a => a.SingleOrDefault(Even), l => l.SingleOrDefault(Even));
    }

    [Fact]
    public void Visits_only_what_decides()
    {
        var seen = new List<int>();
        bool Odd(int number)
        {
            seen.Add(number);
            return number % 2 == 1;
        }

        // Last searches from the end: 4 is refused, 3 is accepted, and 2 and 1 are not asked.
        new[] { 1, 2, 3, 4 }.Last(Odd);
        // Single has its answer at the second match, so it fails at 5 and does not ask 7.
        // Outcome.Of takes up the exception so that the test can go on.
        Outcome.Of(() => new[] { 2, 3, 5, 7 }.Single(Odd));
        Assert.Equal([4, 3, 2, 3, 5], seen);
    }

    [Fact]
    public void Gives_the_accepted_element_also_when_the_predicate_removes_it()
    {
        List<int> waiting = [1, 2, 3, 4];
        // The predicate removes 2 before First returns. Reading the list again at that index would
        // give 3, so the element must be held from before the call.
        Assert.Equal(2, waiting.First(x => x == 2 && waiting.Remove(x)));
        Assert.Equal(4, waiting.Last(x => waiting.Remove(x)));
        Assert.Equal(1, waiting.Single(x => x == 1 && waiting.Remove(x)));
        Assert.Equal([3], waiting);
    }
}
