/*
 * Turns an ad's payment in US dollars into one attribution report; its source is "admob_sdk" for
 * "admob" in any casing, otherwise "applovin_max_sdk".
 */
namespace Orvane.Tracking;

/// Tells attribution what an ad has earned.
public static class AdjustTracking
{
    public static void TrackRevenue(double value, string network, string unitId, string placement, string clientType)
    {
        var source = clientType.Equals("admob", StringComparison.OrdinalIgnoreCase) ? "admob_sdk" : "applovin_max_sdk";
        OutsideServices.Attribution.TrackAdRevenue(new(source, value, "USD", network, placement, unitId));
    }
}
