/*
 * Wraps a LinkedList that does the work in code, and passes its content through a plain list when
 * fields are saved and loaded. BeforeFieldsSaved copies the values into a new list, front first;
 * AfterFieldsLoaded builds a new linked list from it in the same order and then sets the plain
 * list to null. The other members forward to whichever linked list is current.
 */
using System.Collections;

namespace Orvane.Apex.Serialization.Collections.Generic;

/// A linked list that designers edit as a plain one, which a concrete class declares.
/// The list only carries the content from a save to the next load.
public abstract class SerializableLinkedList<T> : SerializableLinkedListBase, ICollection<T>
{
    /// <summary>
    /// Replaced on each load that finds a list. Nodes obtained earlier then belong to the old one,
    /// and using them with Remove or AddAfter here throws InvalidOperationException.
    /// </summary>
    protected LinkedList<T> linkedList;

    protected SerializableLinkedList() => linkedList = new();
    protected SerializableLinkedList(IEnumerable<T> collection) => linkedList = new(collection);

    protected abstract List<T>? GetValues();
    /// <summary>
    /// Must accept null, which is passed after every load that found a list.
    /// </summary>
    protected abstract void SetValues(List<T>? keys);

    public override void AfterFieldsLoaded()
    {
        // Null means there is nothing to load, and the present content stays.
        if (GetValues() is not { } values) return;
        linkedList = new(values);
        // Must follow the copy above. If the concrete class stores this null, a second load
        // without a save in between changes nothing.
        SetValues(null);
    }

    public override void BeforeFieldsSaved() => SetValues([.. linkedList]);

    public int Count => linkedList.Count;
    public bool IsReadOnly => false;
    /// <summary>
    /// Explicit, since the interface wants no result; callers of the class use AddLast, which
    /// returns the new node.
    /// </summary>
    void ICollection<T>.Add(T value) => linkedList.AddLast(value);
    public void AddFirst(LinkedListNode<T> node) => linkedList.AddFirst(node);
    public LinkedListNode<T> AddFirst(T value) => linkedList.AddFirst(value);
    public void AddLast(LinkedListNode<T> node) => linkedList.AddLast(node);
    public LinkedListNode<T> AddLast(T value) => linkedList.AddLast(value);
    public void AddAfter(LinkedListNode<T> node, LinkedListNode<T> newNode) => linkedList.AddAfter(node, newNode);
    public LinkedListNode<T> AddAfter(LinkedListNode<T> node, T value) => linkedList.AddAfter(node, value);
    public void AddBefore(LinkedListNode<T> node, LinkedListNode<T> newNode) => linkedList.AddBefore(node, newNode);
    public LinkedListNode<T> AddBefore(LinkedListNode<T> node, T value) => linkedList.AddBefore(node, value);
    /// <summary>
    /// Throws when the node isn't in this list, while the version for values returns false when it
    /// finds none.
    /// </summary>
    public void Remove(LinkedListNode<T> node) => linkedList.Remove(node);
    public bool Remove(T value) => linkedList.Remove(value);
    /// <summary>
    /// Throws InvalidOperationException on an empty list, as does RemoveLast.
    /// </summary>
    public void RemoveFirst() => linkedList.RemoveFirst();
    public void RemoveLast() => linkedList.RemoveLast();
    public void Clear() => linkedList.Clear();
    public bool Contains(T value) => linkedList.Contains(value);
    public LinkedListNode<T>? Find(T value) => linkedList.Find(value);
    public LinkedListNode<T>? FindLast(T value) => linkedList.FindLast(value);
    public void CopyTo(T[] array, int index) => linkedList.CopyTo(array, index);
    public IEnumerator<T> GetEnumerator() => linkedList.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
