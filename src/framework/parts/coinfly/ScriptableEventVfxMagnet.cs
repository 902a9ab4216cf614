namespace Orvane.Component;

/// Asks for coins that fly from a place on the screen to the counter. Raise it after the coins have been granted.
/// Listener components are only told that it happened.
public class ScriptableEventVfxMagnet : ListenedChannel<NoValue>
{
    /// Called in the order of subscribing, after the listener components, with the place and the amount.
    public event Action<Vector2, int>? OnRaised;

    public void Raise(Vector2 position, int value)
    {
        CallListening(default);
        Listeners.Call(OnRaised, position, value, this);
    }

    /// Everybody who hears this channel: the listener components, then the owners of callbacks.
    public virtual List<EngineObject> GetAllObjects()
    {
        var all = new List<EngineObject>();
        foreach (var listener in Listening) all.Add((EngineObject)listener);
        foreach (var call in Delegate.EnumerateInvocationList(OnRaised))
            if (call.Target is EngineObject owner && !all.Contains(owner)) all.Add(owner);
        return all;
    }

    protected override Delegate? Subscribers => OnRaised;
}
