namespace Orvane;

/// A channel that only says that something happened: the level was won, a pin was pulled.
public class ScriptableEventNoParam : ListenedChannel<NoValue>, IListenable<Action>
{
    /// Called in the order of subscribing, after the listener components.
    public event Action? OnRaised;

    public virtual void Raise()
    {
        CallListening(default);
        Listeners.Call(OnRaised, this);
    }

    /// Tells only those on this object and below it, such as a board that was away when the others heard it.
    public void RaiseWithin(SceneObject place)
    {
        Action? there = null;
        foreach (var listener in Delegate.EnumerateInvocationList(OnRaised))
            if (listener.Target is EngineComponent one && IsWithin(one.Transform, place.Transform)) there += listener;
        Listeners.Call(there, this);

        static bool IsWithin(Transform? part, Transform place)
        {
            while (part != null && part != place) part = part.Parent;
            return part != null;
        }
    }

    void IListenable<Action>.Add(Action listener) => OnRaised += listener;
    void IListenable<Action>.Remove(Action listener) => OnRaised -= listener;

    protected override Delegate? Subscribers => OnRaised;
}
