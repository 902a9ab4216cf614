namespace Orvane.Monetization;

/// The strip below a popup, for networks that have one.
public class BannerVariable : DataAsset
{
    /// Where in the game it is seen. Without a place there is no banner.
    public string Placement { get; set; } = "";

    public void Show()
    {
        Hide();
        if (AdStatic.HasAds && Placement != "") Ask(network => network.ShowBanner(Placement));
    }

    public void Hide() => Ask(static network => network.HideBanner());

    /// What a network fails at is no reason for a screen to stay closed.
    void Ask(Action<IAdNetwork> wish)
    {
        var network = OutsideServices.Ads;
        try { wish(network); }
        catch (Exception failure) { Log.Failure(failure, this, $"the banner of {network.Name}"); }
    }
}
