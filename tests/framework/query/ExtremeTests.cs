/*
 * Checks how Max and Min on reference types treat null and equal values, with and without a
 * selector.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class ExtremeTests
{
    /// <summary>
    /// A null in first place stays the minimum, while a later one is passed over: "B", null, "A"
    /// has the minimum "A".
    /// </summary>
    [Theory]
    [InlineData(new[] { "B", null, "A" }, "B", "A")]
    [InlineData(new[] { null, "B", "A" }, "B", null)]
    [InlineData(new string?[] { null, null }, null, null)]
    public void Passes_over_missing_values_behind_the_first(string?[] words, string? max, string? min)
    {
        Outcome.Is(max, words, a => a.Max(), l => l.Max());
        Outcome.Is(min, words, a => a.Min(), l => l.Min());
        Outcome.Is(max, words, a => a.Max(x => x), l => l.Max(x => x));
        Outcome.Is(min, words, a => a.Min(x => x), l => l.Min(x => x));
    }

    [Fact]
    public void The_earliest_of_equals_wins()
    {
        // Built at run time to get two equal but separate objects; equal literals would share one,
        // and Same would prove nothing.
        string[] equals = [new('a', 1), new('a', 1)];
        Assert.Same(equals[0], equals.Max());
        Assert.Same(equals[0], equals.Min());
    }
}
