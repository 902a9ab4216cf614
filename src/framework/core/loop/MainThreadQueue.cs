namespace Orvane;

// Work that other threads hand over to the main thread. The engine runs it in its next frame, with all that was awaited.
public sealed partial class GlobalComponent
{
    public void RunOnMainThreadImpl(Action action)
    {
        ArgumentNullException.ThrowIfNull(action);
        Runtime.Current.RunOnMainThread(action);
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
