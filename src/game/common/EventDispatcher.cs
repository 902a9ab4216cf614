/// Tells of moments of a level to whoever wants to know, across scenes and without references.
/// A component listens in one line: Listen(EventDispatcher.Of(EventDispatcherName.OnHidePinMap), Hide).
public static class EventDispatcher
{
    [PerGame] static readonly Dictionary<EventDispatcherName, List<Action>> callbackDict = [];

    public static List<Action> GetCallbacksList(EventDispatcherName EventName)
    {
        if (!callbackDict.TryGetValue(EventName, out var callbacks)) callbackDict[EventName] = callbacks = [];
        return callbacks;
    }

    /// The moment as something that components listen to.
    public static IListenable<Action> Of(EventDispatcherName EventName) => new Moment(EventName);

    /// One that is added twice is called twice.
    public static void AddListener(EventDispatcherName EventName, Action callback) =>
        GetCallbacksList(EventName).Add(callback);

    public static void RemoveListener(EventDispatcherName EventName, Action callback)
    {
        if (callbackDict.TryGetValue(EventName, out var callbacks)) callbacks.Remove(callback);
    }

    public static void RemoveAllListeners() => callbackDict.Clear();

    /// Who comes or goes during the call changes only the next one. A failure ends the call and reaches the caller.
    public static void Dispatch(EventDispatcherName EventName, object? data = null)
    {
        foreach (var callback in GetCallbacksList(EventName).ToArray()) callback();
    }

    sealed record Moment(EventDispatcherName Name) : IListenable<Action>
    {
        public void Add(Action listener) => AddListener(Name, listener);
        public void Remove(Action listener) => RemoveListener(Name, listener);
    }
}
