namespace Orvane.Component;

/// Calls operations of a template when coins begin to fly. Only the first response to a channel counts.
public class EventListenerVfxMagnet : EventListenerBase, IChannelListener<NoValue>
{
    [Designer] readonly EventResponse[] eventResponses = [];

    void IChannelListener<NoValue>.OnEventRaised(ScriptableEventBase channel, NoValue value) =>
        Array.Find(eventResponses, answer => ReferenceEquals(answer.vfxMagnetEvent, channel))?.response.Invoke();

    protected override void ToggleRegistration(bool toggle)
    {
        foreach (var answer in eventResponses)
            if (toggle) answer.vfxMagnetEvent.RegisterListener(this);
            else answer.vfxMagnetEvent.UnregisterListener(this);
    }

    /// For developers: writes into the log which channels call an operation.
    public virtual bool ContainsCallToMethod(string methodName)
    {
        var found = false;
        foreach (var answer in eventResponses)
        {
            if (!answer.response.Calls(methodName)) continue;
            found = true;
            Log.Info($"<color=#f75369>{methodName}()</color> is called by the event: "
                     + $"<color=#f75369>{answer.vfxMagnetEvent.Name}</color>", SceneObject);
        }
        return found;
    }

    sealed class EventResponse
    {
        [Designer] internal readonly ScriptableEventVfxMagnet vfxMagnetEvent;
        [Designer] internal readonly BoundCalls response = new();
    }
}
