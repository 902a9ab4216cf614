namespace Lavafall.Engine;

/// Something that is taken care of in each fixed step and knows its place in the list of its kind.
interface IRostered
{
    int Slot { get; set; }
}

/// Those that are in the world now. Leaving costs no search: the last one takes the free place.
sealed class Roster<T> where T : class, IRostered
{
    readonly List<T> items = [];

    internal int Count => items.Count;
    internal T this[int index] => items[index];

    internal void Add(T item)
    {
        if (item.Slot >= 0) return;
        item.Slot = items.Count;
        items.Add(item);
    }

    internal void Remove(T item)
    {
        if (item.Slot < 0) return;
        var last = items[^1];
        items[item.Slot] = last;
        last.Slot = item.Slot;
        items.RemoveAt(items.Count - 1);
        item.Slot = -1;
    }
}
