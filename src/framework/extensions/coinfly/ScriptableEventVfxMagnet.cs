using Lavafall.Engine;

namespace Orvane.Component;

/// Asks for coins that fly from a place on the screen to the counter. Raise it after the coins have been granted.
public class ScriptableEventVfxMagnet : ScriptableEventBase, IChannel<NoValue>
{
    readonly ListenerSet<NoValue> listeners = new();

    /// Called in the order of subscribing, after the listener components, with the place and the amount.
    public event Action<Vector2, int>? OnRaised;

    public void Raise(Vector2 position, int value)
    {
        listeners.Call(this, default);
        foreach (var call in Delegate.EnumerateInvocationList(OnRaised))
            try { call(position, value); }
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

/// Calls operations of a template when coins begin to fly.
public class EventListenerVfxMagnet : EventListener<NoValue>
{
    private protected override bool AnswersOnce => true;
}
