using System.Diagnostics;
using System.Linq;
using Lavafall.Online;
using Lavafall.Online.Server;
using Lavafall.Online.Tests;

namespace Lavafall.Bench.Online;

/// Leaderboards of a million players, 300,000 of them with one score: in both databases, and over HTTP with 50 clients
/// at once. Each request may take 10 ms at the 95th percentile.
static class OnlineBenchmarks
{
    const int Players = 1_000_000, Clients = 50, Runs = 500;
    const string Table = "ALL_TIME_RANK", Weekly = "WEEKLY_RANK";

    [Benchmark("online.sqlite")]
    public static void Sqlite()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        try
        {
            var file = Path.Combine(folder, "online.db");
            Measure("sqlite", () => new SqliteDatabase(file), $"--Data={file}").Wait();
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Benchmark("online.postgres")]
    public static void Postgres()
    {
        using var postgres = new PostgresProcess(isSafe: true);
        Measure("postgres", () => new PostgresDatabase(postgres.Address), $"--Postgres={postgres.Address}").Wait();
    }

    static async Task Measure(string name, Func<Database> open, string setting)
    {
        using (var database = open()) await MadeUpPlayers.Fill(database, Players);
        using (var store = await OnlineStore.Open(open()))
        {
            var (token, _) = await store.Accounts.Create();
            foreach (var (what, request) in Requests)
                Report($"online.{name}.{what}", await Times(store, token, request, Runs));
        }

        await using var server = await OnlineServer.Build(["--urls=http://127.0.0.1:0", setting,
            "--Logging:LogLevel:Default=Error", "--RequestsPerMinute=1000000", "--SignInsPerMinute=1000000",
            "--ChangesPerMinute=1000000"]);
        await server.StartAsync();
        using var client = new OnlineClient(server.Urls.First());
        var tokens = new string[Clients];
        for (var i = 0; i < Clients; i++) tokens[i] = (await client.Accounts.Create()).Token;
        foreach (var (what, request) in Requests)
        {
            var start = Stopwatch.GetTimestamp();
            var each = await Task.WhenAll(Array.ConvertAll(tokens,
                token => Task.Run(() => Times(client, token, request, Runs / 5))));
            var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            Report($"online.{name}.http50.{what}", [.. each.SelectMany(times => times)]);
            Console.WriteLine($"    {Clients * Runs / 5 / seconds:N0} a second");
        }
    }

    static readonly (string, Func<IOnlineService, string, int, Task>)[] Requests =
    [
        ("submission", (service, token, i) => service.Scores.Submit(token, Weekly, i % 3 == 0 ? 12 : i)),
        ("all-time submission", (service, token, i) => service.Scores.Submit(token, Table, i)),
        ("own rank", (service, token, _) => service.Scores.Own(token, Table)),
        ("top 100", (service, token, _) => service.Scores.Page(token, Table, 0, 100)),
        ("100 from 10,000 on", (service, token, _) => service.Scores.Page(token, Table, 10_000, 100)),
    ];

    static async Task<double[]> Times(
        IOnlineService service, string token, Func<IOnlineService, string, int, Task> request, int runs)
    {
        for (var i = 0; i < 10; i++) await request(service, token, i);
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            await request(service, token, i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times;
    }

    static void Report(string name, double[] times) => Benchmarks.Report(name, times, 0);
}
