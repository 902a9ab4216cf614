namespace Orvane.Monetization;

/// The strip below a popup. A network without one for that place leaves it to the game's own.
public class BannerVariable : DataAsset
{
    /// Where in the game it is seen. Without a place there is no banner.
    public string Placement { get; set; } = "";

    public void Show()
    {
        Hide();
        if (!AdStatic.HasAds || Placement == "") return;
        if (!Ask(OutsideServices.Ads, network => network.ShowBanner(Placement)) && IsHouseSpare)
            OutsideServices.HouseAds.ShowBanner(Placement);
    }

    public void Hide()
    {
        Ask(OutsideServices.Ads, HideIn);
        if (IsHouseSpare) OutsideServices.HouseAds.HideBanner();
    }

    static bool IsHouseSpare => AdNetworks.IsOutside(OutsideServices.Ads);

    static bool HideIn(IAdNetwork network)
    {
        network.HideBanner();
        return true;
    }

    /// What a network fails at is no reason for a screen to stay closed.
    bool Ask(IAdNetwork network, Func<IAdNetwork, bool> question)
    {
        try { return question(network); }
        catch (Exception failure)
        {
            Log.Failure(failure, this, $"the banner of {network.Name}");
            return false;
        }
    }
}
