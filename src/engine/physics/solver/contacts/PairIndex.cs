namespace Lavafall.Engine.Solver;

/// Finds what was stored for a pair of ids, without allocating once it has grown.
sealed class PairIndex
{
    ulong[] keys = new ulong[1024];
    int[] values = new int[1024];

    public static ulong Key(int a, int b) => a < b ? (ulong)a << 32 | (uint)b : (ulong)b << 32 | (uint)a;

    /// Empties the index and makes room.
    public void Reset(int count)
    {
        var size = keys.Length;
        while (size < count * 2) size *= 2;
        if (size > keys.Length) (keys, values) = (new ulong[size], new int[size]);
        else Array.Clear(keys);
    }

    public void Add(ulong key, int value)
    {
        var place = Place(key);
        keys[place] = key;
        values[place] = value;
    }

    /// -1 when there is nothing.
    public int Find(ulong key)
    {
        var place = Place(key);
        return keys[place] == 0 ? -1 : values[place];
    }

    int Place(ulong key)
    {
        var mask = keys.Length - 1;
        var place = (int)(key * 0x9E3779B97F4A7C15UL >> 33) & mask;
        while (keys[place] != 0 && keys[place] != key) place = place + 1 & mask;
        return place;
    }
}
