namespace Orvane;

/// Whoever disposes of a collection of things when it ends itself.
public interface IDisposableCollectionHolder
{
    ICollection<IDisposable> GetDisposableCollection();
}

public static class DisposableExtensions
{
    public static void AddTo(this IDisposable disposable, IDisposableCollectionHolder holder)
    {
        ArgumentNullException.ThrowIfNull(disposable);
        ArgumentNullException.ThrowIfNull(holder);
        holder.GetDisposableCollection().Add(disposable);
    }
}
