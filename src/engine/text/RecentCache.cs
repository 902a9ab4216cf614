using System.Diagnostics.CodeAnalysis;

namespace Lavafall.Engine.Lettering;

/// Keeps what was used lately: when the young half is full, whatever nobody asked for since the last time goes.
/// Nothing is counted or sorted, so a hit costs one look-up.
internal sealed class RecentCache<TKey, TValue>(int half, IEqualityComparer<TKey>? comparer = null)
    where TKey : notnull where TValue : class
{
    Dictionary<TKey, TValue> young = new(comparer);
    Dictionary<TKey, TValue> old = new(comparer);

    public int Count => young.Count + old.Count;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        if (young.TryGetValue(key, out value)) return true;
        if (!old.Remove(key, out value)) return false;
        Add(key, value);
        return true;
    }

    /// The same for a text that isn't a string yet.
    public bool TryGet<TPart>(TPart part, [MaybeNullWhen(false)] out TValue value) where TPart : notnull, allows ref struct
    {
        if (young.GetAlternateLookup<TPart>().TryGetValue(part, out value)) return true;
        if (!old.GetAlternateLookup<TPart>().Remove(part, out var key, out value)) return false;
        Add(key, value);
        return true;
    }

    public void Add(TKey key, TValue value)
    {
        if (young.Count >= half)
        {
            Drop(old);
            (young, old) = (old, young);
        }
        young[key] = value;
    }

    public void Clear()
    {
        Drop(young);
        Drop(old);
    }

    static void Drop(Dictionary<TKey, TValue> values)
    {
        foreach (var value in values.Values) (value as IDisposable)?.Dispose();
        values.Clear();
    }
}
