namespace Orvane.SceneFlow;

/// What coins are good for, on home's Build button: the next piece of the room, or after the last room the next step in the
/// village. It shows its picture and price, in another colour once the player has the coins.
public class NextPiece : GameComponent
{
    [Designer] Image picture;
    [Designer] Text textPrice;
    [Designer] Color tooDear, withinReach;
    [Designer] DecorContainer decorContainer;
    [Designer] AfterRooms afterRooms;
    [Designer] ScriptableEventNoParam eventUpdateCoin;

    int price;

    protected override void OnEnabled() => Listen(eventUpdateCoin, ShowReach);

    public void Refresh()
    {
        var room = decorContainer.CurrentRoomData;
        if (afterRooms.Village is { } village) Show(village.Next.FullLook, village.Next.NextPrice);
        else if (room.Next is { } piece) Show(room.PictureOf(piece), piece.price);
        else if (decorContainer.IsNewRoomReady) picture.Sprite = decorContainer.NextRoomData.icon;
    }

    void Show(Sprite sprite, int price)
    {
        (picture.Sprite, this.price, textPrice.Value) = (sprite, price, $"<icon=coin> {price}");
        ShowReach();
    }

    void ShowReach() => textPrice.Color = UserData.GetCurrentCoin() >= price ? withinReach : tooDear;
}
