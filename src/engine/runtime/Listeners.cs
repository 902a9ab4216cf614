namespace Lavafall.Engine;

/// Calls everybody who listens to an event. One that fails stops no other: the save store hears of the end of the game
/// whatever happens to those before it.
static class Listeners
{
    internal static void Call(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception failure) { Tell(failure, listener); }
    }

    internal static void Call<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(value); }
            catch (Exception failure) { Tell(failure, listener); }
    }

    static void Tell(Exception failure, Delegate listener) =>
        Log.Failure(failure, listener.Target as EngineObject, listener.Method.Name);
}
