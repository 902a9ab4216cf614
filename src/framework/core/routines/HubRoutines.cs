using System.Collections;
using System.Runtime.ExceptionServices;

namespace Orvane;

// Routines that run on the hub and so outlive every scene; their end is told to a handle.
public sealed partial class GlobalComponent
{
    readonly Dictionary<int, RoutineHandle> _runningCoroutines = [];
    int _currentRoutineId;

    /// Whether a routine's failure is raised again after its handle has been told. Then the engine logs it.
    public bool ThrowException { get; set; } = true;

    public AsyncProcessHandle StartCoroutineInternal(IEnumerator routine)
    {
        ArgumentNullException.ThrowIfNull(routine);
        var id = _currentRoutineId++;
        var handle = new AsyncProcessHandle(id);
        IAsyncProcessHandleSetter setter = handle;
        var running = StartCoroutineInDeep(routine, ThrowException, setter.Complete, setter.Error,
            () => _runningCoroutines.Remove(id));
        if (!running.IsDone) _runningCoroutines[id] = running;       // it may have ended in its first step
        return handle;
    }

    public void StopCoroutineInternal(AsyncProcessHandle handle)
    {
        if (_runningCoroutines.Remove(handle.Id, out var running)) running.Stop();
    }

    public RoutineHandle StartCoroutineInDeep(IEnumerator routine, bool throwException = true,
        Action<object?>? onComplete = null, Action<Exception>? onError = null, Action? onTerminate = null) =>
        StartRoutine(ProcessRoutine(routine, throwException, onComplete, onError, onTerminate));

    /// Steps the routine and the routines that it yields, so that a failure anywhere in them is told.
    static IEnumerator ProcessRoutine(IEnumerator routine, bool throwException, Action<object?>? onComplete,
        Action<Exception>? onError, Action? onTerminate)
    {
        object? current = null;
        var steps = new Stack<IEnumerator>([routine]);
        try
        {
            while (steps.TryPeek(out var step))
            {
                Exception? error = null;
                object? yielded = null;
                var goesOn = false;
                try
                {
                    goesOn = step.MoveNext();
                    if (goesOn) yielded = step.Current;
                }
                catch (Exception failure) { error = failure; }

                if (error != null)
                {
                    End(steps);                      // first: who hears of the failure may want to try again
                    onError?.Invoke(error);
                    onTerminate?.Invoke();
                    if (throwException) ExceptionDispatchInfo.Throw(error);
                    yield return error;
                    yield break;
                }
                if (!goesOn)
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    continue;
                }
                if (steps.Count == 1) current = yielded;
                if (yielded is IEnumerator nested) steps.Push(nested);
                else yield return yielded;
            }
            onComplete?.Invoke(current);
            onTerminate?.Invoke();
        }
        finally
        {
            End(steps);
        }
    }

    static void End(Stack<IEnumerator> steps)
    {
        while (steps.TryPop(out var step)) (step as IDisposable)?.Dispose();
    }
}
