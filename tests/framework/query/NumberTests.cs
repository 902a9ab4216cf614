/*
 * Checks Sum, FilterSum, Average, Max and Min directly on sequences of numbers. The same operator
 * is tried on several number types, because the rules differ: whole numbers throw on overflow,
 * floating-point ones must deal with NaN and rounding, and decimals can be equal yet print
 * differently. Outcome.Is receives the expected value or exception text with two forms of the
 * call.
 */
using System.Globalization;
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class NumberTests
{
    const string Empty = "InvalidOperationException: Source sequence doesn't contain any elements.";
    const string Overflow = "OverflowException: Arithmetic operation resulted in an overflow.";

    [Fact]
    public void Adds_up_each_kind_of_number()
    {
        Outcome.Is(3, [1, 2], a => a.Sum(), l => l.Sum());
        Outcome.Is(3L, [1L, 2L], a => a.Sum(), l => l.Sum());
        // 16777216 is 2^24, where a float can no longer take in a single 1. A running total in
        // float would stay there; the expected 16777218 needs a wider total.
        Outcome.Is(16777218f, [16777216f, 1, 1], a => a.Sum(), l => l.Sum());
        Outcome.Is(1.5, [1.0, 0.5], a => a.Sum(), l => l.Sum());
        Outcome.Is(1.5m, [1.0m, 0.5m], a => a.Sum(), l => l.Sum());
        Outcome.Is(0, Array.Empty<int>(), a => a.Sum(), l => l.Sum());
        Outcome.Is(Overflow, [int.MaxValue, 1], a => a.Sum(), l => l.Sum());
        Outcome.Is(Overflow, [long.MinValue, -1], a => a.Sum(), l => l.Sum());
    }

    [Fact]
    public void Adds_up_what_the_predicate_accepts()
    {
        // int.MaxValue is refused before it is added, so the sum does not overflow.
        Outcome.Is(2, [int.MaxValue, 2], a => a.FilterSum(x => x < 9), l => l.FilterSum(x => x < 9));
        Outcome.Is(2L, [9L, 2], a => a.FilterSum(x => x < 9), l => l.FilterSum(x => x < 9));
        Outcome.Is(2f, [9f, 2], a => a.FilterSum(x => x < 9), l => l.FilterSum(x => x < 9));
        Outcome.Is(2.0, [9.0, 2], a => a.FilterSum(x => x < 9), l => l.FilterSum(x => x < 9));
        Outcome.Is(2m, [9m, 2], a => a.FilterSum(x => x < 9), l => l.FilterSum(x => x < 9));
        // The predicate must run before the selector, which would fail on null. "fig" gives 3 and
        // the empty string 0.
        Outcome.Is(3, ["fig", "", null], a => a.FilterSum(x => x != null, x => x!.Length),
            l => l.FilterSum(x => x != null, x => x!.Length));
        // With both callbacks missing, FilterSum names the selector, whereas FilterMap names the
        // predicate.
        Outcome.Is("ArgumentNullException: selector", [1],
            a => a.FilterSum(null!, (Func<int, int>)null!), l => l.FilterSum(null!, (Func<int, int>)null!));
    }

    [Fact]
    public void Averages()
    {
        // The sum 2147483648 is past int, so it must be gathered in a wider type; half of it is
        // 1073741824.
        Outcome.Is(1073741824.0, [int.MaxValue, 1], a => a.Average(), l => l.Average());
        Outcome.Is(1.5, [1L, 2], a => a.Average(), l => l.Average());
        Outcome.Is(1.5f, [1f, 2], a => a.Average(), l => l.Average());
        Outcome.Is(1.5, [1.0, 2], a => a.Average(), l => l.Average());
        Outcome.Is(1.5m, [1m, 2], a => a.Average(), l => l.Average());
        Outcome.Is(Empty, Array.Empty<int>(), a => a.Average(), l => l.Average());
    }

    [Fact]
    public void Maximum_passes_over_NaN_and_minimum_returns_it()
    {
        Outcome.Is(3f, [float.NaN, 1, float.NaN, 3], a => a.Max(), l => l.Max());
        // With nothing but NaN there is no number to prefer, so Max returns NaN after all.
        Outcome.Is(double.NaN, [double.NaN, double.NaN], a => a.Max(), l => l.Max());
        // One NaN decides the minimum, even with the smaller 0 behind it.
        Outcome.Is(float.NaN, [1, float.NaN, 0], a => a.Min(), l => l.Min());
        Outcome.Is(1.0, [2.0, 1, 3], a => a.Min(), l => l.Min());
        // Infinity as the sole element comes out as float.MaxValue, not as itself.
        Outcome.Is(float.MaxValue, [float.PositiveInfinity], a => a.Min(), l => l.Min());
    }

    [Fact]
    public void Extremes_of_whole_and_decimal_numbers()
    {
        // The lowest int must come out as a real maximum and not be taken for "nothing found".
        Outcome.Is(int.MinValue, [int.MinValue], a => a.Max(), l => l.Max());
        Outcome.Is(-5L, [7L, -5, 3], a => a.Min(), l => l.Min());
        Outcome.Is(Empty, Array.Empty<decimal>(), a => a.Max(), l => l.Max());
        // Equal decimals may differ in their digits: the first one stays.
        Assert.Equal("1.0", new[] { 1.0m, 1.00m }.Max().ToString(CultureInfo.InvariantCulture));
        Assert.Equal("1.0", new[] { 1.0m, 1.00m }.Min().ToString(CultureInfo.InvariantCulture));
    }
}
