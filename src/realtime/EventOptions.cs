namespace Quenbys.Analytics;

/// Where the client sends, and its limits. The client works with a checked copy; changes made later have no effect.
public sealed class EventOptions
{
    /// The address to which events are pushed: https, with the path /push.
    public string? Endpoint { get; set; }
    public string? ApiKey { get; set; }
    /// Each address has a folder of its own in the host's data folder, unless one is given here.
    public string? StorageDirectory { get; set; }
    public IReadOnlyDictionary<string, object?>? InitialUserProperties { get; set; }
    internal JsonFields? CapturedInitialUserProperties { get; private set; }

    public int MaxBatchEvents { get; set; } = 100;
    public int MaxBatchBytes { get; set; } = 256 * 1024;
    public long MaxDiskBytes { get; set; } = 64 * 1024 * 1024;
    public int MaxDiskFiles { get; set; } = 4096;
    public int MaxUserPropertiesBytes { get; set; } = 64 * 1024;
    /// What may wait for the disk before more is refused.
    public int MaxPendingOperations { get; set; } = 1024;
    public int MaxPendingBytes { get; set; } = 4 * 1024 * 1024;
    public double FlushIntervalSeconds { get; set; } = 1;
    public double InitialRetrySeconds { get; set; } = 2;
    public double MaxRetrySeconds { get; set; } = 60;
    public int RequestTimeoutSeconds { get; set; } = 15;

    /// A checked copy.
    public EventOptions Snapshot()
    {
        var copy = (EventOptions)MemberwiseClone();
        if (!IsPushAddress(Endpoint))
            throw new ArgumentException("Endpoint must be an absolute HTTPS URL ending in /push.", nameof(Endpoint));
        if (ApiKey != null && string.IsNullOrWhiteSpace(ApiKey))
            throw new ArgumentException("API key must not be blank.", nameof(ApiKey));
        if (ApiKey.AsSpan().ContainsAnyExceptInRange(' ', '~'))
            throw new ArgumentException("API key must contain only printable ASCII characters.", nameof(ApiKey));
        if (!LimitsAreConsistent())
            throw new ArgumentOutOfRangeException(nameof(EventOptions),
                "Batch, disk, timeout and retry limits must be positive and consistent.");
        if (InitialUserProperties != null)
        {
            copy.CapturedInitialUserProperties = JsonFields.Capture(InitialUserProperties, MaxUserPropertiesBytes);
            copy.InitialUserProperties = null;
        }
        return copy;
    }

    static bool IsPushAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && uri.Scheme == Uri.UriSchemeHttps && uri.Host != "" && uri.AbsolutePath == "/push"
        && uri.Fragment == "" && uri.UserInfo == "";

    bool LimitsAreConsistent() =>
        MaxBatchEvents >= 1 && MaxBatchBytes is >= 3 and <= JsonFields.MaximumBytes
        && MaxDiskBytes >= MaxBatchBytes && MaxDiskFiles is >= 1 and <= 65536
        && MaxUserPropertiesBytes is >= 2 and <= JsonFields.MaximumBytes
        && MaxPendingOperations >= 1 && MaxPendingBytes >= MaxBatchBytes && RequestTimeoutSeconds >= 1
        && Positive(FlushIntervalSeconds) && Positive(InitialRetrySeconds)
        && MaxRetrySeconds >= InitialRetrySeconds && Positive(MaxRetrySeconds);

    static bool Positive(double value) => value > 0 && !double.IsInfinity(value);
}
