using System.Diagnostics;
using Quenbys.Analytics;
using Quenbys.Analytics.Tests;

namespace Lavafall.Bench.Realtime;

/// What the events client costs the game, and what it can take.
public static class EventsBenchmarks
{
    static readonly Dictionary<string, object?> values = new()
    {
        ["level"] = 12, ["loop_by"] = 0, ["play_type"] = "normal_mode", ["play_index"] = 3, ["is_first"] = true,
        ["feature_active"] = "race,missions", ["play_duration"] = 48.25, ["pin_sequence"] = "pinWater,pinLava,pinCoins",
        ["result"] = "win", ["lose_by"] = null,
    };

    [Benchmark("realtime/track")]
    public static void Track()
    {
        Measure("Track, 10 values", () => { });
        Measure("Track, 10 values, slow disk", () => Thread.Sleep(50));
        var isFull = false;
        Measure("Track, 10 values, full disk", Fill, () => isFull = true);

        void Fill()
        {
            if (isFull) throw new IOException("No space left.");
        }

        static void Measure(string name, Action trouble, Action? begin = null)
        {
            using var folder = new TestFolder();
            using var client = Open(folder, new TestTransport(), trouble);
            client.Ready.Wait();
            begin?.Invoke();
            var times = new double[5000];
            for (var i = -1000; i < times.Length; i++)
            {
                var start = Stopwatch.GetTimestamp();
                try { client.Track("level_end", values); }
                catch (IOException) { }                   // too much is waiting
                if (i >= 0) times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
                client.Tick();
                Thread.SpinWait(20_000);
            }
            Array.Sort(times);
            var (median, late) = (times[times.Length / 2], times[^(times.Length / 100)]);
            Console.WriteLine($"{name,-44}{median,9:0.0} us median{late,9:0.0} us p99");
            Close(client);
        }
    }

    [Benchmark("realtime/frame")]
    public static void Frame()
    {
        using var folder = new TestFolder();
        using var client = Open(folder, new TestTransport());
        client.Ready.Wait();
        Benchmarks.Measure("a frame in which nothing happens", 5000, client.Tick,
            between: () => Thread.SpinWait(20_000));
        Close(client);
    }

    [Benchmark("realtime/queue")]
    public static void Queue()
    {
        const int events = 40_000;
        using var folder = new TestFolder();
        using var client = Open(folder, new TestTransport());
        client.Ready.Wait();
        for (var round = 0; round < 6; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < events; i++) TrackPatiently(client);
            client.PersistAsync().Wait();
            var rate = events / Stopwatch.GetElapsedTime(start).TotalSeconds;
            Console.WriteLine($"{"into the queue and onto the disk",-44}{rate,9:N0} events/s");
        }
        Close(client);
    }

    /// The files must stay below the limit, and the memory level.
    [Benchmark("realtime/refused")]
    public static void Refused()
    {
        const int events = 1_000_000;
        using var folder = new TestFolder();
        using var server = new PushServer(_ => Task.FromResult<string?>(PushServer.Answer("503 Service Unavailable")));
        using var client = Open(folder, new WebRequestTransport(server.Address, 15));
        client.Ready.Wait();
        var largest = 0L;
        for (var i = 1; i <= events; i++)
        {
            TrackPatiently(client);
            if (i % 100 == 0) client.Tick();
            if (i % 10_000 == 0) largest = Math.Max(largest, BytesOfBatches(folder.Path));
            if (i % (events / 5) == 0)
                Console.WriteLine($"{i,10:N0} events refused: {largest / 1048576.0,7:0.00} MB of files at most,"
                    + $"{GC.GetTotalMemory(forceFullCollection: true) / 1048576.0,7:0.0} MB of memory");
        }
        Close(client);
    }

    [Benchmark("realtime/killed")]
    public static void Killed()
    {
        const int kills = 1000;
        var (fault, arrived) = KilledProcess.Kill(kills, (folder, address, life) =>
            new(Benchmarks.Program, [Child, folder, address, $"{life}"]));
        Console.WriteLine($"killed {kills} times, {arrived:N0} events have arrived: "
            + (fault ?? "none twice, none lost but those on their way"));
    }

    const string Child = "realtime/child";

    [Command(Child)]
    internal static void Report(string[] words) => KilledProcess.Report(words[0], words[1], int.Parse(words[2]));

    static void TrackPatiently(EventClient client)
    {
        while (true)
            try
            {
                client.Track("level_end", values);
                return;
            }
            catch (IOException) { Thread.Sleep(1); }
    }

    static long BytesOfBatches(string folder)
    {
        var bytes = 0L;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*.ndjson"))
            try { bytes += file.Length; }
            catch (FileNotFoundException) { }             // sent or pushed out meanwhile
        return bytes;
    }

    static EventClient Open(TestFolder folder, IEventTransport network, Action? trouble = null)
    {
        var host = new AppHost("bench", "1", folder.Path);
        return new(new() { Endpoint = "https://127.0.0.1/push", StorageDirectory = folder.Path }, host,
            (options, transport, clock, utcNow) =>
            {
                IEventStore store = new DiskQueue(options.StorageDirectory!, options.MaxDiskBytes, options.MaxDiskFiles,
                    options.MaxUserPropertiesBytes);
                if (trouble != null) store = Disk.With(store, trouble);
                return new(options, transport, clock, utcNow,
                    new(host.Platform, () => null, DeviceProperties.CreateReader(host), () => new()), store);
            }, network);
    }

    static void Close(EventClient client)
    {
        client.Dispose();
        Task.WaitAny(client.Completion);
    }
}
