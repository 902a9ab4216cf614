namespace Orvane.Monetization;

/// An advertisement for something in the game.
public class HouseAd : DataAsset
{
    [Designer(OnDemand = true)] Sprite picture;

    /// Who acts in it, by the name in `house_ad_screen`.
    [Designer] string cast;

    /// Over the picture.
    [Designer] LocaleText headline;

    /// What it speaks of, by its name in the statistics, which know whether the player has been there.
    [Designer] string feature = "";

    public Sprite Picture => picture;
    internal string Cast => cast;
    public LocaleText Headline => headline;
    public bool IsNew => feature != "" && FeatureVisit.Count(feature) == 0;
}
