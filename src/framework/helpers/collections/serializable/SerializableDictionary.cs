/*
 * Wraps a Dictionary that answers the lookups and changes made in code, beside two lists that a
 * concrete class supplies through GetKeys and GetValues. AfterFieldsLoaded pairs the lists by
 * index and refills the dictionary, replacing what it held. From then on both sides are separate:
 * the protected index helpers touch only the lists, the public members only the dictionary.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Apex.Serialization.Collections.Generic;

/// A dictionary that designers edit as a list of keys and a list of values; a concrete class declares the two.
/// It is built from them once they are loaded. What changes while the game runs never goes back into the lists.
public abstract class SerializableDictionary<TKey, TValue>
    : SerializableDictionaryBase, IDictionary<TKey, TValue>, IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    /// <summary>
    /// Loading refills this same instance, so a comparer given to the constructor stays in force.
    /// </summary>
    protected readonly Dictionary<TKey, TValue> dictionary;

    protected SerializableDictionary() => dictionary = [];
    /// <summary>
    /// Copies the entries; later changes to the given dictionary don't show here.
    /// </summary>
    protected SerializableDictionary(IDictionary<TKey, TValue> dictionary) => this.dictionary = new(dictionary);
    protected SerializableDictionary(IEqualityComparer<TKey> comparer) => dictionary = new(comparer);
    protected SerializableDictionary(int capacity) => dictionary = new(capacity);
    protected SerializableDictionary(IDictionary<TKey, TValue> dictionary, IEqualityComparer<TKey> comparer) =>
        this.dictionary = new(dictionary, comparer);
    protected SerializableDictionary(int capacity, IEqualityComparer<TKey> comparer) =>
        dictionary = new(capacity, comparer);

    protected abstract List<TKey>? GetKeys();
    protected abstract List<TValue>? GetValues();
    protected abstract void SetKeys(List<TKey> keys);
    protected abstract void SetValues(List<TValue> values);

    /// <summary>
    /// These helpers need lists that exist: a null list throws NullReferenceException. An edit
    /// through them reaches the dictionary only at the next AfterFieldsLoaded.
    /// </summary>
    protected TKey GetKey(int index) => GetKeys()![index];
    protected TValue GetValue(int index) => GetValues()![index];
    protected void SetKey(int index, TKey key) => GetKeys()![index] = key;
    protected void SetValue(int index, TValue value) => GetValues()![index] = value;
    protected int GetKeyLength() => GetKeys()!.Count;
    protected int GetValueLength() => GetValues()!.Count;

    /// A key that comes twice keeps its first place and gets its last value.
    public override void AfterFieldsLoaded()
    {
        // Leaves before the Clear below, so missing lists or lists of unequal length keep the
        // dictionary's present content.
        if (GetKeys() is not { } keys || GetValues() is not { } values || keys.Count != values.Count) return;
        dictionary.Clear();
        // The indexer accepts a repeated key where Add would throw: keys 1, 2, 1 with values 10,
        // 20, 30 give 1 = 30 and 2 = 20.
        for (var i = 0; i < keys.Count; i++) dictionary[keys[i]] = values[i];
    }

    /// <summary>
    /// Nothing is copied here, so lists of unequal length are also saved as they stand.
    /// </summary>
    public override void BeforeFieldsSaved() { }

    public int Count => dictionary.Count;
    public bool IsReadOnly => false;
    public ICollection<TKey> Keys => dictionary.Keys;
    public ICollection<TValue> Values => dictionary.Values;
    IEnumerable<TKey> IReadOnlyDictionary<TKey, TValue>.Keys => dictionary.Keys;
    IEnumerable<TValue> IReadOnlyDictionary<TKey, TValue>.Values => dictionary.Values;
    /// <summary>
    /// Reading a missing key throws KeyNotFoundException. Writing adds or overwrites, whereas Add
    /// throws for a key that is already there.
    /// </summary>
    public TValue this[TKey key] { get => dictionary[key]; set => dictionary[key] = value; }

    public void Add(TKey key, TValue value) => dictionary.Add(key, value);
    public void Add(KeyValuePair<TKey, TValue> item) => dictionary.Add(item.Key, item.Value);
    public bool Remove(TKey key) => dictionary.Remove(key);
    /// <summary>
    /// Removes only when key and value both match: if 1 = 10 is held, removing the pair 1 = 20
    /// returns false and changes nothing.
    /// </summary>
    public bool Remove(KeyValuePair<TKey, TValue> item) => Pairs.Remove(item);
    public bool Contains(KeyValuePair<TKey, TValue> item) => Pairs.Contains(item);
    public bool ContainsKey(TKey key) => dictionary.ContainsKey(key);
    public bool ContainsValue(TValue value) => dictionary.ContainsValue(value);
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) =>
        dictionary.TryGetValue(key, out value);
    public void Clear() => dictionary.Clear();
    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => dictionary.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Dictionary implements the pair versions of Remove, Contains and CopyTo explicitly, so they
    /// can be reached only through this interface.
    /// </summary>
    ICollection<KeyValuePair<TKey, TValue>> Pairs => dictionary;
}
