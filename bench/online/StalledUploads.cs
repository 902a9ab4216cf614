using System.Diagnostics;
using System.Linq;
using System.Net.Sockets;
using System.Text;
using Lavafall.Online;

namespace Lavafall.Bench.Online;

/// What somebody without an account can do to the server: 200 connections, each from an address of its own, begin to
/// upload a file with a made-up token, stall, and come again when they are thrown out. The server may not grow beyond
/// 150 MB, and answers players meanwhile.
static class StalledUploads
{
    const int Attackers = 200, Players = 10, LargestMegabytes = 150;
    static readonly TimeSpan siege = TimeSpan.FromSeconds(20);

    [Benchmark("online.stalled uploads")]
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var server = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Lavafall.Server"),
            ["--urls=http://127.0.0.1:0", $"--Data={folder}/online.db"]) { RedirectStandardOutput = true })!;
        try { Besiege(server).Wait(); }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    }

    static async Task Besiege(Process server)
    {
        const string mark = "listening on: ";
        var line = "";
        while (!line.Contains(mark))
            line = await server.StandardOutput.ReadLineAsync() ?? throw new IOException("The server has ended.");
        var address = new Uri(line[(line.IndexOf(mark, StringComparison.Ordinal) + mark.Length)..]);
        _ = server.StandardOutput.ReadToEndAsync();

        using var client = new OnlineClient(address.AbsoluteUri);
        var tokens = new string[Players];
        for (var i = 0; i < Players; i++) tokens[i] = (await client.Accounts.Create()).Token;
        Benchmarks.Report("online.players alone", await Play(client, tokens, siege / 4), 0);
        server.Refresh();
        var before = server.PeakWorkingSet64 >> 20;

        using var end = new CancellationTokenSource();
        var uploads = new Task[Attackers];
        for (var i = 0; i < Attackers; i++)
        {
            var sender = $"203.0.113.{i}";
            uploads[i] = Task.Run(() => Upload(address, sender, end.Token));
        }
        Benchmarks.Report("online.players under 200 stalled uploads", await Play(client, tokens, siege), 0);
        await end.CancelAsync();
        await Task.WhenAll(uploads);
        server.Refresh();
        var most = server.PeakWorkingSet64 >> 20;
        Console.WriteLine($"    {before} MB before, at most {most} MB meanwhile; {LargestMegabytes} are allowed");
    }

    static async Task<double[]> Play(OnlineClient client, string[] tokens, TimeSpan length)
    {
        var start = Stopwatch.GetTimestamp();
        var each = await Task.WhenAll(tokens.Select((token, i) => Task.Run(async () =>
        {
            var times = new List<double>();
            while (Stopwatch.GetElapsedTime(start) < length)
            {
                var asked = Stopwatch.GetTimestamp();
                await client.Scores.Submit(token, "WEEKLY_RANK", i);
                times.Add(Stopwatch.GetElapsedTime(asked).TotalMilliseconds);
                await Task.Delay(2000);             // the server lets a player change something once a second
            }
            return times;
        })));
        return [.. each.SelectMany(times => times)];
    }

    /// Sends what the server takes, all but the last byte, and waits.
    static async Task Upload(Uri address, string sender, CancellationToken end)
    {
        var body = new byte[SavedFile.LongestContent - 1];
        while (!end.IsCancellationRequested)
            try
            {
                using var connection = new TcpClient(address.Host, address.Port);
                var stream = connection.GetStream();
                await stream.WriteAsync(Encoding.ASCII.GetBytes(
                    $"PUT /files/{SavedFile.Name} HTTP/1.1\r\nHost: {address.Authority}\r\nFile-Version: 0\r\n"
                    + $"X-Forwarded-For: {sender}\r\nAuthorization: Bearer {Guid.NewGuid():N}{Guid.NewGuid():N}\r\n"
                    + $"Content-Length: {SavedFile.LongestContent}\r\n\r\n"), end);
                await stream.WriteAsync(body, end);
                while (await stream.ReadAsync(body, end) > 0) { }
            }
            catch (Exception over) when (over is IOException or SocketException or OperationCanceledException) { }
    }
}
