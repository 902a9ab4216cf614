/*
 * Checks the number operators that take a selector, on int, long, float, double and decimal. The
 * first test runs the same five operators for each type over two words of length 3 and 4. The
 * others settle which error comes first when the source is empty or the selector missing, and how
 * often Max and Min call the selector when NaN turns up.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class NumberSelectorTests
{
    static readonly string[] words = ["fig", "kiwi"];

    static bool IsLong(string word) => word.Length > 3;

    [Fact]
    public void Works_on_what_the_selector_makes()
    {
        // The declared delegate type picks the overload. An inline lambda x => x.Length would not
        // tell the overloads apart clearly, so each block has its own variable.
        Func<string, int> ints = x => x.Length;
        Outcome.Is(7, words, a => a.Sum(ints), l => l.Sum(ints));
        // Whole numbers average to a double, so 7 / 2 gives 3.5 and not 3; float and decimal
        // averages below stay in their own type.
        Outcome.Is(3.5d, words, a => a.Average(ints), l => l.Average(ints));
        Outcome.Is(4, words, a => a.Max(ints), l => l.Max(ints));
        Outcome.Is(3, words, a => a.Min(ints), l => l.Min(ints));
        // Only "kiwi" passes IsLong, so the sum is 4.
        Outcome.Is(4, words, a => a.FilterSum(IsLong, ints), l => l.FilterSum(IsLong, ints));

        Func<string, long> longs = x => x.Length;
        Outcome.Is(7L, words, a => a.Sum(longs), l => l.Sum(longs));
        Outcome.Is(3.5d, words, a => a.Average(longs), l => l.Average(longs));
        Outcome.Is(4L, words, a => a.Max(longs), l => l.Max(longs));
        Outcome.Is(3L, words, a => a.Min(longs), l => l.Min(longs));
        Outcome.Is(4L, words, a => a.FilterSum(IsLong, longs), l => l.FilterSum(IsLong, longs));

        Func<string, float> floats = x => x.Length;
        Outcome.Is(7f, words, a => a.Sum(floats), l => l.Sum(floats));
        Outcome.Is(3.5f, words, a => a.Average(floats), l => l.Average(floats));
        Outcome.Is(4f, words, a => a.Max(floats), l => l.Max(floats));
        Outcome.Is(3f, words, a => a.Min(floats), l => l.Min(floats));
        Outcome.Is(4f, words, a => a.FilterSum(IsLong, floats), l => l.FilterSum(IsLong, floats));

        Func<string, double> doubles = x => x.Length;
        Outcome.Is(7d, words, a => a.Sum(doubles), l => l.Sum(doubles));
        Outcome.Is(3.5d, words, a => a.Average(doubles), l => l.Average(doubles));
        Outcome.Is(4d, words, a => a.Max(doubles), l => l.Max(doubles));
        Outcome.Is(3d, words, a => a.Min(doubles), l => l.Min(doubles));
        Outcome.Is(4d, words, a => a.FilterSum(IsLong, doubles), l => l.FilterSum(IsLong, doubles));

        Func<string, decimal> decimals = x => x.Length;
        Outcome.Is(7m, words, a => a.Sum(decimals), l => l.Sum(decimals));
        Outcome.Is(3.5m, words, a => a.Average(decimals), l => l.Average(decimals));
        Outcome.Is(4m, words, a => a.Max(decimals), l => l.Max(decimals));
        Outcome.Is(3m, words, a => a.Min(decimals), l => l.Min(decimals));
        Outcome.Is(4m, words, a => a.FilterSum(IsLong, decimals), l => l.FilterSum(IsLong, decimals));
    }

    [Fact]
    public void An_empty_source_is_reported_before_a_missing_selector_of_numbers()
    {
        const string empty = "InvalidOperationException: Source sequence doesn't contain any elements.";
        const string missing = "ArgumentNullException: selector";
        Func<string, int> number = null!;
        Func<string, string> text = null!;
        Outcome.Is(empty, Array.Empty<string>(), a => a.Average(number), l => l.Average(number));
        // The two forms call different operators here, so one line covers both Max and Min.
        Outcome.Is(empty, Array.Empty<string>(), a => a.Max(number), l => l.Min(number));
        // With a selector of strings the order is reversed: the missing selector is reported
        // although the source is empty.
        Outcome.Is(missing, Array.Empty<string>(), a => a.Max(text), l => l.Min(text));
        // Sum has no error for an empty source, so the missing selector is what remains to report.
        Outcome.Is(missing, Array.Empty<string>(), a => a.Sum(number), l => l.Sum(number));
        Outcome.Is(missing, words, a => a.Max(number), l => l.Min(number));
    }

    [Fact]
    public void Asks_again_where_the_search_for_a_number_stopped()
    {
        var seen = new List<double>();
        double Record(double value)
        {
            seen.Add(value);
            return value;
        }

        Assert.Equal(3, new[] { double.NaN, 1, 3 }.Max(Record));
        // The first element and the one that ends the passing over of NaN are both asked twice,
        // hence NaN, NaN and 1, 1. A selector with side effects would notice, so the exact calls
        // are fixed here.
        Assert.Equal([double.NaN, double.NaN, 1, 1, 3], seen);
        seen.Clear();
        Assert.Equal(double.NaN, new[] { 5, double.NaN, 1 }.Min(Record));
        // NaN settles the minimum at once, so 1 is not asked.
        Assert.Equal([5, double.NaN], seen);
    }
}
