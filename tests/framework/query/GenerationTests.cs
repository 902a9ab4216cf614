/*
 * Checks the makers of number ranges and repeated values, in array and list form, and SliceHelper,
 * which gives a view into an array.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class GenerationTests
{
    /// <summary>
    /// The last value, start + count - 1, must still be an int: one number from int.MaxValue is
    /// allowed, two are not.
    /// </summary>
    [Theory]
    [InlineData(3, 2, new[] { 3, 4 })]
    [InlineData(int.MaxValue, 1, new[] { int.MaxValue })]
    [InlineData(5, 0, new int[0])]
    [InlineData(int.MaxValue, 2, "ArgumentOutOfRangeException: count")]
    [InlineData(0, -1, "ArgumentOutOfRangeException: count")]
    public void Counts(int start, int count, object expected)
    {
        Assert.Equal(expected, Outcome.Of(() => L.RangeArray(start, count)));
        Assert.Equal(expected, Outcome.Of(() => L.RangeList(start, count)));
    }

    [Fact]
    public void Repeats()
    {
        Assert.Equal(["a", "a"], L.RepeatArray("a", 2));
        Assert.Equal(["a", "a"], L.RepeatList("a", 2));
        Assert.Equal("OverflowException: Arithmetic operation resulted in an overflow.",
            Outcome.Of(() => L.RepeatArray("a", -1)));
        // The two forms refuse a negative count with different exceptions.
        Assert.Equal("ArgumentOutOfRangeException: capacity", Outcome.Of(() => L.RepeatList("a", -1)));
    }

    [Fact]
    public void Slices_an_array_in_place()
    {
        int[] numbers = [1, 2, 3, 4, 5];
        SliceHelper.Slice(numbers, 3, 2)[0] = 9;
        Assert.Equal([1, 2, 3, 9, 5], numbers);
        Assert.True(SliceHelper.Slice(numbers, 5, 0).IsEmpty);
        // 4 + 2 goes past the length 5. Clear turns the lambda into a plain action, since a span
        // cannot be returned as an object.
        Assert.Throws<ArgumentOutOfRangeException>(() => SliceHelper.Slice(numbers, 4, 2).Clear());
    }
}
