namespace Quenbys.Analytics;

/// What the processor finds and settles at its start: who the player is, since when, on which device and in which
/// session.
partial class EventProcessor
{
    const long FreshInstallation = 48 * 60 * 60 * 1000;

    /// The first open in Unix milliseconds, from which a player's days are counted; -1 when it is unknown for good.
    readonly long installationTimestamp;
    readonly bool firstOpenCached;
    bool firstOpenPending = true;

    /// 0 until it has been recorded.
    internal long FirstOpenTimestamp { get; private set; }

    internal EventProcessor(EventOptions options, IEventTransport transport, Func<double> clock, Func<long> utcNow,
        ProcessorSources sources, IEventStore? store = null)
    {
        this.options = options;
        (this.transport, this.clock, this.utcNow) = (transport, clock, utcNow);
        (buffer, engagement) = (new(options), new(clock));
        (persistence, uploads, sessions) = (new(options), new(options), new(options));
        (country, device) = (new(options), new(options));
        readDeviceProperties = sources.ReadDeviceProperties;

        var (readInstallTime, legacy) = (sources.ReadInstallTime, (LegacyState?)null);
        if (store == null && !Directory.Exists(options.StorageDirectory))
        {
            // Both before the folder is made: if one fails, the next start is a first one again.
            legacy = sources.ReadLegacyState();
            var installed = legacy.FirstOpen == null ? readInstallTime() : null;
            readInstallTime = () => installed;
        }
        this.store = store ?? new DiskQueue(options.StorageDirectory!, options.MaxDiskBytes, options.MaxDiskFiles,
            options.MaxUserPropertiesBytes);
        try
        {
            userProperties = JsonFields.Load(this.store.ReadUserProperties());
            MigrateLanguageProperty();
            var (firstOpen, record) = (this.store.ReadFirstOpenTimestamp(), this.store.ReadSession());
            if (string.IsNullOrWhiteSpace(GetUserPseudoId()) || firstOpen == null || record == null)
                legacy ??= sources.ReadLegacyState();

            installationProperties = JsonFields.Empty;
            sdkProperties = JsonFields.Of(("sdk_ver", SdkInfo.Version), ("sdk_ver_num", SdkInfo.VersionNumber),
                ("platform", sources.Platform), ("app_platform", sources.Platform));
            SetUserProperties(sdkProperties);
            if (options.CapturedInitialUserProperties is { } initial) SetUserProperties(initial);
            if (string.IsNullOrWhiteSpace(GetUserPseudoId()))
                SetUserProperties(JsonFields.Of(("user_pseudo_id", legacy?.UserId ?? $"qn-{Guid.NewGuid()}")));

            if (firstOpen == null && legacy?.FirstOpen is { } known)
            {
                this.store.WriteFirstOpenTimestamp(known);
                firstOpen = known;
            }
            firstOpenCached = firstOpen != null;
            FirstOpenTimestamp = firstOpen ?? 0;
            installationTimestamp = firstOpen ?? SelectFirstOpenTimestamp(readInstallTime());
            installationProperties = JsonFields.Of(
                ("install_day", installationTimestamp == -1 ? null : JsonFields.UtcDate(installationTimestamp)));

            userProperties = userProperties.Update(
                JsonFields.Of(("geo.country", CountryCode.Unknown), ("country", CountryCode.Unknown)));
            UpdateCountryCode(clock());
            RefreshDeviceProperties();

            LoadSession(record, legacy);
            focusChanges.Enqueue(new(utcNow(), engagement.Now, Suspended: false, Startup: true));
            TryUpdateSession(clock());
        }
        catch
        {
            this.store.Dispose();
            throw;
        }
    }

    /// A fresh installation counts from its first run, an older one from its day.
    long SelectFirstOpenTimestamp(long? installed)
    {
        var now = utcNow();
        return installed is -1 || installed > 0 && installed < now - FreshInstallation ? installed.Value : now;
    }

    void InitializeFirstOpen()
    {
        var time = installationTimestamp;
        if (time == -1) store.WriteFirstOpenTimestamp(time);
        else if (!firstOpenCached)
        {
            var fields = JsonFields.Of(("event_name", "first_open"), ("first_open_timestamp", time));
            var line = userProperties.Update(fields).EventLine(JsonFields.Empty, time, 0, time);
            if (DiskQueue.Utf8.GetByteCount(line) > options.MaxBatchBytes)
                throw new ArgumentException("First-open event exceeds MaxBatchBytes.");
            store.WriteFirstOpen(line);
            if (!engagement.HasStarted) engagement.Count(engagement.Now);
        }
        FirstOpenTimestamp = time;
    }

    /// An older client had another name for it.
    void MigrateLanguageProperty()
    {
        const string old = "device.language", current = "device.user_default_language";
        if (!userProperties.ContainsKey(old)) return;
        var language = userProperties.GetString(old);
        var migrated = userProperties.Remove(old);
        InstallUserProperties(migrated.ContainsKey(current)
            ? migrated : migrated.Update(JsonFields.Of((current, language))));
    }
}
