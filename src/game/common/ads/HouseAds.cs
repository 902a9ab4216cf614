namespace Orvane.Monetization;

/// The game advertises itself wherever no ad network does, but only over the whole screen. Nothing of it leaves this
/// computer, and nobody pays for it. Unasked it shows only what the player doesn't know yet.
public class HouseAds : DataAsset, IAdNetwork
{
    const string LastKey = "last_house_ad";

    [Designer] HouseAd[] ads;

    string IAdNetwork.Name => "house";

    public async Task<AdResult> Show(AdFormat format, string placement)
    {
        var hasReward = format == AdFormat.Reward;
        if (!hasReward && !Array.Exists(ads, ad => ad.IsNew)) return new(AdOutcome.None);
        return new(await HouseAdScreen.Open(Next(), hasReward));
    }

    /// In turn, what the player doesn't know yet first. The same one never comes twice in a row.
    internal HouseAd Next()
    {
        var last = Data.Load(LastKey, "");
        var before = Array.FindIndex(ads, ad => ad.Name == last);
        HouseAd[] others = [.. ads[(before + 1)..], .. ads[..Math.Max(before, 0)]];
        var next = Array.Find(others, ad => ad.IsNew) ?? others[0];
        Data.Save(LastKey, next.Name);
        return next;
    }
}
