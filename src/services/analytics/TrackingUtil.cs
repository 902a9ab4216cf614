/*
 * Turns calls from features into analytics events with fixed names and parameters. The reports
 * meet in TrackFirebase, which checks the platform, so callers needn't. Ads and player properties
 * belong to the same partial class; TrackLevelStart uses the latter to update the player's level.
 * Event and parameter names are what reports are grouped by, so changing a text here starts a new
 * series instead of renaming the old one.
 */
using Orvane.Tracking;

namespace Orvane;

/// Reports what happens in the game; every feature calls it, on the main thread. Arguments are named like the values
/// of the event. Most reports are sent only on a phone or tablet.
public static partial class TrackingUtil
{
    /// <summary>
    /// The designers' events from ScriptableTrackingFirebase come through here too. Where
    /// SimulateMobile is off, the call ends without a trace, so a missing event there is no error.
    /// </summary>
    public static void TrackFirebase(string eventName, params EventParameter[] parameters)
    {
        if (ServiceSettings.SimulateMobile) OutsideServices.Analytics.LogEvent(eventName, parameters);
    }

    public static void TrackEarnResource(string? resource_type, string? resource_name, int resource_amount,
        string? reason, string? placement) =>
        TrackResource("earn_resource", resource_type, resource_name, resource_amount, reason, placement);

    public static void TrackSpendResource(string? resource_type, string? resource_name, int resource_amount,
        string? reason, string? placement) =>
        TrackResource("spend_resource", resource_type, resource_name, resource_amount, reason, placement);

    /// <summary>
    /// Earning and spending share these parameters, so the two events can be set against each
    /// other. The amount goes out as given; the event's name tells the direction.
    /// </summary>
    static void TrackResource(string eventName, string? type, string? name, int amount, string? reason,
        string? placement) =>
        TrackFirebase(eventName, new("resource_type", type), new("resource_name", name),
            new("resource_amount", amount), new("reason", reason), new("placement", placement));

    public static void TrackEarnSkin(string? skinType, string? skinRarity, string? skinSource, string? skinName) =>
        TrackFirebase("earn_skin", new("skin_type", skinType), new("skin_rarity", skinRarity),
            new("skin_source", skinSource), new("skin_name", skinName));

    public static void TrackLevelStart(int level, int loop_by, string? play_type, int play_index,
        string? feature_active)
    {
        // Comes before the event, so that level_start is logged when current_level already has the
        // new value.
        SetLevelPropertiesForUser(level);
        TrackFirebase("level_start", new("level", level), new("loop_by", loop_by), new("play_type", play_type),
            new("play_index", play_index), new("feature_active", feature_active));
    }

    /// `pin_sequence` is written with a comma after each pin; the last one is left out.
    public static void TrackLevelEnd(int level, int loop_by, int play_duration, int play_index, string? pin_sequence,
        string? result, string? lose_by, string? feature_active)
    {
        // "1,2,3," becomes "1,2,3" and "," becomes an empty text. Null, an empty text or one
        // without a comma at the end doesn't match and stays as it is. One comma is removed at
        // most.
        if (pin_sequence is [.. var pins, ',']) pin_sequence = pins;
        TrackFirebase("level_end", new("level", level), new("loop_by", loop_by),
            new("play_duration", play_duration), new("play_index", play_index), new("pin_sequence", pin_sequence),
            new("result", result), new("lose_by", lose_by), new("feature_active", feature_active));
    }

    /// <summary>
    /// Keeps no record of what has been shown: the caller must see to it that this comes once per
    /// feature.
    /// </summary>
    public static void TrackFeatureFirstShow(string? feature_name) =>
        TrackFirebase("feature_first_show", new EventParameter("feature_name", feature_name));

    /// <summary>
    /// FeatureVisit.Open passes its saved count plus one, so the first opening has index 1. Its
    /// Close reports the same index, by which the two events can be paired.
    /// </summary>
    public static void TrackFeatureOpen(string? feature_name, int open_index) =>
        TrackFirebase("feature_open", new("feature_name", feature_name), new("open_index", open_index));

    /// `duration` is in milliseconds.
    public static void TrackFeatureClose(string? feature_name, int open_index, int duration) =>
        TrackFirebase("feature_close", new("feature_name", feature_name), new("open_index", open_index),
            new("feature_duration", duration));

    /// <summary>
    /// The three notification events carry the same two parameters, so one notification can be
    /// followed from sending to opening.
    /// </summary>
    public static void TrackNotiSend(string? noti_cate, string? noti_name) =>
        TrackFirebase("noti_send", new("noti_cate", noti_cate), new("noti_name", noti_name));

    /// <summary>
    /// The event goes out under this spelling; another would split its figures.
    /// </summary>
    public static void TrackNotiRecieve(string? noti_cate, string? noti_name) =>
        TrackFirebase("noti_recieve", new("noti_cate", noti_cate), new("noti_name", noti_name));

    public static void TrackNotiOpen(string? noti_cate, string? noti_name) =>
        TrackFirebase("noti_open", new("noti_cate", noti_cate), new("noti_name", noti_name));

    public static void TrackRefillLives() => TrackFirebase("refill_lives");

    /// Here the level is a text, unlike in the events of a level.
    public static void TrackingFirstTimeOutOfLives(int level) =>
        TrackFirebase("first_time_out_of_lives", new EventParameter("level", level.ToString()));

    // These have no event yet. Features call them already.

    public static void TrackAdClick(string? placementType) { }
    public static void TrackCompleteArea(int area) { }
    public static void TrackingClaimChestReward(string? source) { }
}
