using Lavafall.Engine;

namespace Orvane;

/// A channel that only says that something happened: the level was won, a pin was pulled.
public class ScriptableEventNoParam : ListenedChannel<NoValue>, IListenable<Action>
{
    /// Called in the order of subscribing, after the listener components.
    public event Action? OnRaised;

    public void Raise()
    {
        CallListening(default);
        Listeners.Call(OnRaised, this);
    }

    void IListenable<Action>.Add(Action listener) => OnRaised += listener;
    void IListenable<Action>.Remove(Action listener) => OnRaised -= listener;

    protected override Delegate? Subscribers => OnRaised;
}
