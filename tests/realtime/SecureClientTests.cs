/*
 * Runs a whole EventClient against a PushServer over TLS, through a refused first request, until
 * its events and the country have come through.
 */
namespace Quenbys.Analytics.Tests;

public class SecureClientTests
{
    [Fact]
    public void Whole_client_reports_over_a_secure_connection()
    {
        using var folder = new TestFolder();
        using var certificate = PushServer.MakeCertificate();
        var received = "";
        var answers = 0;
        using var server = new PushServer(request =>
        {
            // The refused body isn't recorded, so its events must be sent again to be seen.
            if (answers++ == 0) return Task.FromResult<string?>(PushServer.Answer("503 Service Unavailable"));
            received += request.Body;
            return Task.FromResult<string?>(PushServer.Ok());
        }, certificate);

        var handler = new SocketsHttpHandler();
        // The self-signed certificate would fail the usual check; this accepts that one
        // certificate and no other.
        handler.SslOptions.RemoteCertificateValidationCallback = (_, shown, _, _) => certificate.Equals(shown);
        using var client = new EventClient(
            new() { Endpoint = server.Address, StorageDirectory = folder.Path, InitialRetrySeconds = 0.1 },
            new("game", "1", folder.Path),
            nativeTransport: new WebRequestTransport(server.Address, 15,
                WebRequestTransport.DefaultStarter(handler, 15)));
        client.Track("coin");
        // Each may come in a batch of its own, and the newest goes first.
        string[] names = ["coin", "first_open", "session_start"];
        // Tick drives the client, so it is called on each round. The country comes from the body
        // of a successful answer.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            client.Tick();
            return client.GetCountry() == "VN" && Array.TrueForAll(names, received.Contains);
        }, TimeSpan.FromSeconds(30)));
        client.Dispose();
        client.Completion.Wait();
        // Compared after Completion, when nothing more is sent. An event that arrived twice would
        // make the list longer.
        Assert.Equal(names, Sorted(TestProcessor.Names(received)));
    }

    static string[] Sorted(string names)
    {
        var all = names.Split(' ');
        Array.Sort(all);
        return all;
    }
}
