namespace Orvane.Query;

/// Access by position to what an operator walks.
interface IReader<T>
{
    int Length { get; }
    T this[int position] { get; }
}

readonly ref struct SpanReader<T>(ReadOnlySpan<T> span) : IReader<T>
{
    readonly ReadOnlySpan<T> span = span;

    public int Length => span.Length;
    public T this[int position] => span[position];
}

/// A callback may add to the list or remove from it during the walk, so its length is read anew each time.
readonly struct ListReader<T>(List<T> list) : IReader<T>
{
    public int Length => list.Count;
    public T this[int position] => list[position];
}

readonly ref struct SelectedReader<TReader, TSelector, T, TValue>(TReader reader, TSelector selector) : IReader<TValue>
    where TReader : IReader<T>, allows ref struct
    where TSelector : ICallback<T, TValue>
{
    readonly TReader reader = reader;

    public int Length => reader.Length;
    public TValue this[int position] => selector.Invoke(reader[position], position);
}
