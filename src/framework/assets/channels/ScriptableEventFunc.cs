using Lavafall.Engine;

namespace Orvane;

/// A channel that is answered: by the one who subscribed last. A failure reaches the one who asks.
public abstract class ScriptableEventFunc<TResult> : ScriptableEventBase
{
    public event Func<TResult>? OnRaised;

    /// What is returned when nobody answers. A channel whose answer is awaited gives a finished task here.
    protected virtual TResult? NoAnswer => default;

    public TResult? Raise() => OnRaised == null ? NoAnswer : OnRaised();

    protected override void AddStaleSubscribers(List<string> stale) => StaticState.Collect(OnRaised, Name, stale);
}

/// An answered channel that carries a value: play this sound, load that level.
public abstract class ScriptableEventFunc<T, TResult> : ScriptableEventBase, IChannel<T>
{
    readonly ListenerSet<T> listeners = new();

    public event Func<T, TResult>? OnRaised;

    protected virtual TResult? NoAnswer => default;

    public TResult? Raise(T value)
    {
        listeners.Call(this, value);
        return OnRaised == null ? NoAnswer : OnRaised(value);
    }

    public void RegisterListener(EventListener<T> listener) => listeners.Add(listener);
    public void UnregisterListener(EventListener<T> listener) => listeners.Remove(listener);

    protected override void AddStaleSubscribers(List<string> stale)
    {
        StaticState.Collect(OnRaised, Name, stale);
        listeners.AddStale(Name, stale);
    }
}

/// Asks for an object in the scene: the canvas above all others, for example.
public class ScriptableEventGetSceneObject : ScriptableEventFunc<SceneObject?>;
