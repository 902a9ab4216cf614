namespace Orvane;

/// Chance over lists and arrays, from the game's one random source. An empty list gives the empty value.
public static partial class C
{
    public static T PickRandom<T>(this IList<T> collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        return collection.Count == 0 ? default! : collection[Dice.Range(0, collection.Count)];
    }

    /// The index is -1 for an empty list.
    public static (T, int) PickRandomWithIndex<T>(this IList<T> collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        var index = Dice.Range(0, collection.Count);
        return collection.Count == 0 ? (default!, -1) : (collection[index], index);
    }

    /// Takes the element out of the list.
    public static T PopRandom<T>(this List<T> collection) => collection.PopRandomWithIndex().Item1;

    /// The index is 0 for an empty list.
    public static (T, int) PopRandomWithIndex<T>(this List<T> collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        if (collection.Count == 0) return (default!, 0);
        var index = Dice.Range(0, collection.Count);
        var popped = collection[index];
        collection.RemoveAt(index);
        return (popped, index);
    }

    /// No element stays in its place: two always change places.
    public static void Shuffle<T>(this IList<T> source)
    {
        for (var i = source.Count - 1; i > 0; i--) source.Swap(i, Dice.Range(0, i));
    }

    /// The same pairs in a new order.
    public static Dictionary<TKey, TValue> Shuffle<TKey, TValue>(this Dictionary<TKey, TValue> source)
        where TKey : notnull
    {
        var pairs = new List<KeyValuePair<TKey, TValue>>(source);
        pairs.Shuffle();
        return new(pairs);
    }
}
