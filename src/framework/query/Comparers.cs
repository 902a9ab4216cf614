namespace Orvane.Query;

public static class ComparerExtensions
{
    /// The same order turned round.
    public static IComparer<T> Reverse<T>(this IComparer<T> comparer) => new ComparerReverser<T>(comparer);
}

/// Swaps the arguments: negating the answer would fail for the smallest integer.
sealed class ComparerReverser<T>(IComparer<T> wrappedComparer) : IComparer<T>
{
    public int Compare(T? x, T? y) => wrappedComparer.Compare(y, x);
}

/// Orders elements by a key, which is computed anew for every comparison.
sealed class LambdaComparer<T, TKey>(Func<T, TKey> selector, IComparer<TKey>? comparer) : IComparer<T>
{
    readonly IComparer<TKey> comparer = comparer ?? Comparer<TKey>.Default;

    public int Compare(T? x, T? y) => comparer.Compare(selector(x!), selector(y!));
}

sealed class ReverseLambdaComparer<T, TKey>(Func<T, TKey> selector, IComparer<TKey>? comparer) : IComparer<T>
{
    readonly IComparer<TKey> comparer = comparer ?? Comparer<TKey>.Default;

    public int Compare(T? x, T? y) => comparer.Compare(selector(y!), selector(x!));
}
