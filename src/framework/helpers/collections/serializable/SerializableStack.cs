using System.Collections;

namespace Orvane.Apex.Serialization.Collections.Generic;

/// A stack that designers edit as a list, its top last; a concrete class declares the list.
/// The list only carries the content from a save to the next load.
public abstract class SerializableStack<T> : SerializableStackBase, IReadOnlyCollection<T>
{
    protected Stack<T> stack;

    protected SerializableStack() => stack = new();
    protected SerializableStack(IEnumerable<T> collection) => stack = new(collection);
    protected SerializableStack(int capacity) => stack = new(capacity);

    protected abstract List<T>? GetValues();
    protected abstract void SetValues(List<T>? keys);

    public override void AfterFieldsLoaded()
    {
        if (GetValues() is not { } values) return;
        stack = new(values);
        SetValues(null);
    }

    public override void BeforeFieldsSaved()
    {
        var values = new List<T>(stack);
        values.Reverse();
        SetValues(values);
    }

    public int Count => stack.Count;
    public void Push(T item) => stack.Push(item);
    public T Pop() => stack.Pop();
    public T Peek() => stack.Peek();
    public void Clear() => stack.Clear();
    public bool Contains(T item) => stack.Contains(item);
    public T[] ToArray() => stack.ToArray();
    public void CopyTo(T[] array, int arrayIndex) => stack.CopyTo(array, arrayIndex);
    public void TrimExcess() => stack.TrimExcess();
    public IEnumerator<T> GetEnumerator() => stack.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
