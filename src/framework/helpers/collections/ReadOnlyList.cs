using System.Collections;

namespace Orvane.ExTag;

/// Shows a list to others, with its later changes, without letting them change it.
public class ReadOnlyList<T>(IList<T> list) : IReadOnlyList<T>
{
    readonly IList<T> _referenceList = list;

    public int Count => _referenceList.Count;
    public bool IsReadOnly => true;
    public T this[int index] => _referenceList[index];

    public bool Contains(T item) => _referenceList.Contains(item);
    public int IndexOf(T item) => _referenceList.IndexOf(item);
    public void CopyTo(T[] array, int arrayIndex) => _referenceList.CopyTo(array, arrayIndex);
    public IEnumerator<T> GetEnumerator() => _referenceList.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
