/*
 * Builds an event as JSON and posts it through SecureRequest. LogEventToQuenby assembles it and
 * checks address and consent; the two Post methods send it, one without waiting and one as a
 * routine that logs the outcome. Both rest on PostSafely, which returns a failure as a value
 * instead of throwing.
 */
using System.Collections;
using System.Text;
using System.Text.Json;

namespace Orvane.Tracking;

/// Posts a single event at once, without the events client: it isn't kept when it can't go out.
public class TrackingQuenby : GameComponent
{
    public void LogEventToQuenby(string eventName, Dictionary<string, object?> param)
    {
        var @event = new OrderedDictionary<string, object?>
            { ["_ts"] = GetCurrentTimeMillis(), ["event_name"] = eventName };
        // Add throws on a name that is already there, so `param` must not contain "_ts" or
        // "event_name".
        foreach (var (name, value) in param) @event.Add(name, value);
        // Nulls are taken out: level = 3 and reason = null leave just level beside the two fixed
        // fields.
        foreach (var (name, value) in param)
            if (value == null) @event.Remove(name);
        // Consent is checked, not awaited: an event from before the answer is dropped.
        if (ServiceSettings.Text("ingest_endpoint") is not "" and var endpoint && TrackingConsent.Given.IsCompleted)
            PostRequestToQuenbyTest(endpoint, ServiceSettings.Text("ingest_api_key"), JsonSerializer.Serialize(@event));
    }

    /// Nobody hears whether it has arrived.
    public void PostRequestToQuenbyTest(string url, string apiKey, string jsonPayload) =>
        _ = PostSafely(url, apiKey, jsonPayload);

    /// A routine that ends with the answer.
    public IEnumerator PostRequestToQuenby(string url, string apiKey, string jsonPayload)
    {
        var posting = PostSafely(url, apiKey, jsonPayload);
        while (!posting.IsCompleted) yield return null;
        // Doesn't block, since the loop has seen the task complete.
        var (answer, failure) = posting.Result;
        if (failure == null) Log.Info($"[Quenby] Event '{jsonPayload}' sent successfully: {answer}");
        else Log.Error($"[Quenby] Failed to send event '{jsonPayload}': {failure.Message}");
    }

    public long GetCurrentTimeMillis() => new DateTimeOffset(Calendar.UtcNow).ToUnixTimeMilliseconds();

    static async Task<(string Answer, Exception? Failure)> PostSafely(string url, string apiKey, string jsonPayload)
    {
        // Also catches what Send throws at once for an address without https.
        try
        {
            return (await SecureRequest.Send(HttpMethod.Post, url, request =>
            {
                request.Headers.TryAddWithoutValidation("X-API-KEY", apiKey);
                request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(jsonPayload))
                    { Headers = { ContentType = new("application/json") } };
            }), null);
        }
        catch (Exception failure) { return ("", failure); }
    }
}
