namespace Lavafall.Engine;

/// What happens when a widget is used: the operations that its template names, then the listeners in their order.
/// Listeners may come and go while it runs.
public sealed class UIEvent
{
    readonly Listeners<Action> listeners = new();

    public void Add(Action listener) => listeners.Add(listener, once: false);

    /// Listens to the next time only.
    public void AddOnce(Action listener) => listeners.Add(listener, once: true);
    public void Remove(Action listener) => listeners.Remove(listener);

    /// The operations of the template stay.
    public void RemoveAll() => listeners.Clear();

    public void Invoke()
    {
        foreach (var listener in listeners.Take())
            try { listener(); }
            catch (Exception failure) { Log.Failure(failure, listener.Target as EngineObject, "a widget's listener"); }
    }
}

/// The same with the widget's new value.
public sealed class UIEvent<T>
{
    readonly Listeners<Action<T>> listeners = new();

    public void Add(Action<T> listener) => listeners.Add(listener, once: false);
    public void Remove(Action<T> listener) => listeners.Remove(listener);
    public void RemoveAll() => listeners.Clear();

    public void Invoke(T value)
    {
        foreach (var listener in listeners.Take())
            try { listener(value); }
            catch (Exception failure) { Log.Failure(failure, listener.Target as EngineObject, "a widget's listener"); }
    }
}

sealed class Listeners<T> where T : Delegate
{
    T[] all = [];
    T[] onlyOnce = [];

    internal void Add(T listener, bool once)
    {
        all = [.. all, listener];
        if (once) onlyOnce = [.. onlyOnce, listener];
    }

    internal void Remove(T listener)
    {
        var last = Array.LastIndexOf(all, listener);
        if (last >= 0) all = [.. all[..last], .. all[(last + 1)..]];
        onlyOnce = Array.FindAll(onlyOnce, other => other != listener);
    }

    internal void Clear() => all = onlyOnce = [];

    /// Those to call now; a later change makes a new array.
    internal T[] Take()
    {
        var now = all;
        if (onlyOnce.Length == 0) return now;
        var gone = onlyOnce;
        foreach (var listener in gone) Remove(listener);
        return now;
    }
}
