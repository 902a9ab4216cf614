namespace Quenbys.Analytics;

/// Reports what players do. Nobody ever waits for the disk or the network: what is given here is kept until it can go
/// out. Tick, Flush, SetSuspended, RefreshDeviceProperties and Dispose belong to the thread that made the client;
/// anything else may be called on any thread.
public interface IEventClient : IDisposable
{
    string? LastError { get; }
    /// In Unix milliseconds; 0 until it is known.
    long FirstOpenTimestamp { get; }
    /// Fails when the client can't start; it has then closed itself.
    Task Ready { get; }
    /// Ends when the client has closed and everything is on the disk.
    Task Completion { get; }

    string? GetDeviceModel();
    string? GetUserPseudoId();
    /// "__" while it is unknown.
    string GetCountry();

    void Track(IReadOnlyDictionary<string, object?> values);
    void Track(params (string Key, object? Value)[] values);
    void Track(string name, IReadOnlyDictionary<string, object?> values);
    void Track(string name, params (string Key, object? Value)[] values);
    void SetUserProperties(IReadOnlyDictionary<string, object?> values);
    void SetUserProperties(params (string Key, object? Value)[] values);
    void AddVariant(string value);
    void RemoveVariant(string value);
    void AddSegment(string value);
    void RemoveSegment(string value);
    void RefreshDeviceProperties();

    void Persist();
    /// Ends when all that was given before is on the disk. Fails when something given before has failed since the last
    /// time.
    Task PersistAsync();
    /// Sends what is waiting, however little.
    void Flush();
    /// Once per frame.
    void Tick();
    /// While the game isn't in the foreground.
    void SetSuspended(bool value);
    /// Fails when the client has closed, or doesn't belong to this thread.
    void CheckUsable(bool mainThread);
}
