/*
 * Checks the transport that stands between a worker and the network. Its Send only puts a batch in
 * place; Pump starts it, watches the time limit and carries the answer back to the waiting
 * request. The helper Send does both steps, and the tests pump again after every change to the
 * fake network or the clock. There is room for one request at a time, so it must be disposed of
 * before the next Send.
 */
namespace Quenbys.Analytics.Tests;

public class MainThreadTransportTests
{
    readonly TestTransport network = new();
    readonly MainThreadTransport transport;
    /// <summary>
    /// The transport reads this field through the lambda, so assigning to it moves the clock for
    /// the next Pump.
    /// </summary>
    double seconds;

    public MainThreadTransportTests() => transport = new(network, 15, () => seconds);

    IEventRequest Send()
    {
        var request = transport.Send("batch");
        transport.Pump();
        return request;
    }

    [Theory]
    [InlineData(200, true, false)]
    [InlineData(503, false, true)]
    [InlineData(500, false, false)]
    public void Answer_reaches_the_worker(long status, bool success, bool retry)
    {
        var request = Send();
        Assert.False(request.IsDone);
        network.Sent[0].Answer(status, "VN");
        transport.Pump();
        // The network names "VN" in all three cases, but the country is passed on only with a
        // success.
        Assert.Equal((true, success, retry, status, success ? "VN" : null),
            (request.IsDone, request.Succeeded, request.CanRetry, request.StatusCode, request.CountryCode));
        // The network's request is released once its answer has been copied, though the worker
        // still holds its own.
        Assert.True(network.Sent[0].Released);
    }

    [Fact]
    public void Server_that_puts_off_is_understood_before_its_body_ends()
    {
        var request = Send();
        // Only the status is set and the network's request is not done. A 503 is enough to finish
        // the worker's request, so the batch can be put back without waiting for the body.
        network.Sent[0].StatusCode = 503;
        transport.Pump();
        Assert.True(request is { IsDone: true, CanRetry: true });
    }

    [Fact]
    public void Client_that_is_no_longer_wanted_sends_nothing_more()
    {
        var request = Send();
        // A 410 disables the transport and drops this batch. Later batches end at once and may be
        // retried, since they never reached the network; that is why Sent keeps a single entry.
        network.Sent[0].StatusCode = 410;
        transport.Pump();
        Assert.True(transport.Disabled && request is { IsDone: true, CanRetry: false });
        request.Dispose();
        Assert.True(Send() is { IsDone: true, CanRetry: true, Error: "Request canceled before sending." });
        Assert.Single(network.Sent);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Request_that_takes_too_long_is_given_up(bool endsWhenAborted)
    {
        var request = Send();
        // At the limit of 15 seconds the request is aborted but not yet reported. It ends when the
        // network ends it, or one second later if the network stays silent, with the same error
        // either way.
        seconds = 15;
        transport.Pump();
        Assert.True(network.Sent[0].Aborted);
        if (endsWhenAborted) network.Sent[0].Answer(0);
        else seconds = 16;
        transport.Pump();
        Assert.True(request is { IsDone: true, CanRetry: false, Error: "Event request timed out." });
    }

    [Fact]
    public void Next_batch_waits_for_the_release_of_the_last()
    {
        var request = Send();
        // The refusal says that nothing was started, so the caller can keep its batch. Disposing
        // of the first request makes room, and the network's part is released by the next Pump.
        Assert.Throws<RequestNotStartedException>(() => transport.Send("next"));
        request.Dispose();
        Send();
        Assert.True(network.Sent[0].Released);
        Assert.Equal(2, network.Sent.Count);
    }

    [Fact]
    public void Only_the_last_suspension_can_be_lifted()
    {
        var request = Send();
        // The batch already on the network is cut off and may not be retried, because it could
        // have arrived.
        var first = transport.Suspend();
        Assert.True(request is { IsDone: true, CanRetry: false } && network.Sent[0].Released);
        request.Dispose();
        var second = transport.Suspend();
        // A newer suspension has made this token worthless. The transport stays suspended, so the
        // next batch ends with a retry allowed and without reaching the network.
        transport.Resume(first);
        request = Send();
        Assert.True(request is { IsDone: true, CanRetry: true });
        request.Dispose();
        transport.Resume(second);
        Send();
        // These are the first batch and the one after the right token; the one sent in between is
        // missing.
        Assert.Equal(2, network.Sent.Count);
    }
}
