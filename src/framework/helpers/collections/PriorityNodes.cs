/*
 * Keeps items in a linked list that is sorted at insertion, so the front always has the lowest
 * priority and reading needs no sorting. Derived classes add through Insert and remove through
 * Unlink. Both of these, like Clear, raise a change counter, which a running enumeration compares
 * with the value it started with.
 */
using System.Collections;

namespace Orvane.ExLib;

/// Items in the order of their priority, the lowest first; equal ones in the order in which they came.
public abstract class PriorityNodes<T> : IEnumerable<T>, ICollection
{
    protected readonly LinkedList<Node> _nodes = new();
    int changes;
    object? _syncRoot;

    public readonly record struct Node(T Item, int Priority);

    public int Count => _nodes.Count;
    bool ICollection.IsSynchronized => false;
    /// <summary>
    /// CompareExchange returns null to the thread whose object was stored, which then reads the
    /// field; other threads get the object already there.
    /// </summary>
    object ICollection.SyncRoot => _syncRoot ?? Interlocked.CompareExchange(ref _syncRoot, new(), null) ?? _syncRoot;

    public void Clear()
    {
        changes++;
        _nodes.Clear();
    }

    public IEnumerator<T> GetEnumerator()
    {
        // Runs at the first MoveNext, not when GetEnumerator is called, so changes made in between
        // are accepted.
        var before = changes;
        for (var node = _nodes.First; node != null; node = node.Next)
        {
            yield return node.Value.Item;
            // Checked when the loop asks for the next item, before the link is followed, as an
            // unlinked node has no Next. A change made at the last item throws too.
            if (changes != before)
                throw new InvalidOperationException("Collection was modified; enumeration operation may not execute.");
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection.CopyTo(Array array, int index)
    {
        ArgumentNullException.ThrowIfNull(array);
        if (array.Rank > 1) throw new ArgumentException("array has invalid rank.");
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        // Also catches an index beyond the end, where the difference is negative.
        if (array.Length - index < Count) throw new ArgumentException("array does not have enough space.");
        var type = array.GetType().GetElementType()!;
        if (!type.IsAssignableFrom(typeof(T)) && !typeof(T).IsAssignableFrom(type))
            throw new ArgumentException("Type of the array element is invalid.");
        if (array is not (T[] or object[])) throw new ArgumentException("Type of the array is invalid.");
        try
        {
            foreach (var item in this) array.SetValue(item, index++);
        }
        catch (InvalidCastException)
        {
            throw new ArgumentException("Type of the array is invalid.");
        }
    }

    protected void Insert(T item, int priority)
    {
        changes++;
        var before = _nodes.First;
        if (before == null || before.Value.Priority > priority)
        {
            _nodes.AddFirst(new Node(item, priority));
            return;
        }
        while (before.Next is { } next && next.Value.Priority <= priority) before = next;
        // Equal priorities are walked past: with 1, 3, 3, 5 in the list, a new 3 lands just before
        // the 5.
        _nodes.AddAfter(before, new Node(item, priority));
    }

    protected void Unlink(LinkedListNode<Node> node)
    {
        changes++;
        _nodes.Remove(node);
    }
}
