namespace Quenbys.Analytics;

/// Turns events into lines, gathers them to batches, and sees each batch through to its delivery: first in memory, and
/// on the disk as soon as it can't go out. Lives on the storage worker's thread, from its making to its end.
///
/// One batch is on its way at a time, the newest first. None goes out twice: when nobody can tell whether a batch has
/// arrived, it counts as delivered.
sealed partial class EventProcessor : IDisposable
{
    const int LongestTiming = 1024;                       // the characters that a line has beside its members
    const int MostBytes = 3;                              // of a character

    readonly EventOptions options;
    readonly IEventStore store;
    readonly IEventTransport transport;
    readonly Func<double> clock;
    readonly Func<long> utcNow;
    readonly EventBuffer buffer;
    readonly EngagementClock engagement;
    readonly Backoff persistence, uploads, sessions, country, device;
    string? lastError;

    /// Nothing goes out, and what comes in goes to the disk at once.
    internal bool IsSuspended { get; private set; }

    internal int BufferedEventCount => buffer.Count;

    internal string? LastError =>
        lastError ?? persistence.Error ?? sessions.Error ?? country.Error ?? device.Error;

    /// A durable event is on the disk when this returns.
    internal void Track(JsonFields data, long timestamp, bool durable)
    {
        // Before anything changes. Most events are so small that nobody needs to count.
        if ((data.Members.Length + userProperties.Members.Length + LongestTiming) * MostBytes > options.MaxBatchBytes)
            ValidateEvent(data.EventLine(userProperties, timestamp, 0, installationTimestamp));
        var now = utcNow();
        ApplyFocusChanges();
        UpdateSession(now, activity: true);

        var engagementNow = engagement.Now;
        var line = data.EventLine(userProperties, timestamp, engagement.Since(engagementNow), installationTimestamp);
        if (durable || IsSuspended)
        {
            ValidateEvent(line);
            PersistEvents();
            store.Append(line);
        }
        else Buffer(line);
        RecordSessionActivity(now);
        engagement.Count(engagementNow);
    }

    /// Brings everything in memory to the disk.
    internal void Persist()
    {
        try { ApplyFocusChanges(); }
        finally { PersistEvents(); }
    }

    internal void Flush()
    {
        buffer.RequestFlush();
        Tick();
    }

    internal void Tick()
    {
        var now = clock();
        TryUpdateSession(now);
        if (!IsSuspended)
        {
            UpdateCountryCode(now);
            UpdateDeviceProperties(now);
        }
        Upload(now);
        if (!IsSuspended || !sessions.Waits(now)) TryPersistPending(now);
    }

    internal void SetSuspended(bool suspended)
    {
        var changed = suspended != IsSuspended;
        if (changed) QueueFocusChange(suspended);
        IsSuspended = suspended;
        if (suspended) EndUploads();
        else if (changed)
        {
            uploads.RetryNow();
            workAt = 0;
            RefreshDeviceProperties();
            TryUpdateSession(clock());
            buffer.RequestFlush();
        }
    }

    public void Dispose()
    {
        try { SetSuspended(true); }
        finally { store.Dispose(); }
    }

    void Buffer(string line)
    {
        var size = ValidateEvent(line);
        if (!buffer.Fits(size)) SaveBatches();            // the session follows at its next checkpoint
        buffer.Add(line, size, clock());
    }

    /// Gives its size in bytes.
    int ValidateEvent(string line)
    {
        var size = DiskQueue.Utf8.GetByteCount(line);
        return size <= options.MaxBatchBytes ? size
            : throw new ArgumentException("Event exceeds MaxBatchBytes.", "values");
    }

    /// Each part is tried, even when the one before it has failed.
    void PersistEvents()
    {
        try { SaveSessionActivity(); }
        finally
        {
            try { SaveBatches(); }
            finally { store.Settle(); }
        }
        persistence.Reset();
    }

    void SaveBatches()
    {
        try { SaveActive(); }
        finally { SaveBuffer(); }
    }

    void SaveBuffer()
    {
        if (buffer.Count == 0) return;
        store.BeginAppend(buffer.ToBatch());
        ClearBuffer();
    }

    void ClearBuffer()
    {
        buffer.Clear();
        persistence.Reset();
    }

    void TryPersistPending(double now)
    {
        if (buffer.Count == 0 && active == null && !sessionDirty && store.IsSettled) persistence.Reset();
        else if (!persistence.Waits(now))
            try
            {
                if (IsSuspended) PersistEvents();
                else
                {
                    if (buffer.IsDue(now)) SaveBuffer();
                    store.Settle();
                }
            }
            catch (Exception failure) { persistence.Fail(now, failure.Message); }
    }
}
