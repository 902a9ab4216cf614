namespace Orvane.Query;

/// The elements that an operator walks: those of an array or a span, or those of a list. The rules of the operators
/// are its methods, each written once, below the overloads of L that use it.
readonly ref partial struct Elements<T>
{
    readonly ReadOnlySpan<T> span;
    readonly List<T>? list;

    public Elements(ReadOnlySpan<T> span) => this.span = span;
    public Elements(List<T> list) => this.list = list;

    /// A callback may add to the list or remove from it during the walk, so its length is read anew each time.
    public int Length => list == null ? span.Length : list.Count;

    public T this[int position] => list == null ? span[position] : list[position];

    public Elements<T> NotEmpty() => Length > 0 ? this : throw Errors.NoElements();
}
