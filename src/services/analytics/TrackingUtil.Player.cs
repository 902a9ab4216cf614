using Orvane.Tracking;

namespace Orvane;

/// What is known of the player: the properties by which reports are grouped, and how far he or she has come.
public static partial class TrackingUtil
{
    public static void SetLevelPropertiesForUser(int value) => SetProperty("current_level", value.ToString());
    public static void SetCoinPropertiesForUser(int value) => SetProperty("current_coin", value.ToString());
    public static void SetBombPropertiesForUser(int value) => SetProperty("balance_bomb_n", value.ToString());

    /// The service knows the property by this spelling.
    public static void SetShieldPropertiesForUser(int value) => SetProperty("balane_shield_n", value.ToString());

    public static void SetUserSegmentProperty(string? realtime_segments, string? realtime_variants)
    {
        SetProperty("realtime_segments", realtime_segments);
        SetProperty("realtime_variants", realtime_variants);
    }

    public static void SetAllPropertiesForUser()
    {
        OutsideServices.Analytics.SetUserProperty("player_id", Installation.Id);
        OutsideServices.Analytics.SetUserProperty("adjust_id", Data.Load("adjust_id", "placeholder_adjust_id"));
    }

    public static void TrackingAppOpen() => AttributionEvents.Track("app_open");

    /// Only some levels are milestones.
    public static void TrackingLevelCompleteAdjust(int currentLevel)
    {
        if (AttributionEvents.IsMilestone(currentLevel)) AttributionEvents.Track($"level_{currentLevel}");
    }

    static void SetProperty(string name, string? value)
    {
        if (ServiceSettings.SimulateMobile) FirebaseTracking.SetUserProperty(name, value);
    }
}
