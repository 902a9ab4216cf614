using System.Collections;

namespace Orvane.Apex.Serialization.Collections.Generic;

/// A queue that designers edit as a list, its front first; a concrete class declares the list.
/// The list only carries the content from a save to the next load.
public abstract class SerializableQueue<T> : SerializableQueueBase, IReadOnlyCollection<T>
{
    protected Queue<T> queue;

    protected SerializableQueue() => queue = new();
    protected SerializableQueue(IEnumerable<T> collection) => queue = new(collection);
    protected SerializableQueue(int capacity) => queue = new(capacity);

    protected abstract List<T>? GetValues();
    protected abstract void SetValues(List<T>? keys);

    public override void AfterFieldsLoaded()
    {
        if (GetValues() is not { } values) return;
        queue = new(values);
        SetValues(null);
    }

    public override void BeforeFieldsSaved() => SetValues([.. queue]);

    public int Count => queue.Count;
    public void Enqueue(T item) => queue.Enqueue(item);
    public T Dequeue() => queue.Dequeue();
    public T Peek() => queue.Peek();
    public void Clear() => queue.Clear();
    public bool Contains(T item) => queue.Contains(item);
    public T[] ToArray() => queue.ToArray();
    public void CopyTo(T[] array, int arrayIndex) => queue.CopyTo(array, arrayIndex);
    public void TrimExcess() => queue.TrimExcess();
    public IEnumerator<T> GetEnumerator() => queue.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
