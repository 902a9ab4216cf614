/*
 * Reports ad impressions, revenue and completion to analytics, and impressions to the attribution
 * service too. TrackAdImpression also keeps running counts and sums through Data, which
 * Track10ImpressionCheckpoint reports and clears at the tenth impression. The other methods keep
 * no state and leave the platform check to TrackFirebase.
 */
using Orvane.Tracking;

namespace Orvane;

/// What advertisements have shown and earned. The sum of every ten impressions is an event of its own.
public static partial class TrackingUtil
{
    const int ImpressionsInSum = 10;

    public static void TrackAdImpression(string ad_format, string? ad_platform, string? ad_network, string? placement,
        double ad_value)
    {
        // Checked here as well as in TrackFirebase: otherwise the sums would grow and be cleared
        // although their event isn't sent.
        if (!ServiceSettings.SimulateMobile) return;
        TrackFirebase("ad_impression_db", new("ad_format", ad_format), new("ad_platform", ad_platform),
            new("ad_network", ad_network), new("placement", placement), new("value", ad_value));
        Track10ImpressionCheckpoint("key10AdsImpressionCount", "key10AdsImpressionValue",
            "ad_impression_10_reached", ad_value, ImpressionsInSum);
        // An interstitial counts in both sums, under separate keys. After ten impressions, four of
        // them "INTER", the general event goes out and the interstitial count stands at 4.
        if (ad_format is "INTER" or "inter")
            Track10ImpressionCheckpoint("key10AdsInterImpressionCount", "key10AdsInterImpressionValue",
                "ad_impression_10_inter_reached", ad_value, ImpressionsInSum);
        AttributionEvents.Track("ad_impression");
        if (ad_format is "REWARD" or "reward") AttributionEvents.Track("rewarded_impression");
    }

    /// <summary>
    /// Leaves the ten-impression sums alone.
    /// </summary>
    public static void TrackBannerAdImpression(string? ad_format, string? ad_platform, string? ad_network,
        string? placement, double ad_value, string? banner_type) =>
        TrackFirebase("ad_banner_revenue", new("ad_format", ad_format), new("ad_platform", ad_platform),
            new("ad_network", ad_network), new("placement", placement), new("value", ad_value),
            new("currency", "USD"), new("banner_type", banner_type));

    /// `end_type` is "done" or "quit"; `ad_duration` is in milliseconds.
    public static void TrackAdComplete(string? ad_format, string? ad_platform, string? ad_network, string? end_type,
        int ad_duration, string? placement) =>
        TrackFirebase("ad_complete", new("ad_format", ad_format), new("ad_platform", ad_platform),
            new("ad_network", ad_network), new("end_type", end_type), new("ad_duration", ad_duration),
            new("placement", placement));

    /// <summary>
    /// For callers that don't know how the ad ended: the event has no end_type at all, rather than
    /// a null one.
    /// </summary>
    public static void TrackAdComplete(string? ad_format, string? ad_platform, string? ad_network, int ad_duration,
        string? placement) =>
        TrackFirebase("ad_complete", new("ad_format", ad_format), new("ad_platform", ad_platform),
            new("ad_network", ad_network), new("ad_duration", ad_duration), new("placement", placement));

    public static void TrackAdCompleted(string? placementType) =>
        TrackFirebase("ad_request", new EventParameter("placement_type", placementType));

    static void Track10ImpressionCheckpoint(string countKey, string valueKey, string eventName, double adValue,
        int threshold)
    {
        var count = Data.Load<int>(countKey) + 1;
        var value = Data.Load<double>(valueKey) + adValue;
        // With nine impressions worth 0.09 saved, a tenth of 0.02 sends 0.11 and sets both back to
        // zero. The comparison also holds for a saved count above the threshold, which would then
        // be sent at the next impression.
        if (count >= threshold)
        {
            TrackFirebase(eventName, new("value", value), new("currency", "USD"));
            (count, value) = (0, 0);
        }
        Data.Save(countKey, count);
        Data.Save(valueKey, value);
    }
}
