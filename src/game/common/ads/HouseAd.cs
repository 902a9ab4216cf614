namespace Orvane.Monetization;

/// An advertisement for something in the game.
public class HouseAd : DataAsset
{
    [Designer(OnDemand = true)] Sprite picture;

    /// Over the picture.
    [Designer] LocaleText headline;

    /// What it speaks of, by its name in the statistics, which know whether the player has been there.
    [Designer] string feature = "";

    public Sprite Picture => picture;
    public LocaleText Headline => headline;
    public bool IsNew => feature != "" && FeatureVisit.Count(feature) == 0;
}
