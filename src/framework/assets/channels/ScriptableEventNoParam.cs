using Lavafall.Engine;

namespace Orvane;

/// A channel that only says that something happened: the level was won, a pin was pulled.
public class ScriptableEventNoParam : ScriptableEventBase, IChannel<NoValue>
{
    readonly ListenerSet<NoValue> listeners = new();

    /// Called in the order of subscribing, after the listener components.
    public event Action? OnRaised;

    public void Raise()
    {
        listeners.Call(this, default);
        foreach (var call in Delegate.EnumerateInvocationList(OnRaised))
            try { call(); }
            catch (Exception failure) { Guard(failure, call); }
    }

    public void RegisterListener(EventListener<NoValue> listener) => listeners.Add(listener);
    public void UnregisterListener(EventListener<NoValue> listener) => listeners.Remove(listener);

    protected override void AddStaleSubscribers(List<string> stale)
    {
        StaticState.Collect(OnRaised, Name, stale);
        listeners.AddStale(Name, stale);
    }
}
