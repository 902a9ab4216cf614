/*
 * Hands a raised value to two sets of listeners: the components kept by ListenedChannel, then the
 * delegates in OnRaised. Code joins the second set through the event or through IListenable, and
 * both ways change the same delegate.
 */
namespace Orvane;

/// A channel that carries one value to everybody who listens.
public abstract class ScriptableEvent<T> : ListenedChannel<T>, IListenable<Action<T>>
{
    /// Called in the order of subscribing, after the listener components.
    public event Action<T>? OnRaised;

    public void Raise(T value)
    {
        // Nothing is caught here: an exception from a component leaves Raise before OnRaised is
        // reached.
        CallListening(value);
        Listeners.Call(OnRaised, value, this);
    }

    void IListenable<Action<T>>.Add(Action<T> listener) => OnRaised += listener;
    void IListenable<Action<T>>.Remove(Action<T> listener) => OnRaised -= listener;

    protected override Delegate? Subscribers => OnRaised;
}

/// <summary>
/// An EventListener&lt;int&gt; can only name a ListenedChannel&lt;int&gt;, so T must match on both
/// sides.
/// </summary>
public class ScriptableEventInt : ScriptableEvent<int>;
public class ScriptableEventFloat : ScriptableEvent<float>;
public class ScriptableEventString : ScriptableEvent<string>;
public class ScriptableEventBool : ScriptableEvent<bool>;
public class ScriptableEventObject : ScriptableEvent<object?>;
public class ScriptableEventVector2 : ScriptableEvent<Vector2>;
public class ScriptableEventVector3 : ScriptableEvent<Vector3>;
public class ScriptableEventSceneObject : ScriptableEvent<SceneObject>;
