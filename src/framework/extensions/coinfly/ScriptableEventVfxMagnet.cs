using Lavafall.Engine;

namespace Orvane.Component;

/// Asks for coins that fly from a place on the screen to the counter. Raise it after the coins have been granted.
public class ScriptableEventVfxMagnet : ScriptableEventBase
{
    // A new list at each change: whoever comes or goes during a call changes only the next one.
    EventListenerVfxMagnet[] _eventListeners = [];

    /// Called in the order of subscribing, after the listener components, with the place and the amount.
    public event Action<Vector2, int>? OnRaised;

    public void Raise(Vector2 position, int value)
    {
        var listeners = _eventListeners;
        for (var i = listeners.Length - 1; i >= 0; i--)
            if (!listeners[i].IsDestroyed) listeners[i].OnEventRaised(this);
        foreach (var call in Delegate.EnumerateInvocationList(OnRaised))
            try { call(position, value); }
            catch (Exception failure) { Guard(failure, call); }
    }

    public void RegisterListener(EventListenerVfxMagnet listener)
    {
        if (Array.IndexOf(_eventListeners, listener) < 0) _eventListeners = [.. _eventListeners, listener];
    }

    public void UnregisterListener(EventListenerVfxMagnet listener) =>
        _eventListeners = Array.FindAll(_eventListeners, one => !ReferenceEquals(one, listener));

    /// Everybody who hears this channel: the listener components, then the owners of callbacks.
    public virtual List<EngineObject> GetAllObjects()
    {
        var all = new List<EngineObject>(_eventListeners);
        foreach (var call in Delegate.EnumerateInvocationList(OnRaised))
            if (call.Target is EngineObject owner && !all.Contains(owner)) all.Add(owner);
        return all;
    }

    protected override void AddStaleSubscribers(List<string> stale)
    {
        StaticState.Collect(OnRaised, Name, stale);
        foreach (var listener in _eventListeners)
            if (listener.IsDestroyed) stale.Add($"{Name} -> {listener}");
    }
}
