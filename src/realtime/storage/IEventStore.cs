namespace Quenbys.Analytics;

/// Keeps what the client has accepted and not yet delivered, and the client's own state. A batch is one or more event
/// lines.
interface IEventStore : IDisposable
{
    string ReserveId();
    /// Without an id the batch takes the next one. Old batches make room when the store is full.
    string Append(string ndjson, string? id = null);
    /// As Append, but returns while the disk is still at work. Only Settle tells that the batch is safe.
    void BeginAppend(string ndjson);
    bool IsSettled { get; }
    void Settle();
    /// The newest batch other than this.
    string? Peek(string? excludedId);
    string Read(string id);

    /// Before a batch is sent. If the process dies then, it counts as delivered.
    void BeginAttempt(string id);
    void Retry(string id);
    void Delete(string id);

    string ReadUserProperties();
    void WriteUserProperties(string json);
    string? ReadCountryCode();
    void WriteCountryCode(string code);

    long? ReadFirstOpenTimestamp();
    void WriteFirstOpen(string line);
    /// Records the time without an event.
    void WriteFirstOpenTimestamp(long timestamp);

    string? ReadSession();
    void WriteSession(string json);
    /// Stores the event under its reserved id, once, however often it is called.
    void EnsureSessionEvent(string line, string id);
}
