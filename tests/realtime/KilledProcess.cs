using System.Diagnostics;

namespace Quenbys.Analytics.Tests;

/// Kills a client in the middle of its work, again and again in one folder, and then counts what has arrived. For the
/// tests, and a thousand times for `bench -- realtime/killed`.
static class KilledProcess
{
    const int NumbersPerLife = 1_000_000;

    /// Rushes leave more behind than is sent meanwhile, and a full queue pushes out the oldest. So what waits on the disk
    /// is taken from there now and then.
    const int LivesBetweenCollections = 10;

    /// What the killed process does: it reports numbers, and says up to which they are on the disk. Every other life is
    /// a rush, in which full batches go to the disk side by side.
    internal static void Report(string folder, string address, int life)
    {
        var (random, isRush) = (new Random(life), life % 2 == 0);
        using var client = Open(folder, address);
        client.Ready.Wait();
        for (var number = life * NumbersPerLife; ; number++)
        {
            client.Track("number", ("number", number));
            if (!isRush)
            {
                client.Tick();
                if (random.Next(20) == 0) Thread.Sleep(1);
            }
            if (isRush ? number % 800 != 799 : random.Next(30) != 0) continue;
            client.PersistAsync().Wait();
            Console.WriteLine(number);
        }
    }

    /// Gives what was found wrong, or none, and how many numbers there were.
    internal static (string? Fault, int Arrived) Kill(int times, Func<string, string, int, ProcessStartInfo> start)
    {
        var folder = Directory.CreateTempSubdirectory("realtime-").FullName;
        var (arrived, onTheirWay) = (new HashSet<long>(), new HashSet<long>());
        var (fault, requests) = ((string?)null, 0);
        using var server = new PushServer(request => Task.FromResult<string?>(Receive(request.Body)));
        var random = new Random(1);
        var saved = new int[times + 1];
        for (var life = 1; life <= times && fault == null; life++)
        {
            saved[life] = ReportUntilKilled(start(folder, server.Address, life), random.Next(100));
            foreach (var batch in Directory.GetFiles(Events(folder), "sending-*"))
                onTheirWay.UnionWith(Numbers(File.ReadAllText(batch)));
            if (life % LivesBetweenCollections == 0) Collect();
        }
        DeliverTheRest(folder, server.Address);
        var count = arrived.Count;
        arrived.UnionWith(onTheirWay);
        for (var life = 1; life <= times; life++) fault ??= FindLoss(arrived, life, saved[life]);
        if (fault == null) Directory.Delete(folder, recursive: true);
        return (fault, count);

        // Every fourth batch is put off, and so has not arrived.
        string Receive(string batch)
        {
            lock (arrived)
            {
                if (++requests % 4 == 0) return PushServer.Answer("503 Service Unavailable");
                Count(batch);
                return PushServer.Ok();
            }
        }

        void Collect()
        {
            foreach (var batch in Directory.GetFiles(Events(folder), "pending-*"))
            {
                lock (arrived) Count(File.ReadAllText(batch));
                File.Delete(batch);
            }
        }

        void Count(string batch)
        {
            foreach (var number in Numbers(batch))
                if (!arrived.Add(number)) fault = $"{number} has arrived twice.";
        }
    }

    static string Events(string folder) => Path.Combine(folder, "events");

    static IEnumerable<long> Numbers(string batch)
    {
        foreach (var line in batch.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            if (JsonFields.Load(line).GetInteger("number") is { } number) yield return number;
    }

    static EventClient Open(string folder, string address) => new(
        new()
        {
            Endpoint = "https://127.0.0.1/push", StorageDirectory = Events(folder),
            FlushIntervalSeconds = 0.005, InitialRetrySeconds = 0.01, MaxRetrySeconds = 0.01,
        }, new("test", "1", folder), nativeTransport: new WebRequestTransport(address, 15));

    /// The last number that was on the disk for sure; -1 when there was none.
    static int ReportUntilKilled(ProcessStartInfo start, int milliseconds)
    {
        start.RedirectStandardOutput = true;
        using var process = Process.Start(start)!;
        var first = process.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        process.Kill();
        var lines = (first + "\n" + process.StandardOutput.ReadToEnd()).Split('\n');
        process.WaitForExit();
        return first == null ? -1 : int.Parse(lines[^2]);  // what follows the last line end may be cut off
    }

    static void DeliverTheRest(string folder, string address)
    {
        using var client = Open(folder, address);
        client.Ready.Wait();
        while (Directory.GetFiles(Events(folder), "*.ndjson").Length > 0)
        {
            client.Tick();
            Thread.Sleep(1);
        }
        client.Dispose();
        client.Completion.Wait();
    }

    /// Of what was on the disk, only the batch that was being sent from memory may be missing: numbers in a row.
    static string? FindLoss(HashSet<long> arrived, int life, int saved)
    {
        if (saved < 0) return $"Process {life} has not started.";
        var missing = new List<int>();
        for (var number = life * NumbersPerLife; number <= saved; number++)
            if (!arrived.Contains(number)) missing.Add(number);
        return missing.Count == 0 || missing.Count <= 100 && missing[^1] - missing[0] == missing.Count - 1
            ? null : $"{missing.Count} numbers from {missing[0]} to {missing[^1]} were on the disk and are lost.";
    }
}
