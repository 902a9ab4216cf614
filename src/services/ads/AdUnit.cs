using Lavafall.Engine;
using Orvane.Services;
using Orvane.Tracking;

namespace Orvane.Monetization;

/// A place for one kind of ad. Say what follows after showing it: `unit.Context().Show().OnCompleted(Reward)`.
public abstract class AdUnit : DataAsset
{
    bool isShowing;

    internal Action? Completed { get; set; }
    internal Action? Closed { get; set; }

    protected abstract AdFormat Format { get; }

    /// The format's name in reports.
    protected abstract string FormatName { get; }
    protected abstract string Placement { get; }

    /// The unit of the ad network in use. There is one network.
    public AdUnit Context() => this;

    public AdUnit Show()
    {
        if (AdStatic.HasAds && !isShowing) Run().Forget();
        return this;
    }

    protected virtual void WhenOpened() { }
    protected virtual void WhenShown(double revenue) { }
    protected virtual void WhenOver() { }

    async Task Run()
    {
        isShowing = true;
        WhenOpened();
        var start = Time.UnscaledNow;
        var result = await OutsideServices.Ads.Show(Format, Placement);
        if (result.Outcome != AdOutcome.None) Report(result, (int)((Time.UnscaledNow - start) * 1000));
        isShowing = false;
        WhenOver();
        var (closed, completed) = (Closed, Completed);
        (Closed, Completed) = (null, null);
        Listeners.Call(closed);
        if (result.Outcome == AdOutcome.Completed) Listeners.Call(completed);
    }

    void Report(AdResult result, int milliseconds)
    {
        var network = OutsideServices.Ads.Name;
        TrackingUtil.TrackAdImpression(FormatName, network, network, Placement, result.Revenue);
        AppTracking.TrackRevenue(result.Revenue, network, Name, FormatName, network);
        if (Format == AdFormat.Reward)
            TrackingUtil.TrackAdComplete(FormatName, network, network,
                result.Outcome == AdOutcome.Completed ? "done" : "quit", milliseconds, Placement);
        else TrackingUtil.TrackAdComplete(FormatName, network, network, milliseconds, Placement);
        WhenShown(result.Revenue);
    }
}
