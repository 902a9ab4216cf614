namespace Orvane.SceneFlow;

/// The wardrobe lies over all of home.
public class OutfitPage : Page<OutfitView>
{
    static PageContainer? Pages => PageContainer.Find("MainPageContainer");

    /// While it is open.
    public static OutfitPage? Shown
    {
        get
        {
            if (Pages is { } pages)
                foreach (var page in pages.Pages.Values)
                    if (page is OutfitPage wardrobe) return wardrobe;
            return null;
        }
    }

    /// After a visit only what the player owns and has not looked at is new.
    public override Task WillPopExit()
    {
        View.NoteOffersSeen();
        return base.WillPopExit();
    }

    /// `prepare` gets it before it shows.
    public static void Open(Action<OutfitView> prepare)
    {
        if (Pages is { IsInTransition: false } pages && Shown == null)
            pages.Push<OutfitPage>("OutfitPage", playAnimation: true, onLoad: (_, page) => prepare(page.View));
    }
}
