namespace Orvane.Tracking;

/// Starts attribution, and tells both services what an ad has earned.
public static class AppTracking
{
    /// The network that brought the player; empty until it is known.
    [field: PerGame] public static string NetworkAttribute { get => field ?? ""; set; }

    /// Called once the player has agreed to it.
    public static void StartTrackingAdjust()
    {
        OutsideServices.Attribution.Start(AdjustConfig.AppToken, AdjustConfig.Environment,
            allowSuppressLogLevel: AdjustConfig.LogLevel == AdjustLogLevel.Suppress);
        AskForAttribution().Forget();
    }

    public static void OnAttributionReceived(Attribution? attribution)
    {
        if (attribution != null)
        {
            Log.Info("Adjust Network: " + attribution.Network);
            Log.Info("Adjust Campaign: " + attribution.Campaign);
        }
        NetworkAttribute = attribution?.Network ?? "Organic";
    }

    public static void TrackRevenue(double value, string network, string unitId, string format, string clientType)
    {
        AdjustTracking.TrackRevenue(value, network, unitId, format, clientType);
        FirebaseTracking.TrackRevenue(value, network, unitId, format, clientType);
    }

    static async Task AskForAttribution() => OnAttributionReceived(await OutsideServices.Attribution.GetAttribution());
}
