using Orvane.Tracking;

namespace Orvane.Monetization;

/// A place for one kind of ad that fills the screen. Say what follows after showing it:
/// `unit.Context().Show().OnCompleted(Reward)`. Until the ad is over the game stands still.
public abstract class AdUnit : DataAsset
{
    [PerGame] static bool isBusy;

    /// The last one that was asked for.
    internal AdShowing Showing { get; private set; } = new();

    protected abstract AdFormat Format { get; }

    /// The format's name in reports.
    protected abstract string FormatName { get; }
    protected abstract string Placement { get; }

    /// The unit of the ad network in use. There is one network.
    public AdUnit Context() => this;

    /// Nothing is shown while another ad runs.
    public AdUnit Show()
    {
        Showing = new();
        if (AdStatic.HasAds) Run(Showing).Forget();
        return this;
    }

    protected virtual void WhenOpened() { }

    /// `revenue` is in US dollars; nothing when nobody pays for the ad.
    protected virtual void WhenShown(double? revenue) { }
    protected virtual void WhenOver() { }

    async Task Run(AdShowing showing)
    {
        var outcome = AdOutcome.None;
        if (isBusy) await Frames.Next();
        else
        {
            isBusy = true;
            var stillness = Standstill.Begin();
            try
            {
                WhenOpened();
                var start = Time.UnscaledNow;
                var (network, result) = await AdSearch.Show(Format, Placement);
                outcome = result.Outcome;
                if (outcome != AdOutcome.None) End(network, result, (int)((Time.UnscaledNow - start) * 1000));
            }
            catch (Exception failure) { Log.Failure(failure, this, "showing an ad"); }
            finally
            {
                stillness.Dispose();
                isBusy = false;
                WhenOver();
            }
        }
        showing.End(outcome);
    }

    /// The outcome stands already: a report that fails costs nobody his reward.
    void End(string network, AdResult result, int milliseconds)
    {
        AdStatic.LastFullScreen = Time.UnscaledNow;
        WhenShown(result.Revenue);
        if (result.Revenue is { } revenue)
        {
            TrackingUtil.TrackAdImpression(FormatName, network, network, Placement, revenue);
            AppTracking.TrackRevenue(revenue, network, Name, FormatName, network);
        }
        if (Format == AdFormat.Reward)
            TrackingUtil.TrackAdComplete(FormatName, network, network,
                result.Outcome == AdOutcome.Completed ? "done" : "quit", milliseconds, Placement);
        else TrackingUtil.TrackAdComplete(FormatName, network, network, milliseconds, Placement);
    }
}
