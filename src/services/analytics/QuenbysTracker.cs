/*
 * Holds the game's one EventTracker and hands calls on to its client. Init has to come first:
 * Current throws until then, and again after Reset. Ready and Completion belong to the client of
 * the moment, so whoever waits for them must fetch them anew after another Init, as
 * QuenbyDP01.KeepReporting does in each round.
 */
using Values = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace Quenbys.Analytics;

/// The way to the events client of the running game.
public static class QuenbysTracker
{
    [PerGame] static EventTracker? tracker;
    [PerGame] static string? initializedEndpoint, initializedApiKey;

    /// Starts the client. Once more with the same address and key does nothing; once it has closed, a new one starts.
    public static void Init(string endpoint, string apiKey, Values? initialUserProperties = null)
    {
        ArgumentNullException.ThrowIfNull(apiKey);
        // Built before the tracker is touched, so an exception here leaves a running client as it
        // was.
        var options = new EventOptions { Endpoint = endpoint, ApiKey = apiKey }.Snapshot();
        if (tracker is { Client: var old })
        {
            // The client counts as running while its tracker exists, Ready hasn't failed and
            // Completion is open. The same address and key then return early, and
            // initialUserProperties is ignored; another pair throws.
            if (!tracker.IsMissing() && !old.Ready.IsFaulted && !old.Completion.IsCompleted)
            {
                if (endpoint == initializedEndpoint && apiKey == initializedApiKey) return;
                throw new InvalidOperationException(
                    "QuenbysTracker is already initialized with a different endpoint or API key.");
            }
            // A client that is no longer usable but hasn't completed blocks its successor, so two
            // don't overlap.
            if (!old.Completion.IsCompleted)
                throw new InvalidOperationException("Wait for QuenbysTracker.Completion before initializing again.");
            tracker.Alive()?.SceneObject.Destroy();
        }
        options.InitialUserProperties = initialUserProperties;
        // The fields change together after Create has succeeded. If it throws, they still hold the
        // old, completed client, and a later Init can try again.
        var created = EventTracker.Create(options);
        created.SceneObject.Name = "Quenbys Analytics";
        (initializedEndpoint, initializedApiKey, tracker) = (endpoint, apiKey, created);
    }

    public static EventTracker Current =>
        tracker ?? throw new InvalidOperationException("Call QuenbysTracker.Init before using analytics.");

    static IEventClient Client => Current.Client;

    public static string? LastError => Client.LastError;
    public static long FirstOpenTimestamp => Client.FirstOpenTimestamp;
    public static Task Ready => Client.Ready;
    public static Task Completion => Client.Completion;
    public static string? GetDeviceModel() => Client.GetDeviceModel();
    public static string? GetUserPseudoId() => Client.GetUserPseudoId();
    public static string GetCountry() => Client.GetCountry();

    public static void Record(string eventName, Values? values = null) =>
        Client.Track(eventName, values ?? new Dictionary<string, object?>());

    public static void SetUserProperties(Values values) => Client.SetUserProperties(values);
    public static void SetUserProperties(params (string Key, object? Value)[] values) =>
        Client.SetUserProperties(values);
    /// <summary>
    /// Variants, segments and personalizations are plain user properties under fixed names. A Set
    /// method passes the names as the value, and its Reset counterpart passes null.
    /// </summary>
    public static void SetVariants(IEnumerable<string> names) => SetUserProperties(("realtime_variants", names));
    public static void ResetVariants() => SetUserProperties(("realtime_variants", null));
    public static void SetSegments(IEnumerable<string> names) => SetUserProperties(("realtime_segments", names));
    public static void ResetSegments() => SetUserProperties(("realtime_segments", null));
    public static void SetPersonalizations(IEnumerable<string> names) =>
        SetUserProperties(("realtime_personalizations", names));
    public static void ResetPersonalizations() => SetUserProperties(("realtime_personalizations", null));

    public static void RefreshDeviceProperties() => Client.RefreshDeviceProperties();
    public static void Persist() => Client.Persist();
    public static Task PersistAsync() => Client.PersistAsync();
    /// <summary>
    /// Goes to the tracker itself, not to its client as the calls above do.
    /// </summary>
    public static void Flush() => Current.Flush();

    /// Forgets the tracker, which goes on by itself.
    public static void Reset() => (tracker, initializedEndpoint, initializedApiKey) = (null, null, null);
}
