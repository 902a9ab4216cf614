namespace Orvane;

/// A routine that runs on the loop hub. Yield it in another routine, await its task, or listen for its end.
/// A routine that is stopped never ends in this sense.
public sealed class AsyncProcessHandle(int id) : CustomWait, IAsyncProcessHandleSetter
{
    readonly TaskCompletionSource<object?> _tcs = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// Raised once, when the routine has completed or failed.
    public event Action? OnTerminate;

    public int Id { get; } = id;

    /// The last value that the routine yielded.
    public object? Result { get; private set; }
    public bool IsTerminated { get; private set; }
    public Exception? Exception { get; private set; }
    public bool HasError => Exception != null;
    public Task<object?> Task => _tcs.Task;
    public override bool KeepWaiting => !IsTerminated;

    void IAsyncProcessHandleSetter.Complete(object? result)
    {
        Result = result;
        IsTerminated = true;
        Listeners.Call(OnTerminate);
        _tcs.SetResult(result);
    }

    void IAsyncProcessHandleSetter.Error(Exception exception)
    {
        Exception = exception;
        IsTerminated = true;
        Listeners.Call(OnTerminate);
        _tcs.SetException(exception);
        _ = _tcs.Task.Exception;      // the hub has reported it, also when nobody awaits the task
    }
}

/// For whoever runs the routine.
public interface IAsyncProcessHandleSetter
{
    void Complete(object? result);
    void Error(Exception exception);
}
