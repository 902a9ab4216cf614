using System.Collections.Concurrent;

namespace Lavafall.Engine;

/// Where awaited work goes on: on the main thread, once a frame, after the frame steps.
sealed class MainThreadTasks(Clock clock) : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();
    readonly List<Pending> pending = [];

    public override void Post(SendOrPostCallback call, object? state) => posted.Enqueue((call, state));
    public override void Send(SendOrPostCallback call, object? state) =>
        throw new NotSupportedException("The main thread can't be waited for; post to it instead.");
    public override SynchronizationContext CreateCopy() => this;

    /// Whoever awaits something from outside the game would go on beside it, on any thread, and only now and then fail.
    internal void Demand()
    {
        if (Current != this)
            throw new InvalidOperationException(
                "Only the game's own code can await what the game does; start it in a frame, or with Runtime.AsGame.");
    }

    internal Task Until(Func<bool> condition, CancellationToken cancel)
    {
        Demand();
        var wait = new Pending(condition, cancel, clock.FrameCount);
        pending.Add(wait);
        return wait.Source.Task;
    }

    internal Task Seconds(float seconds, bool unscaled, CancellationToken cancel)
    {
        var due = (unscaled ? clock.UnscaledNow : clock.Now) + seconds - Clock.Tolerance;
        return Until(() => (unscaled ? clock.UnscaledNow : clock.Now) >= due, cancel);
    }

    internal void Run()
    {
        var count = pending.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
            if (!pending[i].IsOver(clock.FrameCount)) pending[kept++] = pending[i];
        pending.RemoveRange(kept, count - kept);

        // What is posted from now on waits for the next frame: work that yields again and again must not hold this one.
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            try { next.Call(next.State); }
            catch (Exception failure) { Log.Failure(failure, null, "awaited work"); }
    }

    sealed class Pending(Func<bool> condition, CancellationToken cancel, int startedAt)
    {
        internal readonly TaskCompletionSource Source = new();

        internal bool IsOver(int frame)
        {
            if (frame == startedAt) return false;
            if (cancel.IsCancellationRequested) return Source.TrySetCanceled(cancel);
            try { return condition() && Source.TrySetResult(); }
            catch (Exception failure) { return Source.TrySetException(failure); }
        }
    }
}

/// Waits for code that uses await. They are tested once a frame, first at the next frame.
public static class Frames
{
    static MainThreadTasks Tasks => Runtime.Current.Tasks;

    public static Task Next(CancellationToken cancel = default) => Tasks.Until(static () => true, cancel);
    public static Task Until(Func<bool> condition, CancellationToken cancel = default) => Tasks.Until(condition, cancel);
    public static Task Seconds(float seconds, CancellationToken cancel = default) => Tasks.Seconds(seconds, false, cancel);
    public static Task UnscaledSeconds(float seconds, CancellationToken cancel = default) =>
        Tasks.Seconds(seconds, true, cancel);

    /// For work that nobody waits for: its failure is logged, a cancelled one is silent.
    public static void Forget(this Task task)
    {
        _ = Watch();

        async Task Watch()
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception failure) { Log.Failure(failure, null, "work in the background"); }
        }
    }
}
