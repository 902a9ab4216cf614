namespace Orvane;

/// A channel that is answered: by the one who subscribed last. A failure reaches the one who asks.
public abstract class ScriptableEventFunc<TResult> : ScriptableEventBase, IListenable<Func<TResult>>
{
    public event Func<TResult>? OnRaised;

    /// What is returned when nobody answers. A channel whose answer is awaited gives a finished task here.
    protected virtual TResult? NoAnswer => default;

    public TResult? Raise() => OnRaised == null ? NoAnswer : OnRaised();

    void IListenable<Func<TResult>>.Add(Func<TResult> listener) => OnRaised += listener;
    void IListenable<Func<TResult>>.Remove(Func<TResult> listener) => OnRaised -= listener;

    protected override Delegate? Subscribers => OnRaised;
}

/// An answered channel that carries a value: play this sound, load that level.
public abstract class ScriptableEventFunc<T, TResult> : ListenedChannel<T>, IListenable<Func<T, TResult>>
{
    public event Func<T, TResult>? OnRaised;

    protected virtual TResult? NoAnswer => default;

    public TResult? Raise(T value)
    {
        CallListening(value);
        return OnRaised == null ? NoAnswer : OnRaised(value);
    }

    void IListenable<Func<T, TResult>>.Add(Func<T, TResult> listener) => OnRaised += listener;
    void IListenable<Func<T, TResult>>.Remove(Func<T, TResult> listener) => OnRaised -= listener;

    protected override Delegate? Subscribers => OnRaised;
}

/// Asks for an object in the scene: the canvas above all others, for example.
public class ScriptableEventGetSceneObject : ScriptableEventFunc<SceneObject?>;
