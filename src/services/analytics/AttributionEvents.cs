namespace Orvane.Tracking;

/// The attribution events that code sends. The service knows each by a token from the settings: "adjust_token_level_50"
/// for the event "level_50".
static class AttributionEvents
{
    internal static bool IsMilestone(int level) =>
        level is 1 or 10 or 30 or 50 || level is >= 100 and <= 1000 && level % 50 == 0;

    internal static void Track(string name) =>
        OutsideServices.Attribution.TrackEvent(name, ServiceSettings.Text("adjust_token_" + name));
}
