/*
 * Small extension helpers on collections: an emptiness test that also accepts null, the pairing of
 * two lists into a dictionary, and an exchange of two elements, on which the list Shuffle of this
 * class builds.
 */
namespace Orvane;

public static partial class C
{
    /// For lists, arrays and dictionaries.
    public static bool IsNullOrEmpty<T>(this ICollection<T>? source) => source is not { Count: > 0 };

    public static Dictionary<TKey, TValue> MakeDictionary<TKey, TValue>(this IList<TKey> keys, IList<TValue> values)
        where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(keys);
        ArgumentNullException.ThrowIfNull(values);
        if (keys.Count != values.Count) throw new ArgumentException("Size keys and size values diffirent!");
        var made = new Dictionary<TKey, TValue>(keys.Count);
        // Add rather than the indexer, so a key that comes twice throws ArgumentException instead
        // of replacing the earlier value.
        for (var i = 0; i < keys.Count; i++) made.Add(keys[i], values[i]);
        return made;
    }

    /// Does nothing for an index outside the list.
    public static void Swap<T>(this IList<T> source, int oldIndex, int newIndex)
    {
        // Equal indices pass this check and leave the list as it was.
        if (oldIndex < 0 || newIndex < 0 || oldIndex >= source.Count || newIndex >= source.Count) return;
        (source[oldIndex], source[newIndex]) = (source[newIndex], source[oldIndex]);
    }
}
