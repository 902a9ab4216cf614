using Lavafall.Engine;
using Orvane.Tracking;

namespace Orvane.Monetization;

/// The start of the ads: reports the network that brought the player, once the remote values are there.
public class Advertising : Initialize
{
    const float Patience = 15;

    [Designer] BoolVariable remoteConfigIsFetchCompleted;

    public override void Init() => InitAds();

    public void InitAds()
    {
        AppTracking.NetworkAttribute = "APPLOVIN";
        ReportNetwork().Forget();
    }

    async Task ReportNetwork()
    {
        var end = Time.Now + Patience;
        await Frames.Until(() => remoteConfigIsFetchCompleted.Value || Time.Now >= end);
        var network = AppTracking.NetworkAttribute.ToLowerInvariant();
        FirebaseTracking.TrackNetworkAttribute(network == "" ? "default_value" : network);
    }
}
