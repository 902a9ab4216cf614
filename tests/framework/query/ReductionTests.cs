/*
 * Checks folding a sequence into one value, with or without a seed, a predicate and a final
 * selector. Each row runs on an array and on a list through Outcome.Is. The shared Minus, Even and
 * Text callbacks keep the expected numbers easy to follow by hand.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class ReductionTests
{
    static readonly int[] numbers = [1, 2, 3, 4, 6];

    /// <summary>
    /// Subtraction depends on the order and on the starting value, so a wrong seed or direction
    /// changes the result.
    /// </summary>
    static int Minus(int total, int number) => total - number;
    static bool Even(int number) => number % 2 == 0;
    static string Text(int total) => FormattableString.Invariant($"={total}");

    [Fact]
    public void Reduces()
    {
        // Without a seed the first element starts the total: 1 - 2 - 3 - 4 - 6 = -14. From 10 it
        // is 10 - 16 = -6.
        Outcome.Is(-14, numbers, a => a.Reduce(Minus), l => l.Reduce(Minus));
        Outcome.Is(-6, numbers, a => a.Reduce(10, Minus), l => l.Reduce(10, Minus));
        Outcome.Is("=-6", numbers, a => a.Reduce(10, Minus, Text), l => l.Reduce(10, Minus, Text));
        Outcome.Is("=10", Array.Empty<int>(), a => a.Reduce(10, Minus, Text), l => l.Reduce(10, Minus, Text));
        Outcome.Is("InvalidOperationException: Source sequence doesn't contain any elements.", Array.Empty<int>(),
            a => a.Reduce(Minus), l => l.Reduce(Minus));
    }

    [Fact]
    public void Reduces_what_the_predicate_accepts()
    {
        Outcome.Is(-8, numbers, a => a.FilterReduce(Even, Minus), l => l.FilterReduce(Even, Minus));
        // Positions 0, 2 and 4 hold 1, 3 and 6, and 1 - 3 - 6 is -8, the same as 2 - 4 - 6 above.
        Outcome.Is(-8, numbers, a => a.FilterReduce((_, i) => i is 0 or 2 or 4, Minus),
            l => l.FilterReduce((_, i) => i is 0 or 2 or 4, Minus));
        // Nothing is accepted, and the result is 0, where Reduce on an empty source throws.
        Outcome.Is(0, [1, 3], a => a.FilterReduce(Even, Minus), l => l.FilterReduce(Even, Minus));
        Outcome.Is(-2, numbers, a => a.FilterReduce(Even, 10, Minus), l => l.FilterReduce(Even, 10, Minus));
        Outcome.Is("=-2", numbers, a => a.FilterReduce(Even, 10, Minus, Text),
            l => l.FilterReduce(Even, 10, Minus, Text));
    }

    [Fact]
    public void Reports_the_first_missing_callback()
    {
        Outcome.Is<int>("ArgumentNullException: func", [], a => a.Reduce(null!), l => l.Reduce(null!));
        // The predicate is null too, but func is the one reported.
        Outcome.Is("ArgumentNullException: func", numbers,
            a => a.FilterReduce(null!, 0, null!), l => l.FilterReduce(null!, 0, null!));
        Outcome.Is("ArgumentNullException: resultSelector", numbers,
            a => a.Reduce(0, Minus, (Func<int, int>)null!), l => l.Reduce(0, Minus, (Func<int, int>)null!));
    }
}
