namespace Orvane.SceneFlow;

/// What the player builds when all rooms are complete: the village of his kingdom that is next.
public class AfterRooms : DataAsset
{
    [Designer] DecorContainer decorContainer;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] Home home;
    [Designer] string pageKingdom = "kingdom_page";

    /// Nothing while a room is left, while the kingdom is locked, and when the last village is complete.
    public VillageData? Village =>
        decorContainer.AreAllComplete && home.IsOpen(pageKingdom) && kingdomContainer.CurrentVillageData is { IsMaxFullItem: false } village
            ? village : null;

    public void Go()
    {
        kingdomContainer.Wish = KingdomWish.Build;
        home.Show(pageKingdom);
    }
}
