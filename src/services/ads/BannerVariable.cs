using Lavafall.Engine;
using Orvane.Services;

namespace Orvane.Monetization;

/// The strip at the edge of the screen.
public class BannerVariable : DataAsset
{
    /// Where in the game it is seen, for reports.
    public string Placement { get; set; } = "";

    public void Show()
    {
        if (AdStatic.HasAds) OutsideServices.Ads.ShowBanner(Placement);
    }

    public void Hide() => OutsideServices.Ads.HideBanner();
}
