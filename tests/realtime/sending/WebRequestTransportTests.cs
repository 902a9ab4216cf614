/*
 * Tests the real transport over a loopback connection. PushServer hands each request to a callback
 * and sends back the raw text it returns, or drops the connection for null. The transport finishes
 * requests on other threads, so the tests poll with Wait before they compare. The recurring
 * question is whether a batch may be sent again: yes if it surely was not accepted, no if it may
 * have arrived.
 */
using System.Net;
using System.Net.Sockets;

namespace Quenbys.Analytics.Tests;

public class WebRequestTransportTests
{
    /// What the server does, and what the client must make of it.
    public static TheoryData<string?, long, bool, bool, string?> Answers => new()
    {
        { PushServer.Ok("COUNTRY:VN\r\n"), 200, true, false, "VN" },
        { PushServer.Ok("country:VN"), 200, true, false, null },
        { PushServer.Ok("COUNTRY:VN" + new string(' ', 55)), 200, true, false, null },
        { PushServer.Answer("204 No Content"), 204, true, false, null },
        { PushServer.Answer("410 Gone"), 410, false, false, null },
        { PushServer.Answer("500 Internal Server Error"), 500, false, false, null },
        { PushServer.Answer("302 Found", header: "Location: http://127.0.0.1:1/\r\n"), 302, false, false, null },
        { null, 0, false, false, null },                   // drops the connection: the batch may have arrived
        { "HTTP/1.1 200 OK\r\nContent-Length: 10\r\nConnection: close\r\n\r\nCOUNTRY:VN", 200, true, false, "VN" },
    };

    /// <summary>
    /// A country counts only behind "COUNTRY:" in capitals, and a line break after it does no harm.
    /// The padded body has 10 + 55 = 65 characters and is too long to be read as one. The redirect
    /// is not followed, so its own status 302 comes back.
    /// </summary>
    [Theory, MemberData(nameof(Answers))]
    public void Answer_is_judged(string? answer, long status, bool success, bool retry, string? country)
    {
        using var server = new PushServer(_ => Task.FromResult(answer));
        using var request = Send(server.Address);
        Wait(() => request.IsDone);
        Assert.Equal((status, success, retry, country),
            (request.StatusCode, request.Succeeded, request.CanRetry, request.CountryCode));
        // The error text begins with the status even after a success, so a text in Error does not
        // mean failure. Succeeded has to be asked.
        Assert.StartsWith($"HTTP {status}: ", request.Error);
    }

    [Fact]
    public void Batch_arrives_as_it_is_with_the_key_and_the_wish_for_a_country()
    {
        PushServer.Request? received = null;
        using var server = new PushServer(request => Task.FromResult<string?>(Keep(request)));
        // %5F is an underscore, so the address already holds resolve_country in another spelling.
        // That one is taken out and the transport's own is put at the end, while %20 and the bare
        // c stay as written.
        var address = server.Address + "?a=%20b&Resolve%5Fcountry=no&c";
        using var request = new WebRequestTransport(address, 15, apiKey: "any key").Send("{\"a\":\"ü\"}\n");
        Wait(() => request.IsDone);
        Assert.Equal("{\"a\":\"ü\"}\n", received!.Body);
        Assert.StartsWith("POST /push?a=%20b&c&resolve_country=true HTTP", received.Head);
        Assert.Contains("X-API-Key: any key\r\n", received.Head);
        Assert.Contains("Content-Type: application/x-ndjson; charset=utf-8\r\n", received.Head);

        // The request is stored before the answer goes out, so it is there once the client reports
        // that it is done.
        string Keep(PushServer.Request request)
        {
            received = request;
            return PushServer.Ok();
        }
    }

    [Fact]
    public void Batch_is_not_repeated_behind_our_back_when_an_old_connection_breaks()
    {
        // Both batches go through one transport, so the second may meet a connection kept from the
        // first. The server drops it without an answer. A silent repeat by the HTTP layer would
        // bring arrived to 3. Interlocked is used because the callbacks may run on different
        // threads.
        var arrived = 0;
        using var server = new PushServer(_ =>
            Task.FromResult(Interlocked.Increment(ref arrived) == 1 ? PushServer.Ok() : null));
        var transport = new WebRequestTransport(server.Address, 15);
        for (var i = 0; i < 2; i++)
        {
            using var request = transport.Send("{}\n");
            Wait(() => request.IsDone);
            Assert.Equal(i == 0, request.Succeeded);
            Assert.False(request.CanRetry);
        }
        Assert.Equal(2, arrived);
    }

    [Fact]
    public void Put_off_batch_is_known_before_the_answer_ends()
    {
        // The header promises 100 bytes that are not sent. The test waits for the status and not
        // for IsDone, and CanRetry has to be right as soon as the status can be seen.
        using var server = new PushServer(_ =>
            Task.FromResult<string?>("HTTP/1.1 503 Service Unavailable\r\nContent-Length: 100\r\n\r\n"));
        using var request = Send(server.Address);
        Wait(() => request.StatusCode == 503);
        Assert.True(request.CanRetry);
    }

    [Fact]
    public void Server_that_never_answers_can_be_given_up()
    {
        // This task never completes, so the end must come from the client: through the limit of
        // one second in the one case and through Abort in the other.
        using var server = new PushServer(_ => new TaskCompletionSource<string?>().Task);
        using var request = Send(server.Address);
        using var impatient = new WebRequestTransport(server.Address, 1).Send("{}\n");
        Wait(() => impatient.IsDone);
        // The request with 15 seconds is still running when the impatient one has ended. The
        // timeout allows no retry, for the server has had the batch.
        Assert.False(request.IsDone || impatient.CanRetry);
        ((IAbortableEventRequest)request).Abort();
        Wait(() => request.IsDone);
        Assert.False(request.Succeeded || request.CanRetry);
    }

    [Fact]
    public void Batch_stays_when_there_is_no_server()
    {
        // Port 0 lets the system choose a free port. Once the listener is closed nobody answers
        // there, so the connection is refused before any of the batch leaves, and a retry is
        // right.
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        var port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Dispose();
        using var request = Send($"http://127.0.0.1:{port}/push");
        Wait(() => request.IsDone);
        Assert.Equal((0, true), (request.StatusCode, request.CanRetry));
    }

    /// <summary>
    /// Half of a surrogate pair has no UTF-8 form. Send throws before it connects, which is why no
    /// server is needed here.
    /// </summary>
    [Fact]
    public void Text_that_cannot_be_sent_never_starts() =>
        Assert.Throws<RequestNotStartedException>(() =>
            new WebRequestTransport("http://127.0.0.1/push", 15).Send("\ud83d"));

    static IEventRequest Send(string address) => new WebRequestTransport(address, 15).Send("{}\n");

    /// <summary>
    /// A condition that is never met fails the test after 30 seconds instead of hanging it. That is
    /// longer than the 15 seconds the requests are given.
    /// </summary>
    static void Wait(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(30)));
}
