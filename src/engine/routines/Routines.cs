using System.Collections;

namespace Lavafall.Engine;

/// Resumable routines. One belongs to the object on which it was started and ends, silently, when that object
/// is deactivated or destroyed. Its first step runs inside the start call.
public sealed class Routines
{
    readonly List<RoutineHandle> running = [];
    readonly Clock clock;

    internal Routines(Clock clock) => this.clock = clock;

    internal int Count => running.Count;

    internal RoutineHandle Start(Component owner, IEnumerator steps)
    {
        var routine = new RoutineHandle(owner, steps);
        if (!owner.SceneObject.ActiveInHierarchy || (owner.State & ComponentState.Ending) != 0)
        {
            Log.Error($"A routine can't be started on {owner}: its object is not active, or it is being destroyed.", owner);
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        routine.Begin(clock);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner, owner)) running[i].Stop();
    }

    internal void StopAll(SceneObject owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner.SceneObject, owner)) running[i].Stop();
    }

    /// Goes on with every routine whose wait is over at this moment of the frame.
    internal void Run(FrameMoment moment)
    {
        var count = running.Count;                    // one that starts now has already taken its first step
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (!routine.IsDone) routine.Resume(clock, moment);
            if (!routine.IsDone) running[kept++] = routine;
        }
        running.RemoveRange(kept, count - kept);
    }
}

/// When in a frame a routine goes on.
enum FrameMoment { AfterFixedStep, Frame, EndOfFrame }
