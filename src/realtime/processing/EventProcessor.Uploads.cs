namespace Quenbys.Analytics;

/// The batch on its way.
partial class EventProcessor
{
    enum ActiveState { Pending, Sending, Retry, Retire }

    /// Cut from memory, it has an id in reserve, under which it is stored if it must be kept. Taken from the store, it
    /// has one.
    sealed class Batch(string body)
    {
        internal string Body => body;
        internal string? Id { get; set; }
        internal string? ReservedId { get; init; }
    }

    Batch? active;
    ActiveState activeState;
    IEventRequest? request;
    double workAt;                                        // after an unexpected failure, nothing is touched before

    void Upload(double now)
    {
        if (now < workAt) return;
        try
        {
            if (activeState == ActiveState.Sending && request != null)
            {
                if (!request.IsDone && !IsSuspended) return;
                CaptureOutcome();
            }
            if (activeState != ActiveState.Pending)
                try { ResolveOutcome(now); }
                finally { StopRequest(); }
            if (IsSuspended) return;

            // A stored batch that is no longer the next one stays where it is.
            if (active?.Id != null && (buffer.IsDue(now) || active.Id != NewestStored)) active = null;
            if (uploads.Waits(now)) return;
            active ??= CutFromMemory(now) ?? TakeFromStore();
            if (active != null) Send(now);
        }
        catch (Exception failure)
        {
            lastError = failure.Message;
            workAt = uploads.Fail(now);
        }
    }

    /// A session event that is still being written must not overtake itself.
    string? NewestStored => store.Peek(session.PendingId);

    Batch? CutFromMemory(double now)
    {
        if (!buffer.IsDue(now)) return null;
        var batch = new Batch(buffer.ToBatch()) { ReservedId = store.ReserveId() };
        ClearBuffer();
        return batch;
    }

    Batch? TakeFromStore() => NewestStored is { } id ? new(store.Read(id)) { Id = id } : null;

    void Send(double now)
    {
        if (active!.Id != null) store.BeginAttempt(active.Id);
        activeState = ActiveState.Sending;
        try { request = transport.Send(active.Body); }
        catch (Exception failure)
        {
            lastError = failure.Message;
            activeState = failure is RequestNotStartedException ? ActiveState.Retry : ActiveState.Retire;
            ResolveOutcome(now);
        }
    }

    void CaptureOutcome()
    {
        activeState = request!.CanRetry ? ActiveState.Retry : ActiveState.Retire;
        lastError = request.Succeeded ? null : request.Error;
        if (request.Succeeded) LearnCountry(request.CountryCode);
    }

    void ResolveOutcome(double now)
    {
        if (activeState == ActiveState.Retire)
        {
            if (active!.Id != null) store.Delete(active.Id);
            uploads.Reset();
        }
        else if (activeState == ActiveState.Retry)
        {
            if (active!.Id != null) store.Retry(active.Id);
            // From here on, a failure leaves the batch to the next attempt.
            activeState = ActiveState.Pending;
            SaveActive();
            uploads.Fail(now);
        }
        else return;
        active = null;
        activeState = ActiveState.Pending;
    }

    void SaveActive()
    {
        if (activeState == ActiveState.Pending && active is { Id: null })
            active.Id = store.Append(active.Body, active.ReservedId);
    }

    void StopRequest()
    {
        request?.Dispose();
        request = null;
    }

    /// Judges what is on its way, which the transport has ended, and leaves nothing in memory.
    void EndUploads()
    {
        try
        {
            if (activeState == ActiveState.Sending && request != null) CaptureOutcome();
            ResolveOutcome(clock());
        }
        finally
        {
            try { Persist(); }
            finally { StopRequest(); }
        }
    }
}
