namespace Orvane.SceneFlow;

/// What the player builds next: his rooms and, when all are complete, the villages of his kingdom.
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

    /// What coins are for now: the next piece of the room or, after the last room, the next step in the village. Nothing while
    /// a new room waits to be entered.
    public CoinWish? Wish => Village is { } village ? new(village.Next.FullLook, village.Next.NextPrice, village.VillageName)
        : decorContainer.CurrentRoomData is var room && room.Next is { } piece ? new(room.PictureOf(piece), piece.price, room.Title)
        : null;

    public void Go()
    {
        kingdomContainer.Wish = KingdomWish.Build;
        home.Show(pageKingdom);
    }
}

/// Something to save for, and where it will stand.
public record CoinWish(Sprite Picture, int Price, LocaleText Place);
