/*
 * Hands a raised value first to the registered listener components, then to the subscribers of
 * OnRaised, all within the call to Raise. The closed types below fix the value type and add
 * nothing else.
 */
using Lavafall.Engine;

namespace Orvane;

/// A channel that carries one value to everybody who listens.
public abstract class ScriptableEvent<T> : ScriptableEventBase, IChannel<T>
{
    readonly ListenerSet<T> listeners = new();

    /// Called in the order of subscribing, after the listener components.
    public event Action<T>? OnRaised;

    public void Raise(T value)
    {
        listeners.Call(this, value);
        // Accepts null, so a channel without subscribers needs no check. Delegates are immutable:
        // whoever subscribes during the call is first reached by the next Raise.
        foreach (var call in Delegate.EnumerateInvocationList(OnRaised))
            try { call(value); }
            catch (Exception failure) { Guard(failure, call); }
    }

    public void RegisterListener(EventListener<T> listener) => listeners.Add(listener);
    public void UnregisterListener(EventListener<T> listener) => listeners.Remove(listener);

    protected override void AddStaleSubscribers(List<string> stale)
    {
        // Both kinds of listener are kept apart, so stale ones are gathered from each.
        StaticState.Collect(OnRaised, Name, stale);
        listeners.AddStale(Name, stale);
    }
}

public class ScriptableEventInt : ScriptableEvent<int>;
public class ScriptableEventFloat : ScriptableEvent<float>;
public class ScriptableEventString : ScriptableEvent<string>;
public class ScriptableEventBool : ScriptableEvent<bool>;
public class ScriptableEventObject : ScriptableEvent<object?>;
public class ScriptableEventVector2 : ScriptableEvent<Vector2>;
public class ScriptableEventVector3 : ScriptableEvent<Vector3>;
public class ScriptableEventSceneObject : ScriptableEvent<SceneObject>;
