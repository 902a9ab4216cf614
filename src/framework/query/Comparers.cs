using System.Runtime.ExceptionServices;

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

/// Keeps the error of a comparison: the library's sort raises one of its own in its place.
sealed class ErrorKeeper<T>(IComparer<T> comparer) : IComparer<T>
{
    public ExceptionDispatchInfo? Error { get; private set; }

    public int Compare(T? x, T? y)
    {
        try
        {
            return comparer.Compare(x, y);
        }
        catch (Exception error)
        {
            Error = ExceptionDispatchInfo.Capture(error);
            throw;
        }
    }
}
