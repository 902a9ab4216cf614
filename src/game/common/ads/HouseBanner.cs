namespace Orvane.Monetization;

/// A place in a popup where the game's own banner may stand: a picture without words, which nobody takes for a button. It
/// keeps no room without one.
public class HouseBanner : GameComponent
{
    [Designer] string placement;
    [Designer] SceneObject banner;

    /// What the popup itself is about needs no advertisement there.
    [Designer] HouseAd? unwanted;
    [Designer] Image picture;
    [Designer] StringVariable houseBanner;
    [Designer] HouseAds houseAds;

    protected override void OnEnabled()
    {
        Listen(houseBanner, Refresh);
        Refresh(houseBanner.Value);
    }

    void Refresh(string wanted)
    {
        var ad = wanted == placement ? houseAds.Next(ad => ad.Banner != null && ad != unwanted) : null;
        banner.SetActive(ad != null);
        if (ad != null) picture.Sprite = ad.Banner;
    }
}
