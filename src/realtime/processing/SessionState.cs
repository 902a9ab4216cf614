namespace Quenbys.Analytics;

/// The player's visit, as it is saved. A session event is first written in here, with the id of the batch that it will
/// become, so that a killed process neither loses nor repeats it.
sealed record SessionState
{
    /// A session ends so long after the last activity.
    internal const long TimeoutMilliseconds = 30 * 60 * 1000;
    /// The pending event may be as large as a batch, with every character escaped.
    internal const int MaxBytes = 6 * JsonFields.MaximumBytes + 4096;

    public string? Id { get; init; }
    public long Number { get; init; }
    public long LastActivity { get; init; }
    public bool Active { get; init; }
    public string? PendingId { get; init; }
    public string? PendingEvent { get; init; }

    /// What every event of the session carries.
    internal JsonFields Properties => JsonFields.Of(("session_id", Id), ("session_number", Number));

    internal string Json => JsonFields.Capture(MaxBytes,
        ("session_id", Id), ("session_number", Number), ("last_activity", LastActivity), ("active", Active),
        ("pending_id", PendingId), ("pending_event", PendingEvent)).Json;

    /// From the saved record, which must be sound in every part.
    internal static SessionState Load(string? json)
    {
        if (json == null) return new();
        var record = JsonFields.Load(json);
        if (record.GetString("session_id") is not { Length: > 0 } id
            || record.GetInteger("session_number") is not (>= 1 and var number)
            || record.GetInteger("last_activity") is not { } lastActivity
            || record.GetBoolean("active") is not { } active
            || !OptionalString(record, "pending_id", out var pendingId)
            || !OptionalString(record, "pending_event", out var pendingEvent)
            || pendingId == null != (pendingEvent == null)) throw new IOException("Invalid cached session.");

        var session = new SessionState
        {
            Id = id, Number = number, LastActivity = lastActivity, Active = active,
            PendingId = pendingId, PendingEvent = pendingEvent,
        };
        if (pendingEvent != null) session.CheckPending(pendingId!, pendingEvent);
        return session;
    }

    static bool OptionalString(JsonFields record, string key, out string? value)
    {
        value = record.GetString(key);
        return value is { Length: > 0 } || record.IsNull(key);
    }

    void CheckPending(string id, string line)
    {
        if (DiskQueue.Utf8.GetByteCount(line) > JsonFields.MaximumBytes)
            throw new IOException("Cached session event exceeds the supported size limit.");
        DiskQueue.ParseBatchId(id);
        if (!line.EndsWith('\n')) throw new IOException("Incomplete cached session event.");

        var fields = JsonFields.Load(line[..^1]);
        var timeout = Active ? 0 : TimeoutMilliseconds;
        if (fields.GetString("event_name") != (Active ? "session_start" : "session_end")
            || fields.GetString("session_id") != Id || fields.GetInteger("session_number") != Number
            || fields.GetInteger("_ts") != checked(LastActivity + timeout)
            || fields.ContainsKey("engagement_time_msec")
                && !(fields.GetInteger("engagement_time_msec") is { } played && played >= 0 && played <= timeout))
            throw new IOException("Invalid cached session event.");
    }
}
