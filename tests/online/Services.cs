/*
 * Provides the tests with services on SQLite, PostgreSQL or HTTP, and with what they need to check
 * them. One Services is shared by the whole collection, whose tests run one after another, so its
 * count and clock need no lock. Open raises the count, which names both the SQLite file and the
 * PostgreSQL database. Database, SameDatabase and Serve go by the current count, so a test calls
 * Open first.
 */
using System.Reflection;
using Lavafall.Online.Server;
using Microsoft.AspNetCore.Builder;
using Xunit.Sdk;

namespace Lavafall.Online.Tests;

public enum Place { Sqlite, Postgres, Http }

/// Every rule holds in both databases and over HTTP: a test with these three marks runs in each of them.
public class OnSqliteAttribute() : PlaceAttribute(Place.Sqlite);

public class OnHttpAttribute() : PlaceAttribute(Place.Http);

public class OnPostgresAttribute : PlaceAttribute
{
    public OnPostgresAttribute() : base(Place.Postgres)
    {
        // A mark with Skip set is reported as skipped instead of failing.
        if (!PostgresProcess.IsInstalled) Skip = "PostgreSQL isn't installed here (Debian: apt-get install postgresql).";
    }
}

public abstract class PlaceAttribute(Place place) : DataAttribute
{
    public override IEnumerable<object[]> GetData(MethodInfo testMethod) => [[place]];
}

/// Opens empty services, each with a clock that only the test moves.
public sealed class Services : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-online-").FullName;
    readonly List<IOnlineService> opened = [];
    readonly List<WebApplication> servers = [];
    /// <summary>
    /// Started by the first test that needs it, so the others run without PostgreSQL.
    /// </summary>
    readonly Lazy<PostgresProcess> postgres = new(() => new PostgresProcess(isSafe: false));
    int count;

    internal Clock Clock { get; } = new();

    /// Where the SQLite file of the service opened last is.
    internal string File => Path.Combine(folder, $"{count}.db");

    internal async Task<IOnlineService> Open(Place place)
    {
        count++;
        // The high limits keep the server from refusing tests that send a lot, such as 120 scores
        // from twelve players at once.
        IOnlineService service = place == Place.Http
            ? new OnlineClient(await Serve("--SignInsPerMinute=1000", "--ChangesPerMinute=1000"))
            : await OnlineStore.Open(await Database(place), Clock);
        opened.Add(service);
        return service;
    }

    internal async Task<Database> Database(Place place)
    {
        if (place == Place.Sqlite) return SameDatabase(place);
        using var source = Npgsql.NpgsqlDataSource.Create(postgres.Value.Address);
        await using var command = source.CreateCommand($"CREATE DATABASE test{count}");
        await command.ExecuteNonQueryAsync();
        return SameDatabase(place);
    }

    /// That of the service opened last, beside it.
    internal Database SameDatabase(Place place) => place == Place.Sqlite
        ? new SqliteDatabase(File)
        : new PostgresDatabase(postgres.Value.Address.Replace("Database=postgres", $"Database=test{count}"));

    /// The address of a new server.
    internal async Task<string> Serve(params string[] settings)
    {
        // Port 0 lets the system choose a free one, so Urls tells the real address only after
        // StartAsync.
        var server = await OnlineServer.Build(
            ["--urls=http://127.0.0.1:0", $"--Data={File}", "--Logging:LogLevel:Default=Error", .. settings], Clock);
        servers.Add(server);
        await server.StartAsync();
        return server.Urls.First();
    }

    public void Dispose()
    {
        // Users go before what they use: clients and stores, then servers, then PostgreSQL, and
        // last the folder with the files.
        foreach (var service in opened) service.Dispose();
        foreach (var server in servers) server.DisposeAsync().AsTask().Wait();
        if (postgres.IsValueCreated) postgres.Value.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

sealed class Clock : TimeProvider
{
    internal DateTimeOffset Now { get; set; } = new(2027, 3, 10, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;
}

[CollectionDefinition("services")]
public class ServicesCollection : ICollectionFixture<Services>;

static class Failing
{
    /// <summary>
    /// ThrowsAsync wants exactly an OnlineException; a derived or other exception fails the test.
    /// </summary>
    internal static async Task With(OnlineFailure failure, Func<Task> call) =>
        Assert.Equal(failure, (await Assert.ThrowsAsync<OnlineException>(call)).Failure);
}
