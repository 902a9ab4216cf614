namespace Orvane.Monetization;

/// An advertisement for something in the game: a popup or a page of home. Nobody sees it before that exists.
public class HouseAd : DataAsset
{
    [Designer(OnDemand = true)] Sprite picture;
    [Designer] Sprite card;
    [Designer] Sprite? banner;

    /// Over the card, unless the card itself shows what it leads to.
    [Designer] Sprite? icon;

    /// Over the whole picture, and in one or two words for the small ones.
    [Designer] LocaleText headline, word;

    /// The template that it speaks of.
    [Designer] string leadsTo;

    /// Its name in the statistics, which know whether the player has been there. Not every visit is counted.
    [Designer] string feature = "";

    public Sprite Picture => picture;
    public Sprite Card => card;
    public Sprite? Banner => banner;
    public Sprite? Icon => icon;
    public LocaleText Headline => headline;
    public LocaleText Word => word;
    public string LeadsTo => leadsTo;

    public bool CanBeSeen => Content.Has(leadsTo);
    public bool IsNew => feature != "" && FeatureVisit.Count(feature) == 0;
}
