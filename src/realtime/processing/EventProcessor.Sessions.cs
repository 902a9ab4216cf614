namespace Quenbys.Analytics;

/// The player's visits: a session lasts until 30 minutes after the last activity.
partial class EventProcessor
{
    SessionState session = new();
    bool sessionDirty;                                    // there was activity since it was saved
    double sessionCheckpointAt;

    void LoadSession(string? record, LegacyState? legacy)
    {
        session = SessionState.Load(record);
        if (record == null && legacy?.SessionNumber >= 1)
        {
            session = new() { Id = GetUserPseudoId() + ":legacy", Number = legacy.SessionNumber };
            store.WriteSession(session.Json);
        }
        if (session.Number >= 1) userProperties = userProperties.Update(session.Properties);
    }

    void TryUpdateSession(double now)
    {
        if (sessions.Waits(now)) return;
        try
        {
            ApplyFocusChanges();
            UpdateSession(utcNow(), activity: false);
            if (now >= sessionCheckpointAt) SaveSessionActivity();
        }
        catch (Exception failure) when (failure is not InvalidDataException) { sessions.Fail(now, failure.Message); }
    }

    /// Ends a session whose time is over, and begins one when there is activity. Time in the background doesn't count.
    void UpdateSession(long now, bool activity, long? engagementTime = null, bool resuming = false)
    {
        var engagementNow = engagementTime ?? engagement.Now;
        DrainSessionEvent();
        if (session.Active && now - SessionState.TimeoutMilliseconds >= session.LastActivity)
        {
            var played = resuming ? 0 : Math.Min(engagement.Since(engagementNow), SessionState.TimeoutMilliseconds);
            TransitionSession(session with { Active = false }, "session_end",
                session.LastActivity + SessionState.TimeoutMilliseconds, played, engagementNow);
        }
        if (activity && !session.Active)
        {
            var started = new SessionState
            {
                Id = $"{GetUserPseudoId()}:{now}", Number = checked(session.Number + 1),
                LastActivity = now, Active = true,
            };
            TransitionSession(started, "session_start", now, 0, engagementNow);
        }
        if (firstOpenPending)
        {
            InitializeFirstOpen();                        // behind the start of the first session
            firstOpenPending = false;
        }
        ClearSessionError();
    }

    /// The event is saved with the session before it becomes a batch: a process that dies in between does it at its
    /// next start.
    void TransitionSession(SessionState next, string name, long timestamp, long engagementTime, long engagementNow)
    {
        var fields = userProperties.Update(next.Properties).Update(JsonFields.Of(("event_name", name)));
        var line = fields.EventLine(JsonFields.Empty, timestamp, engagementTime, installationTimestamp);
        ValidateEvent(line);
        PersistEvents();                                  // what happened before gets an older batch
        SaveSession(next with { PendingEvent = line, PendingId = store.ReserveId() });
        engagement.Count(engagementNow);
        DrainSessionEvent();
    }

    void DrainSessionEvent()
    {
        if (session.PendingEvent == null) return;
        store.EnsureSessionEvent(session.PendingEvent, session.PendingId!);
        SaveSession(session with { PendingEvent = null, PendingId = null });
    }

    void SaveSession(SessionState next)
    {
        store.WriteSession(next.Json);
        session = next;
        sessionDirty = false;
        sessionCheckpointAt = clock() + options.FlushIntervalSeconds;
        ClearSessionError();
        userProperties = userProperties.Update(next.Properties);
    }

    void SaveSessionActivity()
    {
        if (sessionDirty) SaveSession(session);
    }

    void RecordSessionActivity(long timestamp)
    {
        if (session.LastActivity >= timestamp) return;
        session = session with { LastActivity = timestamp };
        sessionDirty = true;
    }

    /// Only when nothing of the session is left unsaved.
    void ClearSessionError()
    {
        if (!sessionDirty && focusChanges.Count == 0 && session.PendingEvent == null) sessions.Reset();
    }
}
