namespace Orvane.Query;

/// A caller's function of an element, with or without its position: one rule serves both kinds, and the
/// compiler still makes a loop of its own for each.
interface ICallback<T, TResult>
{
    TResult Invoke(T element, int position);
}

readonly struct Plain<T, TResult>(Func<T, TResult> callback) : ICallback<T, TResult>
{
    public TResult Invoke(T element, int position) => callback(element);
}

readonly struct Indexed<T, TResult>(Func<T, int, TResult> callback) : ICallback<T, TResult>
{
    public TResult Invoke(T element, int position) => callback(element, position);
}
