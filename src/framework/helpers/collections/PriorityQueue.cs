namespace Orvane.ExLib;

/// The item with the lowest priority leaves first; among equal ones the one that came first.
public class PriorityQueue<T> : PriorityNodes<T>
{
    public void Enqueue(T item, int priority) => Insert(item, priority);

    public T Peek() => Front("Peek").Value.Item;

    public T Dequeue()
    {
        var front = Front("Dequeue");
        Unlink(front);
        return front.Value.Item;
    }

    LinkedListNode<Node> Front(string call) =>
        _nodes.First ?? throw new InvalidOperationException($"{call} can not be called when the queue is empty.");
}
