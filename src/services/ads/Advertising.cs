using Orvane.Tracking;

namespace Orvane.Monetization;

/// The start of the ads, once the player has agreed to the privacy notice: reports the network that brought him, and
/// starts the one that shows ads. Until then, and without his yes to that one, the game shows its own.
public class Advertising : Initialize
{
    const float Patience = 15;

    [Designer] BoolVariable remoteConfigIsFetchCompleted;
    [Designer] LocaleText questionTitle, yes, no;

    public override void Init() => InitAds();

    public void InitAds()
    {
        AppTracking.NetworkAttribute = "APPLOVIN";
        ReportNetwork().Forget();
        if (AdNetworks.FindOutside() is { } network) Start(network).Forget();
    }

    async Task ReportNetwork()
    {
        await TrackingConsent.Given;
        var end = Time.Now + Patience;
        await Frames.Until(() => remoteConfigIsFetchCompleted.Value || Time.Now >= end);
        var network = AppTracking.NetworkAttribute.ToLowerInvariant();
        FirebaseTracking.TrackNetworkAttribute(network == "" ? "default_value" : network);
    }

    async Task Start(IAdNetwork network)
    {
        await TrackingConsent.Given;
        if (!await Agrees(network)) return;
        await network.Start();
        OutsideServices.Ads = network;
    }

    /// He is asked once.
    async Task<bool> Agrees(IAdNetwork network)
    {
        if (network.ConsentQuestion == "") return true;
        var key = $"ad_consent_{network.Name}";
        if (Data.HasKey(key)) return Data.Load<bool>(key);
        var answer = new TaskCompletionSource<bool>();
        using var stillness = Standstill.Begin();
        NativePopup.ShowQuestion(questionTitle.Value!, network.ConsentQuestion, yes.Value!, no.Value!,
            () => answer.SetResult(true), () => answer.SetResult(false));
        Data.Save(key, await answer.Task);
        return answer.Task.Result;
    }
}
