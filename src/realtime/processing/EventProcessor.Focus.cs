namespace Quenbys.Analytics;

/// The game leaves the foreground and comes back. Each change waits until it could be applied and its event kept.
partial class EventProcessor
{
    /// The engagement time is that of the change, as it may be applied much later.
    readonly record struct FocusChange(long Timestamp, long EngagementTime, bool Suspended, bool Startup = false);

    /// So much has waited for the disk that no more can be remembered.
    internal sealed class FocusChangeLimitException()
        : IOException("Pending focus changes are full. Event client must close until storage recovers.");

    readonly Queue<FocusChange> focusChanges = [];

    void QueueFocusChange(bool suspended)
    {
        if (focusChanges.Count >= options.MaxPendingOperations)
        {
            IsSuspended = true;
            throw new FocusChangeLimitException();
        }
        focusChanges.Enqueue(new(utcNow(), engagement.Now, suspended));
    }

    void ApplyFocusChanges()
    {
        while (focusChanges.TryPeek(out var change))
        {
            UpdateSession(change.Timestamp, !change.Suspended, change.EngagementTime, resuming: !change.Suspended);
            if (!change.Startup) BufferFocusEvent(change);
            if (session.Active) RecordSessionActivity(change.Timestamp);
            engagement.Count(change.EngagementTime, change.Suspended);
            focusChanges.Dequeue();
            ClearSessionError();
        }
    }

    void BufferFocusEvent(FocusChange change)
    {
        var name = change.Suspended ? "app_focus_end" : "app_focus_start";
        var engaged = change.Suspended && session.Active ? engagement.Since(change.EngagementTime) : 0;
        Buffer(userProperties.Update(JsonFields.Of(("event_name", name)))
            .EventLine(JsonFields.Empty, change.Timestamp, engaged, installationTimestamp));
    }
}
