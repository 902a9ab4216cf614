namespace Orvane.Monetization;

/// The game advertises itself wherever no ad network does. Nothing of it leaves this computer, and nobody pays for it.
public class HouseAds : DataAsset, IAdNetwork
{
    const string LastKey = "last_house_ad";

    [Designer] HouseAd[] ads;
    [Designer] StringVariable houseBanner;
    [Designer] Home home;

    string IAdNetwork.Name => "house";

    public async Task<AdResult> Show(AdFormat format, string placement) =>
        new(await HouseAdScreen.Open(Next(static _ => true)!, hasReward: format == AdFormat.Reward));

    /// Whichever `HouseBanner` stands in this place shows itself.
    public bool ShowBanner(string placement)
    {
        houseBanner.Value = placement;
        return true;
    }

    public void HideBanner() => houseBanner.Value = "";

    /// A place for cards has a template of its own; it leads to what the player has reached.
    public SceneObject? MakeCard(string placement, Transform place)
    {
        var template = placement + "_card";
        if (!Content.Has(template) || Next(ad => home.IsOpen(ad.LeadsTo)) is not { } ad) return null;
        var card = Content.Make(template, place);
        card.GetComponent<HouseCard>()!.Show(ad, () => home.Show(ad.LeadsTo));
        return card;
    }

    /// In turn, what the player doesn't know yet first. The same one comes again only when there is no other.
    internal HouseAd? Next(Predicate<HouseAd> suits)
    {
        var last = Data.Load(LastKey, "");
        var before = Array.FindIndex(ads, ad => ad.Name == last);
        HouseAd? next = null;
        for (var i = 1; i <= ads.Length; i++)
        {
            var ad = ads[(before + i) % ads.Length];
            if (!ad.CanBeSeen || !suits(ad) || next != null && (ad.Name == last || !ad.IsNew)) continue;
            next = ad;
            if (ad.IsNew) break;
        }
        if (next != null) Data.Save(LastKey, next.Name);
        return next;
    }
}
