namespace Orvane;

// Work that other threads hand over to the main thread. It runs at the end of the hub's next frame step.
public sealed partial class GlobalComponent
{
    /// Also the lock that guards it. No action runs while the lock is held.
    readonly List<Action> _toMainThreads = [];
    readonly List<Action> _localToMainThreads = [];

    /// Spares the frames with nothing to do the lock.
    volatile bool _isToMainThreadQueueEmpty = true;

    public void RunOnMainThreadImpl(Action action)
    {
        ArgumentNullException.ThrowIfNull(action);
        lock (_toMainThreads)
        {
            _toMainThreads.Add(action);
            _isToMainThreadQueueEmpty = false;
        }
    }

    void RunMainThreadQueue()
    {
        if (_isToMainThreadQueueEmpty) return;
        _localToMainThreads.Clear();
        lock (_toMainThreads)
        {
            _localToMainThreads.AddRange(_toMainThreads);
            _toMainThreads.Clear();
            _isToMainThreadQueueEmpty = true;
        }
        foreach (var action in _localToMainThreads) Listeners.Call(action);
    }

    // A wrapper can be called from any thread; it hands over the values that it is called with.

    public Action ToMainThreadImpl(Action? action) =>
        action == null ? Nothing.Call : () => RunOnMainThreadImpl(action);

    public Action<T> ToMainThreadImpl<T>(Action<T>? action) =>
        action == null ? Nothing<T>.Call : value => RunOnMainThreadImpl(() => action(value));

    public Action<T1, T2> ToMainThreadImpl<T1, T2>(Action<T1, T2>? action) =>
        action == null ? Nothing<T1, T2>.Call : (a, b) => RunOnMainThreadImpl(() => action(a, b));

    public Action<T1, T2, T3> ToMainThreadImpl<T1, T2, T3>(Action<T1, T2, T3>? action) =>
        action == null ? Nothing<T1, T2, T3>.Call : (a, b, c) => RunOnMainThreadImpl(() => action(a, b, c));

    static class Nothing { internal static readonly Action Call = () => { }; }
    static class Nothing<T> { internal static readonly Action<T> Call = _ => { }; }
    static class Nothing<T1, T2> { internal static readonly Action<T1, T2> Call = (_, _) => { }; }
    static class Nothing<T1, T2, T3> { internal static readonly Action<T1, T2, T3> Call = (_, _, _) => { }; }
}
