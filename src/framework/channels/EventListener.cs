namespace Orvane;

/// Calls operations of a template when a channel with this kind of value is raised:
/// "EventListenerNoParam": { "eventResponses": [{ "scriptableEvent": "@win_level", "response": "door:Gate.Open" }] }
public abstract class EventListener<T> : EventListenerBase, IChannelListener<T>
{
    [Designer] readonly EventResponse[] eventResponses = [];

    /// The operations get the value, unless the template gives them another one.
    void IChannelListener<T>.OnEventRaised(ScriptableEventBase channel, T value)
    {
        foreach (var answer in eventResponses)
            if (ReferenceEquals(answer.scriptableEvent, channel)) answer.response.Invoke(value);
    }

    protected override void ToggleRegistration(bool toggle)
    {
        foreach (var answer in eventResponses)
            if (toggle) answer.scriptableEvent.RegisterListener(this);
            else answer.scriptableEvent.UnregisterListener(this);
    }

    sealed class EventResponse
    {
        [Designer] internal readonly ListenedChannel<T> scriptableEvent;
        [Designer] internal readonly BoundCalls<T> response = new();
    }
}

public class EventListenerNoParam : EventListener<NoValue>;
public class EventListenerInt : EventListener<int>;
public class EventListenerFloat : EventListener<float>;
public class EventListenerString : EventListener<string>;
public class EventListenerBool : EventListener<bool>;
public class EventListenerObject : EventListener<object?>;
public class EventListenerVector2 : EventListener<Vector2>;
public class EventListenerVector3 : EventListener<Vector3>;
public class EventListenerSceneObject : EventListener<SceneObject>;
public class EventListenerAudio : EventListener<Audio>;
public class EventListenerAudioHandle : EventListener<AudioHandle>;
