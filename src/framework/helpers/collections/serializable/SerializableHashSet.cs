/*
 * Wraps a HashSet that does the work in code, and moves its content to and from a list that a
 * concrete class supplies. AfterFieldsLoaded empties the set and fills it from the list;
 * BeforeFieldsSaved hands over a new list made from the set. Between these two calls a change to
 * one side doesn't show in the other.
 */
using System.Collections;

namespace Orvane.Apex.Serialization.Collections.Generic;

/// A set that designers edit as a list, which a concrete class declares. Saving writes the set back into it.
public abstract class SerializableHashSet<T> : SerializableHashSetBase, ISet<T>
{
    /// <summary>
    /// Cleared and refilled on loading rather than replaced, which keeps the comparer given to the
    /// constructor.
    /// </summary>
    protected readonly HashSet<T> hashSet;

    protected SerializableHashSet() => hashSet = [];
    protected SerializableHashSet(IEnumerable<T> collection) => hashSet = new(collection);
    protected SerializableHashSet(IEqualityComparer<T> comparer) => hashSet = new(comparer);
    protected SerializableHashSet(IEnumerable<T> collection, IEqualityComparer<T> comparer) =>
        hashSet = new(collection, comparer);

    protected abstract List<T>? GetKeys();
    protected abstract void SetKeys(List<T> keys);

    public override void AfterFieldsLoaded()
    {
        // Comes before the null check, so a missing list leaves an empty set and not the earlier
        // content.
        hashSet.Clear();
        // Values that the comparer holds equal merge: a list of 3, 5, 3 gives a set of 3 and 5,
        // and the next save writes only two entries.
        if (GetKeys() is { } keys) hashSet.UnionWith(keys);
    }

    public override void BeforeFieldsSaved()
    {
        // Empties the previous list, so code still holding it sees no entries; the content goes
        // into a new list.
        GetKeys()?.Clear();
        SetKeys([.. hashSet]);
    }

    public int Count => hashSet.Count;
    public IEqualityComparer<T> Comparer => hashSet.Comparer;
    public bool IsReadOnly => false;

    public bool Add(T item) => hashSet.Add(item);
    /// <summary>
    /// The interface demands a version without a result; here a duplicate is ignored silently,
    /// while the public Add returns false for it.
    /// </summary>
    void ICollection<T>.Add(T item) => hashSet.Add(item);
    public bool Remove(T item) => hashSet.Remove(item);
    public int RemoveWhere(Predicate<T> match) => hashSet.RemoveWhere(match);
    public void Clear() => hashSet.Clear();
    public void TrimExcess() => hashSet.TrimExcess();
    public bool Contains(T item) => hashSet.Contains(item);
    public void CopyTo(T[] array) => hashSet.CopyTo(array);
    public void CopyTo(T[] array, int arrayIndex) => hashSet.CopyTo(array, arrayIndex);
    public void CopyTo(T[] array, int arrayIndex, int count) => hashSet.CopyTo(array, arrayIndex, count);
    /// <summary>
    /// This and the next three change the set in place; the comparisons after them only read it.
    /// </summary>
    public void ExceptWith(IEnumerable<T> other) => hashSet.ExceptWith(other);
    public void IntersectWith(IEnumerable<T> other) => hashSet.IntersectWith(other);
    /// <summary>
    /// Keeps what is in exactly one of the two: 1, 2 with 2, 3 leaves 1, 3.
    /// </summary>
    public void SymmetricExceptWith(IEnumerable<T> other) => hashSet.SymmetricExceptWith(other);
    public void UnionWith(IEnumerable<T> other) => hashSet.UnionWith(other);
    public bool IsProperSubsetOf(IEnumerable<T> other) => hashSet.IsProperSubsetOf(other);
    public bool IsProperSupersetOf(IEnumerable<T> other) => hashSet.IsProperSupersetOf(other);
    public bool IsSubsetOf(IEnumerable<T> other) => hashSet.IsSubsetOf(other);
    public bool IsSupersetOf(IEnumerable<T> other) => hashSet.IsSupersetOf(other);
    public bool Overlaps(IEnumerable<T> other) => hashSet.Overlaps(other);
    public bool SetEquals(IEnumerable<T> other) => hashSet.SetEquals(other);
    public IEnumerator<T> GetEnumerator() => hashSet.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
