namespace Orvane.Query;

/// The elements that an operator walks, whatever holds them. The rules of the operators are its methods, each
/// written once, below the overloads of L that use it.
readonly ref partial struct Elements<TReader, T>(TReader reader) where TReader : IReader<T>, allows ref struct
{
    readonly TReader reader = reader;

    public int Length => reader.Length;

    public T this[int position] => reader[position];

    public Elements<TReader, T> NotEmpty() => Length > 0 ? this : throw Errors.NoElements();

    /// What the selector makes of each element. Nothing is kept: every read calls it again.
    public Elements<SelectedReader<TReader, Plain<T, TValue>, T, TValue>, TValue> Select<TValue>(
        Plain<T, TValue> selector) => new(new(reader, selector));

    public Elements<SelectedReader<TReader, Indexed<T, TValue>, T, TValue>, TValue> Select<TValue>(
        Indexed<T, TValue> selector) => new(new(reader, selector));
}
