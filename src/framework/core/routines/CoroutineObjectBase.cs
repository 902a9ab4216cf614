using System.Collections;

namespace Orvane.ExLib.Coroutines;

public interface ICoroutineObjectBase
{
    bool IsProcessing();
}

/// One routine of a component that can be started again and again, but runs only once at a time.
/// When the engine ends it, because the component's object is switched off, it still counts as running
/// until it is stopped or a new start is forced.
public abstract class CoroutineObjectBase(EngineComponent owner) : ICoroutineObjectBase
{
    EngineComponent owner = owner;
    RoutineHandle? routineHandle;

    public bool IsProcessing() => routineHandle != null;
    public EngineComponent GetOwner() => owner;
    protected void SetOwner(EngineComponent value) => owner = value;
    public RoutineHandle? GetCoroutine() => routineHandle;
    protected void SetCoroutine(RoutineHandle? value) => routineHandle = value;

    /// False when nothing was running.
    public bool Stop()
    {
        if (routineHandle == null) return false;
        routineHandle.Stop();
        routineHandle = null;
        return true;
    }

    /// Stops what runs and starts a new routine; false when there must not be one now.
    private protected bool TryRun(Func<IEnumerator> routine, bool force)
    {
        if (IsProcessing() && !force || !owner.SceneObject.ActiveInHierarchy) return false;
        Stop();
        var running = owner.StartRoutine(Process(routine));
        routineHandle = running.IsDone ? null : running;          // it may have ended in its first step
        return true;
    }

    IEnumerator Process(Func<IEnumerator> routine)
    {
        yield return routine();
        routineHandle = null;
    }
}
