namespace Quenbys.Analytics;

/// What callers report, on any thread. The plain forms drop the task, which ends when the worker is done with the work.
partial class EventClient
{
    const string Variants = "realtime_variants", Segments = "realtime_segments";

    public void Track(IReadOnlyDictionary<string, object?> values) => TrackAsync(values);
    public void Track(params (string Key, object? Value)[] values) => TrackAsync(values);
    public void Track(string name, IReadOnlyDictionary<string, object?> values) => TrackAsync(name, values);
    public void Track(string name, params (string Key, object? Value)[] values) => TrackAsync(name, values);
    public void SetUserProperties(IReadOnlyDictionary<string, object?> values) => SetUserPropertiesAsync(values);
    public void SetUserProperties(params (string Key, object? Value)[] values) => SetUserPropertiesAsync(values);
    public void AddVariant(string value) => AddVariantAsync(value);
    public void RemoveVariant(string value) => RemoveVariantAsync(value);
    public void AddSegment(string value) => AddSegmentAsync(value);
    public void RemoveSegment(string value) => RemoveSegmentAsync(value);
    public void Persist() => PersistAsync();

    public Task TrackAsync(IReadOnlyDictionary<string, object?> values) => Capture(null, values);
    public Task TrackAsync(params (string Key, object? Value)[] values) => Capture(null, JsonFields.Dictionary(values));

    public Task TrackAsync(string name, IReadOnlyDictionary<string, object?> values)
    {
        ArgumentNullException.ThrowIfNull(name);
        if (name.Length > options.MaxBatchBytes)
            throw new ArgumentException("Event name exceeds the size limit.", nameof(name));
        if (string.IsNullOrWhiteSpace(name)) throw new ArgumentException("Event name must not be blank.", nameof(name));
        return Capture(name, values);
    }

    public Task TrackAsync(string name, params (string Key, object? Value)[] values) =>
        TrackAsync(name, JsonFields.Dictionary(values));

    public Task SetUserPropertiesAsync(IReadOnlyDictionary<string, object?> values)
    {
        CheckUsable(false);
        if (transport.Disabled) return Task.CompletedTask;
        var data = JsonFields.Capture(values, options.MaxUserPropertiesBytes);
        return Post(processor => processor.SetUserProperties(data), Cost(data), reportSuccess: true);
    }

    public Task SetUserPropertiesAsync(params (string Key, object? Value)[] values) =>
        SetUserPropertiesAsync(JsonFields.Dictionary(values));

    public Task AddVariantAsync(string value) => ChangeArray(Variants, value, add: true);
    public Task RemoveVariantAsync(string value) => ChangeArray(Variants, value, add: false);
    public Task AddSegmentAsync(string value) => ChangeArray(Segments, value, add: true);
    public Task RemoveSegmentAsync(string value) => ChangeArray(Segments, value, add: false);

    public Task PersistAsync() => Post(processor => processor.Persist(), reportSuccess: true, barrier: true);

    Task Capture(string? name, IReadOnlyDictionary<string, object?> values)
    {
        CheckUsable(false);
        if (transport.Disabled) return Task.CompletedTask;
        var now = Now;
        // Another thread may be one that the system is about to end.
        var durable = Environment.CurrentManagedThreadId != threadId;
        var data = JsonFields.Capture(values, options.MaxBatchBytes, name);
        return Post(processor => processor.Track(data, now.Utc, durable), Cost(data), now, reportSuccess: true,
            isUrgent: durable);
    }

    Task ChangeArray(string key, string value, bool add)
    {
        CheckUsable(false);
        if (transport.Disabled) return Task.CompletedTask;
        ArgumentNullException.ThrowIfNull(value);
        var size = Cost(JsonFields.Capture(options.MaxUserPropertiesBytes, (key, new[] { value })));
        return Post(processor => processor.UpdateArrayProperty(key, value, add), size, reportSuccess: true);
    }

    static int Cost(JsonFields data) => DiskQueue.Utf8.GetByteCount(data.Members) + 2;
}
