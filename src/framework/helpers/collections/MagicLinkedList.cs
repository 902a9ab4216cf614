/*
 * Wraps a LinkedList and a queue of spare nodes. Adding a value takes a node from the queue, or
 * allocates one when the queue is empty, and links it in; removing unlinks the node, empties it
 * and puts it into the queue. Reading, searching and copying go straight to the inner list. The
 * enumerator wraps that of the inner list and replaces its error message when the list was
 * modified during a loop.
 */
using System.Collections;

namespace Orvane;

/// A linked list that keeps its removed nodes and uses them again: one that grows and shrinks all the time stops
/// allocating. Don't keep a node that has been removed; it will soon hold another value.
public class MagicLinkedList<T> : ICollection<T>, ICollection
{
    readonly LinkedList<T> _linkedList = new();
    /// <summary>
    /// Holds unlinked, emptied nodes. It shrinks only when a value is added or when ClearCacheNodes
    /// is called, so it can grow as large as the list once was.
    /// </summary>
    readonly Queue<LinkedListNode<T>> _cacheNodes = new();

    public int Count => _linkedList.Count;
    public int CacheNodeCount => _cacheNodes.Count;
    public LinkedListNode<T>? First => _linkedList.First;
    public LinkedListNode<T>? Last => _linkedList.Last;
    public bool IsReadOnly => false;
    public bool IsSynchronized => false;
    public object SyncRoot => ((ICollection)_linkedList).SyncRoot;

    public void Add(T value) => AddLast(value);
    /// <summary>
    /// The overloads that take a ready node bypass the cache. The node must not belong to a list,
    /// or LinkedList throws InvalidOperationException; once removed, it joins the cache like the
    /// others.
    /// </summary>
    public void AddFirst(LinkedListNode<T> node) => _linkedList.AddFirst(node);
    public void AddLast(LinkedListNode<T> node) => _linkedList.AddLast(node);
    public void AddBefore(LinkedListNode<T> node, LinkedListNode<T> newNode) => _linkedList.AddBefore(node, newNode);
    public void AddAfter(LinkedListNode<T> node, LinkedListNode<T> newNode) => _linkedList.AddAfter(node, newNode);

    public LinkedListNode<T> AddFirst(T value)
    {
        var made = AcquireNode(value);
        _linkedList.AddFirst(made);
        return made;
    }

    public LinkedListNode<T> AddLast(T value)
    {
        var made = AcquireNode(value);
        _linkedList.AddLast(made);
        return made;
    }

    public LinkedListNode<T> AddBefore(LinkedListNode<T> node, T value)
    {
        var made = AcquireNode(value);
        _linkedList.AddBefore(node, made);
        return made;
    }

    public LinkedListNode<T> AddAfter(LinkedListNode<T> node, T value)
    {
        var made = AcquireNode(value);
        _linkedList.AddAfter(node, made);
        return made;
    }

    public bool Remove(T value)
    {
        // Find runs from the front with the default equality, so only the first of several equal
        // values goes.
        if (_linkedList.Find(value) is not { } node) return false;
        Remove(node);
        return true;
    }

    public void Remove(LinkedListNode<T> node)
    {
        // Unlinking comes first: it throws for a node of another list, which therefore never
        // reaches the cache.
        _linkedList.Remove(node);
        ReleaseNode(node);
    }

    public void RemoveFirst() => Remove(First ?? throw new Exception("First is invalid."));
    public void RemoveLast() => Remove(Last ?? throw new Exception("Last is invalid."));

    public LinkedListNode<T>? Find(T value) => _linkedList.Find(value);
    public LinkedListNode<T>? FindLast(T value) => _linkedList.FindLast(value);
    public bool Contains(T value) => _linkedList.Contains(value);

    public void Clear()
    {
        // The nodes are released before the inner list is cleared, because clearing cuts their
        // links and the walk would end after the first. With 3 nodes in the list and 2 in the
        // cache, the counts afterwards are 0 and 5.
        for (var node = First; node != null; node = node.Next) ReleaseNode(node);
        _linkedList.Clear();
    }

    public void ClearCacheNodes() => _cacheNodes.Clear();

    public void CopyTo(T[] array, int index) => _linkedList.CopyTo(array, index);
    void ICollection.CopyTo(Array array, int index) => ((ICollection)_linkedList).CopyTo(array, index);

    /// <summary>
    /// Returns the struct itself, so a foreach over this class allocates no enumerator; the two
    /// interface versions box it.
    /// </summary>
    public Enumerator GetEnumerator() => new(_linkedList);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    LinkedListNode<T> AcquireNode(T value)
    {
        // The node released longest ago is used first: after removing A and then B, the next value
        // added gets the node of A.
        if (!_cacheNodes.TryDequeue(out var node)) return new(value);
        node.Value = value;
        return node;
    }

    void ReleaseNode(LinkedListNode<T> node)
    {
        // Drops the reference, so that a waiting node doesn't keep the removed value alive.
        node.Value = default!;
        _cacheNodes.Enqueue(node);
    }

    public struct Enumerator : IEnumerator<T>
    {
        /// <summary>
        /// Must not be readonly: MoveNext changes this struct, and on a readonly field it would
        /// advance a copy.
        /// </summary>
        LinkedList<T>.Enumerator _enumerator;

        internal Enumerator(LinkedList<T>? linkedList) =>
            _enumerator = (linkedList ?? throw new Exception("Linked list is invalid.")).GetEnumerator();

        public readonly T Current => _enumerator.Current;
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            try { return _enumerator.MoveNext(); }
            catch (InvalidOperationException) { throw Modified(); }
        }

        void IEnumerator.Reset()
        {
            // Reset is implemented explicitly on the inner struct. A plain cast to IEnumerator
            // would reset a boxed copy; the generic call by reference resets the field itself.
            try { Restart(ref _enumerator); }
            catch (InvalidOperationException) { throw Modified(); }
        }

        public void Dispose() => _enumerator.Dispose();

        static void Restart<TEnumerator>(ref TEnumerator enumerator) where TEnumerator : IEnumerator =>
            enumerator.Reset();

        static InvalidOperationException Modified() =>
            new("Collection was modified; enumeration operation may not execute.");
    }
}
