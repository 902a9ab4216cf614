/*
 * Passes ad revenue, the answer to the tracking question, user properties and the install network
 * to the analytics service. It doesn't ask on which platform the game runs; a caller such as
 * TrackingUtil.SetProperty does that first.
 */
namespace Orvane.Tracking;

/// Reports to product analytics on every platform.
public static class FirebaseTracking
{
    static IProductAnalytics Analytics => OutsideServices.Analytics;

    public static void TrackRevenue(double value, string network, string unitId, string format, string clientType) =>
        Analytics.LogEvent("ad_impression", new("value", value), new("ad_platform", clientType),
            new("ad_format", format), new("currency", "USD"), new("ad_unit_name", unitId), new("ad_source", network));

    public static void TrackATTResult(int status) =>
        Analytics.LogEvent("app_tracking_transparency", new EventParameter("status", status));

    public static void SetUserProperty(string name, string? property) => Analytics.SetUserProperty(name, property);

    /// <summary>
    /// A call before `Prepare` has succeeded is dropped, not queued.
    /// </summary>
    public static void TrackNetworkAttribute(string networkAttribute)
    {
        if (Analytics.IsReady)
            Analytics.LogEvent("network_install_attribute", new EventParameter("network_name", networkAttribute));
    }
}
