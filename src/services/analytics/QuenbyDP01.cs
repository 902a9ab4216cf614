/*
 * Two strands start after consent. KeepReporting holds an events client open and replaces it when
 * it ends, while WaitRemoteConfigFetchComplete waits a limited time for remote values and the
 * country, then calls Request. Request builds the address, SendRequest fetches the answer, and
 * Apply writes the intervals to the shared variables and reports the segment. The event
 * callRequestDP01Event can ask again later; isCountryKnown and isRequesting decide whether that
 * goes out. Destroying the component cancels `end`, which stops the waits and a running request.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;
using Quenbys.Analytics;

namespace Orvane.Tracking;

/// Starts the events client once the player has answered the privacy notice, and asks a service to which group of
/// players he belongs: that tells how often an ad may come between two levels. Without an answer, the intervals stay as
/// they are.
public class QuenbyDP01 : GameComponent
{
    const float Patience = 10, SecondsToNewClient = 60;
    const string UnknownCountry = "__";

    [Designer] StringVariable remoteConfigProxyServerUrl, remoteConfigIsApplyDP01Rule;
    [Designer] BoolVariable remoteConfigIsFetchCompleted;
    [Designer] FloatVariable firstInterEcpmVariable;
    [Designer] StringVariable interstitialIntervalTimes, interstitialIntervalLevels;
    [Designer] StringVariable userPseudoIdVariable;
    [Designer] ScriptableEventNoParam callRequestDP01Event;

    readonly CancellationTokenSource end = new();
    bool isCountryKnown, isRequesting, isTroubleTold;

    // The last answer.
    public float IntervalSeconds { get; set; } = 30;
    public float IntervalLevels { get; set; } = 2;
    public string RealtimeSegment { get; set; } = "";
    public string RealtimeVariant { get; set; } = "";

    protected override void OnCreated() => Listen(callRequestDP01Event, Request);

    protected override void OnStarted() => Begin().Forget();

    protected override void OnDestroyed() => end.Cancel();

    async Task Begin()
    {
        var endpoint = ServiceSettings.Text("realtime_endpoint");
        // Without an endpoint no client starts, so isCountryKnown stays false and Request returns
        // early whenever it is raised.
        if (endpoint == "") return;
        await TrackingConsent.Given.WaitAsync(end.Token);
        await Task.Run(EventClient.WarmUp, end.Token);
        KeepReporting(endpoint, ServiceSettings.Text("realtime_api_key")).Forget();
        StartRoutine(WaitRemoteConfigFetchComplete());
    }

    /// A client that can't start or had to close, as for a full disk or a second game on the folder, gets a successor.
    async Task KeepReporting(string endpoint, string apiKey)
    {
        // The pause stands in the loop's last clause: the first attempt starts at once, and each
        // later one 60 seconds after a failure or a closed client. Cancellation isn't caught
        // below, so it ends the loop.
        for (; ; await Frames.Seconds(SecondsToNewClient, end.Token))
            try
            {
                QuenbysTracker.Init(endpoint, apiKey);
                await QuenbysTracker.Ready.WaitAsync(end.Token);
                StartRoutine(WaitCountryFetchComplete());
                // WhenAny finishes normally even if Completion has failed, so a client's end leads
                // to the next round without an exception; cancelling `end` still throws.
                await Task.WhenAny(QuenbysTracker.Completion).WaitAsync(end.Token);
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                Tell(failure);
                if (failure is ArgumentException) return;         // settings that never work
            }
    }

    /// The server tells it with its first answer.
    IEnumerator WaitCountryFetchComplete()
    {
        // Looks up to ten times, a second apart. Once the country is known, the routine of a later
        // client ends at once.
        for (var waited = 0; waited < Patience && !isCountryKnown; waited++)
        {
            isCountryKnown = GetCountry() != UnknownCountry;
            if (!isCountryKnown) yield return Wait.Seconds(1);
        }
    }

    IEnumerator WaitRemoteConfigFetchComplete()
    {
        var waited = 0f;
        while (waited < Patience && !(remoteConfigIsFetchCompleted.Value && isCountryKnown))
        {
            waited += Time.Delta;
            yield return null;
        }
        // Also reached when patience has run out. Request then refuses if the country is missing,
        // but goes on with the variables as they are if just the remote values are late.
        Request();
    }

    public void Request()
    {
        // A call during a running request is dropped, not queued.
        if (!isCountryKnown || isRequesting || !remoteConfigIsApplyDP01Rule.As<bool>()) return;
        var country = GetCountry();
        if (country == UnknownCountry) return;
        // Zero is sent as -1, while 2.5 goes out as 2.5.
        var ecpm = firstInterEcpmVariable.Value == 0 ? -1 : firstInterEcpmVariable.Value;
        SendRequest($"{remoteConfigProxyServerUrl.Value}?uid={Uri.EscapeDataString(userPseudoIdVariable.Value)}"
            + $"&country={Uri.EscapeDataString(country)}&first_inter_ecpm={Text(ecpm)}").Forget();
    }

    /// The win screen may ask when the client has closed.
    string GetCountry()
    {
        try { return QuenbysTracker.GetCountry(); }
        catch (Exception failure)
        {
            Tell(failure);
            return UnknownCountry;
        }
    }

    void Tell(Exception trouble)
    {
        // One flag serves failed clients and failed country lookups alike, so repeated attempts
        // don't fill the log.
        if (!isTroubleTold) Log.Warning("Lỗi analytics: " + trouble.Message, this);
        isTroubleTold = true;
    }

    async Task SendRequest(string address)
    {
        // Set before the first await, so a second Request in the same frame already sees it;
        // `finally` clears it on success and failure.
        isRequesting = true;
        try
        {
            Apply(SegmentReply.Read(await SecureRequest.Send(HttpMethod.Get, address,
                request => request.Headers.Accept.Add(new("application/json")), end.Token)));
        }
        catch (JsonException failure) { Log.Error("[Quenby] Parse error: " + failure.Message, this); }
        catch (Exception failure) when (!end.IsCancellationRequested)
        {
            // The filter asks `end`, not the exception type: a timeout is also a cancellation, but
            // is logged here with status 0.
            var status = (int?)(failure as HttpRequestException)?.StatusCode ?? 0;
            Log.Warning($"[Quenby] Request failed: {failure.Message}, HTTP {status}. Using baseline config.", this);
        }
        finally { isRequesting = false; }
    }

    void Apply(SegmentReply? reply)
    {
        // A missing config, or seconds of zero or less, leaves both intervals and the segment as
        // they were.
        if (reply?.Config is not { IntervalSeconds: > 0 } config)
        {
            Log.Warning("[Quenby] Invalid response. Using baseline config.", this);
            return;
        }
        (RealtimeSegment, RealtimeVariant) = (reply.RealtimeSegment ?? "", reply.RealtimeVariant ?? "");
        (IntervalSeconds, IntervalLevels) = (config.IntervalSeconds, config.IntervalLevels);
        var (seconds, levels) = (Text(IntervalSeconds), Text(IntervalLevels));
        Log.Info($"[Quenby] Interval={seconds}, IntervalLevels={levels}, "
            + $"Segment={RealtimeSegment}, Variant={RealtimeVariant}");
        (interstitialIntervalTimes.Value, interstitialIntervalLevels.Value) = (seconds, levels);
        TrackingUtil.SetUserSegmentProperty(RealtimeSegment, RealtimeVariant);
    }

    /// <summary>
    /// Invariant, so that 2.5 doesn't become "2,5" in an address or a shared variable on some
    /// devices.
    /// </summary>
    static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
}
