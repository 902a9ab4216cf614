using System.Security.Cryptography;

namespace Quenbys.Analytics;

/// The client of the events service. Callers' values become work for the storage worker, where the processor lives;
/// requests begin and are looked at on the thread that made the client, in Tick; anyone may read the last published
/// view.
public sealed partial class EventClient : IEventClient
{
    internal delegate EventProcessor ProcessorFactory(
        EventOptions options, IEventTransport transport, Func<double> clock, Func<long> utcNow);

    /// When something was asked for. The processor lives by this time, not by that at which its turn comes.
    readonly record struct Moment(double Clock, long Utc);

    readonly EventOptions options;
    readonly SerialWorker worker;
    readonly MainThreadTransport transport;
    readonly Func<double> clock;
    readonly Func<long> utcNow;
    readonly Func<Func<IReadOnlyDictionary<string, object?>>>? captureDevice;
    readonly int threadId = Environment.CurrentManagedThreadId;
    readonly Action tick;

    volatile Snapshot snapshot = new();
    volatile string? operationError;                      // of the last operation that failed
    volatile Exception? shutdownFailure;                  // why the client had to close
    volatile bool suspended;
    int disposed, tickPending;
    Moment tickMoment;

    public EventClient(EventOptions options, AppHost host) : this(options, host, null) { }

    internal EventClient(EventOptions options, AppHost host, ProcessorFactory? factory = null,
        IEventTransport? nativeTransport = null, Func<double>? clock = null, Func<long>? utcNow = null)
    {
        ArgumentNullException.ThrowIfNull(options);
        this.options = options.Snapshot();
        var time = TimeProvider.System;
        this.clock = clock ?? (() => time.GetTimestamp() / (double)time.TimestampFrequency);
        this.utcNow = utcNow ?? (() => time.GetUtcNow().ToUnixTimeMilliseconds());
        this.options.StorageDirectory =
            Path.GetFullPath(options.StorageDirectory ?? DefaultDirectory(host, options.Endpoint!));
        disabledPath = Path.Combine(this.options.StorageDirectory, "sdk-disabled");
        if (factory == null)
        {
            captureDevice = () => DeviceProperties.CreateReader(host);
            var sources = new ProcessorSources(host.Platform, () => FirstOpen.ReadInstallTimeOnWorker(host),
                captureDevice(), LegacyStateMigration.CreateReader(host));
            factory = (options, transport, clock, utcNow) => new(options, transport, clock, utcNow, sources);
        }
        transport = new(
            nativeTransport ?? new WebRequestTransport(options.Endpoint!, options.RequestTimeoutSeconds,
                apiKey: options.ApiKey),
            options.RequestTimeoutSeconds, this.clock);
        tick = TickOnWorker;
        worker = new(options.MaxPendingOperations, options.MaxPendingBytes);
        var start = Now;
        Ready = worker.Post(() => Start(factory, start), 0);
    }

    /// Cryptography and the network's classes take longer than a frame at their first use. That can happen beside the
    /// game.
    public static void WarmUp()
    {
        const string nowhere = "https://localhost/push";
        new EventOptions { Endpoint = nowhere, ApiKey = "none" }.Snapshot();
        var host = new AppHost("", "", "");
        DefaultDirectory(host, nowhere);
        LegacyStateMigration.CreateReader(host);
        new SerialWorker(1, 1).Close(() => { });
        var network = new WebRequestTransport(nowhere, 1, (_, _) => Task.FromResult(new HttpResponseMessage()), "none");
        var transport = new MainThreadTransport(network, 1, () => 0);
        transport.Send("{}");
        transport.Pump();
        transport.Suspend();
    }

    public Task Ready { get; }
    public Task Completion => worker.Completion;

    public string? LastError => shutdownFailure?.Message ?? operationError ?? transport.LastError ?? snapshot.Error
        ?? (transport.Disabled ? "SDK disabled after HTTP 410." : null);

    public long FirstOpenTimestamp => snapshot.FirstOpen;
    public bool IsSuspended => IsClosed || suspended || transport.Disabled;
    public bool IsSending => transport.IsSending;
    public int BufferedEventCount => snapshot.Buffered;

    public string? GetDeviceModel() => Usable.Model;
    public string? GetUserPseudoId() => Usable.UserId;
    public string GetCountry() => Usable.Country;

    public void Tick()
    {
        CheckUsable(true);
        if (disabledSaved) return;
        transport.Pump();
        if (Interlocked.Exchange(ref tickPending, 1) == 1) return;
        tickMoment = Now;
        if (!worker.TryPost(tick)) Volatile.Write(ref tickPending, 0);
    }

    public void Flush()
    {
        CheckUsable(true);
        transport.Pump();
        if (transport.Disabled) Tick();
        else Post(processor => processor.Flush());
    }

    public void RefreshDeviceProperties()
    {
        CheckUsable(true);
        if (transport.Disabled) return;
        var reader = captureDevice?.Invoke();
        Post(processor =>
        {
            if (reader != null) processor.SetDeviceReader(reader);
            processor.RefreshDeviceProperties();
        }, reportSuccess: true);
    }

    public void SetSuspended(bool value)
    {
        CheckUsable(true);
        if (transport.Disabled)
        {
            Tick();
            return;
        }
        if (value == suspended) return;
        suspended = value;
        var now = Now;
        var version = transport.Suspend();
        try
        {
            var reader = value ? null : captureDevice?.Invoke();
            Post(processor => SuspendProcessor(processor, value, version, reader), moment: now);
        }
        catch (Exception failure)
        {
            shutdownFailure ??= failure;
            Dispose();
            throw;
        }
    }

    public void CheckUsable(bool mainThread)
    {
        if (mainThread) CheckMainThread();
        ObjectDisposedException.ThrowIf(IsClosed, this);
    }

    public void Dispose()
    {
        if (IsClosed) return;
        CheckMainThread();
        transport.Suspend();
        Close(Now);
    }

    /// Each address has events of its own.
    internal static string DefaultDirectory(AppHost host, string endpoint) =>
        Path.Combine(host.DataFolder, "RealtimeEvents",
            Convert.ToHexString(SHA256.HashData(DiskQueue.Utf8.GetBytes(endpoint))));

    bool IsClosed => Volatile.Read(ref disposed) != 0;
    Moment Now => new(clock(), utcNow());

    Snapshot Usable
    {
        get
        {
            CheckUsable(false);
            return snapshot;
        }
    }

    void CheckMainThread()
    {
        if (Environment.CurrentManagedThreadId != threadId)
            throw new InvalidOperationException("Networking and lifecycle calls must use the engine's main thread.");
    }

    void Close(Moment now)
    {
        if (Interlocked.Exchange(ref disposed, 1) == 1) return;
        suspended = true;
        transport.SuspendPending();
        worker.Close(() => Finish(now));
    }

    /// A barrier reports the first failure before it that nobody has heard of.
    Task Post(Action<EventProcessor> action, int cost = 0, Moment? moment = null, bool reportSuccess = false,
        bool barrier = false, bool isUrgent = true)
    {
        CheckUsable(false);
        var now = moment ?? Now;
        try { return worker.Post(() => Run(action, now, reportSuccess, barrier), cost, isUrgent); }
        catch (IOException failure) when (reportSuccess)
        {
            operationError = failure.Message;
            throw;
        }
    }
}
