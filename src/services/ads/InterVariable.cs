namespace Orvane.Monetization;

/// An ad between two levels. `AdsChecker` says when one is due.
public class InterVariable : AdUnit
{
    [Designer] StringVariable currentInterstitialAdPlacement;
    [Designer] FloatVariable firstInterEcpmVariable;

    protected override AdFormat Format => AdFormat.Inter;
    protected override string FormatName => "inter";
    protected override string Placement => currentInterstitialAdPlacement.Value;

    protected override void WhenOpened() => AdStatic.IsCheckFullScreenAfterInter = true;
    protected override void WhenOver() => AdStatic.IsCheckFullScreenAfterInter = false;

    /// What a thousand ads would pay decides how often this player sees them; the first ones are its measure.
    protected override void WhenShown(double? revenue)
    {
        Data.Save("total_interstitial_count", Data.Load<int>("total_interstitial_count") + 1);
        if (revenue is { } paid && !Data.Load<bool>("isFirstTrackDp01")) firstInterEcpmVariable.Value = (float)(paid * 1000);
    }
}
