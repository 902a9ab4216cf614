/*
 * ChunkCount tells how many chunks there are and ChunkAt which range each one covers; the public
 * operators only copy these ranges, into arrays or into lists. An empty source gives no chunks.
 */
using System.Runtime.InteropServices;

namespace Orvane.Query;

/// Cut a sequence into chunks of a given size, in order; the last chunk holds what remains.
public static partial class L
{
    public static T[][] Chunk<T>(this T[] source, int chunkSize) => ChunkArrays<T>(source, chunkSize);
    public static T[][] ChunkToArray<T>(this List<T> source, int chunkSize) =>
        ChunkArrays<T>(CollectionsMarshal.AsSpan(source), chunkSize);

    public static List<List<T>> Chunk<T>(this List<T> source, int chunkSize)
    {
        var count = Read(source).ChunkCount(chunkSize);
        var chunks = new List<List<T>>(count);
        // Slicing a list by a range makes a new list, so adding to a chunk leaves the source and
        // the other chunks alone.
        for (var i = 0; i < count; i++) chunks.Add(source[Read(source).ChunkAt(i, chunkSize)]);
        return chunks;
    }

    static T[][] ChunkArrays<T>(ReadOnlySpan<T> source, int chunkSize)
    {
        var chunks = new T[Read(source).ChunkCount(chunkSize)][];
        for (var i = 0; i < chunks.Length; i++) chunks[i] = source[Read(source).ChunkAt(i, chunkSize)].ToArray();
        return chunks;
    }
}

readonly ref partial struct Elements<T>
{
    public int ChunkCount(int chunkSize)
    {
        // Checked before the division, and for an empty source too.
        if (chunkSize <= 0) throw new ArgumentOutOfRangeException(nameof(chunkSize));
        // 7 elements in chunks of 3 give 2 full ones and 1 for the rest; 6 give just 2. Adding
        // chunkSize to the length to round up could overflow for a huge size.
        return Length / chunkSize + (Length % chunkSize == 0 ? 0 : 1);
    }

    public Range ChunkAt(int index, int chunkSize)
    {
        var start = index * chunkSize;
        // The smaller number is taken before adding, so the end can't pass the length or overflow.
        // With 7 elements and size 3, index 2 starts at 6 and takes min(3, 1), giving 6..7.
        return start..(start + int.Min(chunkSize, Length - start));
    }
}
