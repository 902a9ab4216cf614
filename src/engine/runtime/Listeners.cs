namespace Lavafall.Engine;

/// Calls everybody who listens to an event, in the order in which they came. One that fails is logged and stops no
/// other: the save store hears of the end of the game whatever happens to those before it.
/// The log names the shared asset that was raised, if there is one.
public static class Listeners
{
    public static void Call(Action? listeners, DataAsset? raised = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception failure) { Tell(failure, listener, raised); }
    }

    public static void Call<T>(Action<T>? listeners, T value, DataAsset? raised = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(value); }
            catch (Exception failure) { Tell(failure, listener, raised); }
    }

    public static void Call<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second, DataAsset? raised = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(first, second); }
            catch (Exception failure) { Tell(failure, listener, raised); }
    }

    static void Tell(Exception failure, Delegate listener, DataAsset? raised) =>
        Log.Failure(failure, listener.Target as EngineObject ?? raised,
            raised is null ? listener.Method.Name : $"{raised.Name} -> {listener.Method.Name}");
}
