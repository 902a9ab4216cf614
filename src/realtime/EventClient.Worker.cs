namespace Quenbys.Analytics;

/// What the client does on the storage worker's thread.
partial class EventClient
{
    /// What anyone may read of the processor's state. Replaced as a whole.
    sealed record Snapshot(JsonFields? Properties = null, string? Error = null, string? Model = null,
        string? UserId = null, string Country = CountryCode.Unknown, long FirstOpen = 0, int Buffered = 0);

    readonly string disabledPath;                         // a file that keeps the client silent for good
    volatile bool disabledSaved;
    double disableRetryAt;
    EventProcessor? processor;
    Exception? initializationError;
    Exception? pendingFailure;                            // the first that no barrier has reported yet
    Moment work;                                          // when the running work was posted

    void Start(ProcessorFactory factory, Moment now)
    {
        work = now;
        try
        {
            transport.Disabled = disabledSaved = File.Exists(disabledPath);
            if (!disabledSaved) processor = factory(options, transport, () => work.Clock, () => work.Utc);
            Publish();
        }
        catch (Exception failure)
        {
            initializationError = failure;
            operationError = failure.Message;
            Close(now);
            throw;
        }
    }

    void Run(Action<EventProcessor> action, Moment now, bool reportSuccess, bool barrier)
    {
        work = now;
        try
        {
            ThrowIf(initializationError, "Event client initialization failed.");
            if (!DisableIfRequested(force: barrier)) action(processor!);
            if (barrier)
            {
                var earlier = pendingFailure;
                pendingFailure = null;
                ThrowIf(earlier, EarlierFailed);
            }
            if (reportSuccess && pendingFailure == null) operationError = null;
        }
        catch (Exception failure)
        {
            if (!barrier) pendingFailure ??= failure;
            operationError = failure.Message;
            throw;
        }
        finally
        {
            if (transport.Disabled) Volatile.Write(ref tickPending, 0);
            Publish();
        }
    }

    void TickOnWorker()
    {
        try { Run(static processor => processor.Tick(), tickMoment, reportSuccess: false, barrier: false); }
        finally { Volatile.Write(ref tickPending, 0); }
    }

    void SuspendProcessor(EventProcessor processor, bool value, int version,
        Func<IReadOnlyDictionary<string, object?>>? reader)
    {
        if (reader != null) processor.SetDeviceReader(reader);
        try { processor.SetSuspended(value); }
        catch (EventProcessor.FocusChangeLimitException failure)
        {
            shutdownFailure = failure;
            Close(work);
            throw;
        }
        if (!value) transport.Resume(version);
    }

    /// After the server has sent the client away: true, and nothing is done any more but to remember it.
    bool DisableIfRequested(bool force)
    {
        if (!transport.Disabled) return false;
        if (disabledSaved || !force && work.Clock < disableRetryAt) return true;
        disableRetryAt = work.Clock + options.InitialRetrySeconds;
        try
        {
            Directory.CreateDirectory(options.StorageDirectory!);
            File.WriteAllBytes(disabledPath, []);
        }
        finally { processor?.SetSuspended(true); }
        return disabledSaved = true;
    }

    void Finish(Moment now)
    {
        work = now;
        try
        {
            try { DisableIfRequested(force: true); }
            finally { processor?.Dispose(); }
            ThrowIf(initializationError, "Event client initialization failed.");
            ThrowIf(pendingFailure, EarlierFailed);
            ThrowIf(shutdownFailure, "Event client closed after a lifecycle failure.");
        }
        catch (Exception failure)
        {
            operationError = failure.Message;
            throw;
        }
    }

    const string EarlierFailed = "An earlier queued operation failed.";

    static void ThrowIf(Exception? cause, string message)
    {
        if (cause != null) throw new InvalidOperationException(message, cause);
    }

    void Publish()
    {
        if (processor == null) return;
        var old = snapshot;
        var (properties, error, country) = (processor.UserProperties, processor.LastError, processor.GetCountry());
        var sameProperties = properties == old.Properties;
        if (sameProperties && error == old.Error && country == old.Country
            && processor.FirstOpenTimestamp == old.FirstOpen && processor.BufferedEventCount == old.Buffered) return;
        snapshot = new(properties, error, sameProperties ? old.Model : processor.GetDeviceModel(),
            sameProperties ? old.UserId : processor.GetUserPseudoId(), country,
            processor.FirstOpenTimestamp, processor.BufferedEventCount);
    }
}
