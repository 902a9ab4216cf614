/*
 * Checks the operators that cut a sequence: skipping, taking and chunking, by count or by
 * condition. The array and list forms must agree, which Outcome.Is tests with one expected value.
 * Missing sources are also tried here for the reversing and ordering operators.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class PartitioningTests
{
    static readonly int[] numbers = [2, 4, 5, 6];

    [Theory]
    [InlineData(-3, new[] { 2, 4, 5, 6 }, new int[0])]
    [InlineData(1, new[] { 4, 5, 6 }, new[] { 2 })]
    [InlineData(4, new int[0], new[] { 2, 4, 5, 6 })]
    [InlineData(9, new int[0], new[] { 2, 4, 5, 6 })]
    public void Skips_and_takes_by_count(int count, int[] skipped, int[] taken)
    {
        // A count below 0 acts as 0 and one above the length of 4 acts as 4; neither is an error.
        Outcome.Is(skipped, numbers, a => a.Skip(count), l => l.Skip(count));
        Outcome.Is(taken, numbers, a => a.Take(count), l => l.Take(count));
    }

    [Fact]
    public void Skips_and_takes_by_condition()
    {
        var calls = 0;
        bool Even(int number)
        {
            calls++;
            return number % 2 == 0;
        }

        Outcome.Is(new[] { 5, 6 }, numbers, a => a.SkipWhile(Even), l => l.SkipWhile(Even));
        Outcome.Is(new[] { 2, 4 }, numbers, a => a.TakeWhile(Even), l => l.TakeWhile(Even));
        // Four runs, SkipWhile and TakeWhile on array and list, each ask about 2, 4 and 5 and then
        // stop, so 6 is not asked about.
        Assert.Equal(4 * 3, calls);
        Outcome.Is(numbers, numbers, a => a.TakeWhile(_ => true), l => l.TakeWhile(_ => true));
        Outcome.Is(new[] { 2 }, numbers, a => a.TakeWhile((_, i) => i < 1), l => l.TakeWhile((_, i) => i < 1));
    }

    [Fact]
    public void Takes_what_was_accepted_also_when_the_predicate_removes_it()
    {
        List<int> waiting = [1, 2, 3];
        // Accepting 1 removes it and leaves [2, 3], so position 1 now holds 3; removing that
        // leaves [2] and the walk ends. An element must be read before the predicate runs, or the
        // wrong one would be kept.
        Assert.Equal([1, 3], waiting.TakeWhile(x => waiting.Remove(x)));
    }

    [Fact]
    public void Reports_a_missing_source()
    {
        const string missing = "ArgumentNullException: source";
        Outcome.Is<int>(missing, null, a => a.Skip(1), l => l.Skip(1));
        Outcome.Is<int>(missing, null, a => a.Take(1), l => l.Take(1));
        // The predicate is missing as well, and the chunk size in the next row is 0, so the source
        // has to be checked first.
        Outcome.Is<int>(missing, null, a => a.SkipWhile(null!), l => l.SkipWhile(null!));
        Outcome.Is<int>(missing, null, a => a.Chunk(0), l => l.Chunk(0));
        Outcome.Is<int>(missing, null, a => a.Reverse(), l => L.Reverse(l));
        Outcome.Is<int>(missing, null, a => a.OrderBy(x => x), l => l.OrderBy(x => x));
        Outcome.Is<int>(missing, null, a => a.OrderByDescending(x => x), l => l.ChunkToArray(0));
    }

    [Theory]
    [InlineData(7, 3, new[] { 3, 3, 1 })]
    [InlineData(6, 3, new[] { 3, 3 })]
    [InlineData(2, int.MaxValue, new[] { 2 })]
    [InlineData(0, 3, new int[0])]
    public void Chunks(int length, int chunkSize, int[] sizes)
    {
        var source = L.RangeArray(1, length);
        // All three results are brought to arrays of arrays to share the checks. With a chunk size
        // of int.MaxValue, adding it to a position above 0 would overflow.
        foreach (var chunks in new[] { source.Chunk(chunkSize), new List<int>(source).ChunkToArray(chunkSize),
            new List<int>(source).Chunk(chunkSize).Map(chunk => chunk.ToArray()).ToArray() })
        {
            Assert.Equal(sizes, chunks.Map(chunk => chunk.Length));
            Assert.Equal(source, chunks.Flatten());
        }
    }

    [Fact]
    public void Refuses_chunks_of_nothing() => Outcome.Is("ArgumentOutOfRangeException: chunkSize", numbers,
        a => a.Chunk(0), l => l.Chunk(-1));
}
