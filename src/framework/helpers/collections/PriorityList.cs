namespace Orvane.ExLib;

/// Listeners and the like that are called in the order of their priority.
public class PriorityList<T> : PriorityNodes<T>
{
    public void Add(T item, int priority) => Insert(item, priority);

    /// Takes out the first equal item, whatever its priority.
    public bool Remove(T item)
    {
        for (var node = _nodes.First; node != null; node = node.Next)
        {
            if (!EqualityComparer<T>.Default.Equals(node.Value.Item, item)) continue;
            Unlink(node);
            return true;
        }
        return false;
    }
}
