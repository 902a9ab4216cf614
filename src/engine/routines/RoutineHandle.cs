using System.Collections;

namespace Lavafall.Engine;

/// A running routine. Stopping it is harmless at any time.
/// It may yield: nothing (the next frame), a `Wait` object, another routine, or steps of its own to run to their end.
public sealed class RoutineHandle
{
    readonly Stack<IEnumerator> steps = new();
    object? wait;
    double due;
    int askedAt;
    bool isRunning;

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
        if (!isRunning) CleanUp();
    }

    /// The first step.
    internal void Begin(Clock clock) => Run(clock, null);

    /// The next step, if its time has come at this moment of the frame.
    internal void Resume(Clock clock, FrameMoment moment) => Run(clock, moment);

    void Run(Clock clock, FrameMoment? moment)
    {
        isRunning = true;
        try
        {
            if (moment is not { } now || IsDue(now, clock)) GoOn(clock);
        }
        catch (Exception failure)
        {
            IsDone = true;
            Log.Failure(failure, Owner, "a routine");
        }
        isRunning = false;
        if (IsDone) CleanUp();
    }

    /// Its `finally` parts run, but never while a step is still under way: that may stop its own routine.
    void CleanUp()
    {
        while (steps.TryPop(out var step))
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception failure) { Log.Failure(failure, Owner, "the end of a routine"); }
    }

    bool IsDue(FrameMoment moment, Clock clock) => wait switch
    {
        WaitForMoment asked => moment == asked.Moment,
        _ when moment != FrameMoment.Frame => false,
        RoutineHandle or CustomWait => IsOver(wait),
        _ when clock.FrameCount == askedAt => false,
        WaitForSeconds => clock.Now + Clock.Tolerance >= due,
        WaitForUnscaledSeconds => clock.UnscaledNow + Clock.Tolerance >= due,
        _ => true,
    };

    void GoOn(Clock clock)
    {
        while (!IsDone && steps.TryPeek(out var step))
            if (!step.MoveNext())
            {
                steps.Pop();
                (step as IDisposable)?.Dispose();
            }
            else if (IsDone || !GoesOnAtOnce(step.Current, clock)) return;
        IsDone = true;
    }

    /// Takes note of what the routine waits for. Nested steps and waits that are over cost no frame.
    bool GoesOnAtOnce(object? asked, Clock clock)
    {
        wait = asked;
        askedAt = clock.FrameCount;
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
