using Lavafall.Engine;

namespace Orvane;

/// A channel that is answered: by the one who subscribed last. A failure reaches the one who asks.
public abstract class ScriptableEventFunc<TResult> : ScriptableEventBase
{
    public event Func<TResult>? OnRaised;

    /// What is returned when nobody answers. A channel whose answer is awaited gives a finished task here.
    protected virtual TResult? NoAnswer => default;

    public TResult? Raise() => OnRaised == null ? NoAnswer : OnRaised();

    protected override Delegate? Subscribers => OnRaised;
}

/// An answered channel that carries a value: play this sound, load that level.
public abstract class ScriptableEventFunc<T, TResult> : ListenedChannel<T>
{
    public event Func<T, TResult>? OnRaised;

    protected virtual TResult? NoAnswer => default;

    public TResult? Raise(T value)
    {
        CallListening(value);
        return OnRaised == null ? NoAnswer : OnRaised(value);
    }

    protected override Delegate? Subscribers => OnRaised;
}

/// Asks for an object in the scene: the canvas above all others, for example.
public class ScriptableEventGetSceneObject : ScriptableEventFunc<SceneObject?>;
