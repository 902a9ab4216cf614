using System.Collections;

namespace Lavafall.Engine;

/// A running routine. Stopping it is harmless at any time.
/// It may yield: nothing (the next frame), a `Wait` object, another routine, or steps of its own to run to their end.
public sealed class RoutineHandle
{
    readonly Stack<IEnumerator> steps = new();
    object? wait;
    double due;
    int startedAt;

    internal RoutineHandle(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component Owner { get; }
    public bool IsDone { get; private set; }

    public void Stop()
    {
        IsDone = true;
        while (steps.TryPop(out var step)) (step as IDisposable)?.Dispose();
    }

    internal bool IsDue(FrameMoment moment, Clock clock)
    {
        var asked = wait is WaitForMoment at ? at.Moment : FrameMoment.Frame;
        if (moment != asked) return false;
        return wait switch
        {
            WaitForSeconds => clock.Now + Clock.Tolerance >= due,
            WaitForUnscaledSeconds => clock.UnscaledNow + Clock.Tolerance >= due,
            WaitForMoment or null => moment != FrameMoment.Frame || clock.FrameCount > startedAt,
            _ => IsOver(wait),
        };
    }

    internal void Resume(Clock clock)
    {
        try
        {
            while (!IsDone)
            {
                if (!steps.TryPeek(out var step))
                {
                    IsDone = true;
                    return;
                }
                if (!step.MoveNext())
                {
                    if (IsDone) return;
                    steps.Pop();
                    (step as IDisposable)?.Dispose();
                    continue;
                }
                if (IsDone || !GoesOnAtOnce(step.Current, clock)) return;
            }
        }
        catch (Exception failure)
        {
            Stop();
            Log.Failure(failure, Owner, "a routine");
        }
    }

    /// Takes note of what the routine waits for. Nested steps and waits that are over cost no frame.
    bool GoesOnAtOnce(object? asked, Clock clock)
    {
        wait = asked;
        startedAt = clock.FrameCount;
        switch (asked)
        {
            case WaitForSeconds seconds:
                due = clock.Now + seconds.Seconds;
                return false;
            case WaitForUnscaledSeconds seconds:
                due = clock.UnscaledNow + seconds.Seconds;
                return false;
            case IEnumerator nested:
                wait = null;
                steps.Push(nested);
                return true;
            case RoutineHandle or CustomWait:
                return IsOver(asked);
            default:
                if (asked is not WaitForMoment) wait = null;
                return false;
        }
    }

    static bool IsOver(object wait) => wait switch
    {
        RoutineHandle other => other.IsDone,
        CustomWait custom => !custom.KeepWaiting,
        _ => true,
    };
}
