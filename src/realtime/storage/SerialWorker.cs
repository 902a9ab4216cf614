namespace Quenbys.Analytics;

/// The client's one background thread: everything that touches the disk runs here, one after the other, in the order in
/// which it was posted. Nobody waits for it; when too much is waiting, more is refused.
sealed class SerialWorker
{
    /// To wake the thread takes longer than all else that a caller does here. So it looks by itself, and is only woken
    /// for what somebody waits for, or when much has gathered.
    static readonly TimeSpan Nap = TimeSpan.FromMilliseconds(50);

    readonly record struct Work(Action Action, int Bytes, TaskCompletionSource? Done);

    readonly object gate = new();
    readonly Queue<Work> queue = [];
    readonly TaskCompletionSource completion = NewCompletion();
    readonly int maxOperations, maxBytes;
    int operations, bytes;                                // posted and not yet finished
    Action? finish;
    bool closing;

    internal SerialWorker(int maxOperations, int maxBytes)
    {
        (this.maxOperations, this.maxBytes) = (maxOperations, maxBytes);
        new Thread(Run) { IsBackground = true, Name = "Realtime Events storage" }.Start();
    }

    /// Ends when the last action, given to Close, has run.
    internal Task Completion => completion.Task;

    /// The task ends with the action. The cost is the size of the data that the action holds in memory.
    internal Task Post(Action action, int cost, bool isUrgent = true)
    {
        var done = NewCompletion();
        lock (gate)
        {
            ObjectDisposedException.ThrowIf(closing, this);
            if (!HasRoom(cost)) throw new IOException("Pending event work is full. Retry after storage catches up.");
            Enqueue(new(action, cost, done), isUrgent);
        }
        return done.Task;
    }

    /// For work of each frame, of which nobody awaits the end. False when it was refused.
    internal bool TryPost(Action action)
    {
        lock (gate)
        {
            if (closing || !HasRoom(0)) return false;
            Enqueue(new(action, 0, null), isUrgent: false);
            return true;
        }
    }

    /// Refuses more work, and runs a last action after what is waiting. Only the first call counts.
    internal void Close(Action last)
    {
        lock (gate)
        {
            if (closing) return;
            finish = last;
            closing = true;
            Monitor.Pulse(gate);
        }
    }

    bool HasRoom(int cost) => operations < maxOperations && maxBytes - bytes >= cost;

    void Enqueue(Work work, bool isUrgent)
    {
        queue.Enqueue(work);
        operations++;
        bytes += work.Bytes;
        if (isUrgent || operations >= maxOperations / 4 || bytes >= maxBytes / 4) Monitor.Pulse(gate);
    }

    void Run()
    {
        while (Take() is { } work)
        {
            var failure = Try(work.Action);
            lock (gate)
            {
                operations--;
                bytes -= work.Bytes;
            }
            if (work.Done != null) Complete(work.Done, failure);
        }
        Complete(completion, Try(finish!));
    }

    Work? Take()
    {
        lock (gate)
        {
            while (queue.Count == 0)
            {
                if (closing) return null;
                Monitor.Wait(gate, Nap);
            }
            return queue.Dequeue();
        }
    }

    static Exception? Try(Action action)
    {
        try
        {
            action();
            return null;
        }
        catch (Exception failure) { return failure; }
    }

    static void Complete(TaskCompletionSource source, Exception? failure)
    {
        if (failure == null) source.SetResult();
        else
        {
            source.SetException(failure);
            _ = source.Task.Exception;                    // seen: a caller may drop the task
        }
    }

    /// Who awaits the work never goes on in the worker's thread.
    static TaskCompletionSource NewCompletion() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
