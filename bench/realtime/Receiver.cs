using System.Globalization;
using Quenbys.Analytics;
using Quenbys.Analytics.Tests;

namespace Lavafall.Bench.Realtime;

/// `dotnet run -c Release --project bench -- receiver` stands in for the service that the game reports to, and prints
/// each event. The newest batch comes first, so the order is not always that of the times.
static class Receiver
{
    /// Always the same: the game keeps a queue for each address.
    const int Port = 27443;

    [Command("receiver", does: "stands in for the service that the game reports to, and prints what it gets")]
    internal static void Run(string[] words)
    {
        using var certificate = PushServer.MakeCertificate();
        var trusted = Path.Combine(Path.GetTempPath(), "lavafall-receiver.pem");
        File.WriteAllText(trusted, certificate.ExportCertificatePem());
        using var server = new PushServer(request =>
        {
            Print(request.Body);
            return Task.FromResult<string?>(PushServer.Ok());
        }, certificate, Port);
        Console.WriteLine("Start the game with:\n"
            + $"SSL_CERT_FILE={trusted} LAVAFALL_REALTIME_ENDPOINT={server.Address} "
            + "LAVAFALL_REALTIME_API_KEY=any ./play.sh\n");
        Thread.Sleep(Timeout.Infinite);
    }

    static void Print(string batch)
    {
        foreach (var line in batch.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var fields = JsonFields.Load(line);
            var time = DateTimeOffset.FromUnixTimeMilliseconds(fields.GetInteger("_ts") ?? 0).LocalDateTime;
            var (name, session) = (fields.GetString("event_name"), fields.GetInteger("session_number"));
            var (played, country) = (fields.GetInteger("engagement_time_msec") / 1000.0, fields.GetString("geo.country"));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{time:HH:mm:ss.fff}  {name,-16} session {session}  {played,8:0.000} s played  {country}"));
        }
    }
}
