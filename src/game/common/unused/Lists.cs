namespace Orvane.SceneFlow;

// Lists that go round or stop at their ends, parts of lists, and defaults of dictionaries.
public static partial class ObjectUtils
{
    /// Into 0 to count - 1, going round at both ends.
    public static int Repeat(int value, int count) => count <= 0 ? 0 : Math.Wrap(value, count);

    public static T GetRepeat<T>(this IReadOnlyList<T> list, int index) => list[Repeat(index, list.Count)];
}

public static partial class UtilEx
{
    public static T GetClamped<T>(this IReadOnlyList<T> list, int index) => list[Math.Clamp(index, 0, list.Count - 1)];

    /// Chunks of a size, made as they are asked for; the last one may be shorter.
    public static IEnumerable<T[]> Split<T>(this IReadOnlyList<T> list, int chunkSize)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(chunkSize, 1);
        return Chunks();

        IEnumerable<T[]> Chunks()
        {
            for (var start = 0; start < list.Count; start += chunkSize)
            {
                var chunk = new T[Math.Min(chunkSize, list.Count - start)];
                for (var i = 0; i < chunk.Length; i++) chunk[i] = list[start + i];
                yield return chunk;
            }
        }
    }
}

public static partial class ExtensionEx
{
    public static TValue GetOrDefault<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key,
        TValue defaultValue) where TKey : notnull =>
        dictionary.TryGetValue(key, out var value) ? value : defaultValue;
}
