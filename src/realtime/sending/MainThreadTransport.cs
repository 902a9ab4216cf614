namespace Quenbys.Analytics;

/// Stands between the worker's thread, which decides what to send, and the client's own, on which requests begin and
/// are looked at: one at a time, once per frame. Also knows whether anything may be sent at all.
sealed partial class MainThreadTransport(IEventTransport transport, int timeoutSeconds, Func<double> clock)
    : IEventTransport
{
    const double SecondsToAbort = 1;
    const string TimedOut = "Event request timed out.";

    readonly object gate = new();

    // Under the gate.
    Request? pending;                                     // the last that was handed over
    bool suspended;
    int version;                                          // counts the suspensions

    // On the client's thread.
    Request? active;
    IEventRequest? native;                                // what sends the active one
    double deadline;
    bool aborting;

    volatile bool disabled;
    volatile string? lastError;

    /// For good: the server has said that this client is no longer wanted.
    internal bool Disabled { get => disabled; set => disabled = value; }
    internal bool IsSending => native != null;
    internal string? LastError => lastError;

    /// Hands a batch over, on any thread. The next Pump sends it.
    public IEventRequest Send(string body)
    {
        lock (gate)
        {
            if (pending is { Disposed: false })
                throw new RequestNotStartedException(new InvalidOperationException("A request is already pending."));
            pending = new(body);
            if (suspended || Disabled) pending.Cancel();
            return pending;
        }
    }

    /// On the client's thread, once per frame.
    internal void Pump()
    {
        if (native == null || FinishNative()) StartPending();
    }

    /// False when the next request can't begin yet.
    bool FinishNative()
    {
        try
        {
            var status = native!.StatusCode;
            var early = status is 410 or 503 ? status : (long?)null;
            if (active!.Disposed || early != null || native.IsDone)
            {
                CompleteNative(early);
                return true;
            }
            if (clock() < deadline) return false;
            if (!aborting && native is IAbortableEventRequest abortable)
            {
                aborting = true;
                abortable.Abort();
                deadline = clock() + SecondsToAbort;
                if (!native.IsDone) return false;
                CompleteNative(null);
                return true;
            }
            active.Result = new(Done: true, Error: TimedOut);
        }
        catch (Exception failure) { active!.Result = new(Done: true, Error: failure.Message); }
        StopNative();
        return false;
    }

    void StartPending()
    {
        lock (gate)
        {
            if (Disabled || suspended || pending is not { Started: false, Disposed: false, IsDone: false }) return;
            active = pending;
            active.Started = true;
        }
        (lastError, aborting) = (null, false);
        deadline = clock() + timeoutSeconds;
        try
        {
            native = transport.Send(active.Body)
                ?? throw new InvalidOperationException("Transport returned no request.");
        }
        catch (Exception failure)
        {
            active.Result = new(Done: true, Retry: failure is RequestNotStartedException, Error: failure.Message);
            active = null;
        }
    }

    /// Judges the request as it stands now, and ends it.
    void CompleteNative(long? observedStatus)
    {
        active!.Result = Judge(native!, observedStatus);
        StopNative();
    }

    Outcome Judge(IEventRequest request, long? observedStatus)
    {
        var status = observedStatus ?? 0;
        try
        {
            status = observedStatus ?? request.StatusCode;
            if (status == 410) Disabled = true;
            var refused = status is 410 or 503;
            var success = !refused && request is { IsDone: true, Succeeded: true };
            var retry = status == 503 || !refused && request.CanRetry && !aborting;
            if (success) return new(true, success, retry, status, Country: ReadCountry(request));
            return new(true, success, retry, status, aborting && status == 0 ? TimedOut : request.Error);
        }
        catch (Exception failure)
        {
            return new(true, Retry: status == 503, StatusCode: status, Error: failure.Message);
        }
    }

    string? ReadCountry(IEventRequest request)
    {
        try { return request.CountryCode; }
        catch (Exception failure)
        {
            lastError = failure.Message;
            return null;
        }
    }

    void StopNative()
    {
        var ended = native!;
        (native, active) = (null, null);
        try { ended.Dispose(); }
        catch (Exception failure) { lastError = failure.Message; }
    }

    /// Nothing begins any more. The version is for Resume.
    internal int SuspendPending()
    {
        lock (gate)
        {
            suspended = true;
            if (pending is { Started: false }) pending.Cancel();
            return ++version;
        }
    }

    /// The same, and ends the request on its way: it counts as delivered, unless the server has asked for it again.
    internal int Suspend()
    {
        var current = SuspendPending();
        if (native != null) CompleteNative(null);
        return current;
    }

    /// Does nothing when there has been another suspension since.
    internal void Resume(int expectedVersion)
    {
        lock (gate)
            if (version == expectedVersion) suspended = false;
    }
}
