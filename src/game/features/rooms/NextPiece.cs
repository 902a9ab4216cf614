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
        if (afterRooms.Wish is not { } wish)
        {
            if (decorContainer.IsNewRoomReady) picture.Sprite = decorContainer.NextRoomData.icon;
            return;
        }
        (picture.Sprite, price, textPrice.Value) = (wish.Picture, wish.Price, $"<icon=coin> {wish.Price}");
        ShowReach();
    }

    void ShowReach() => textPrice.Color = UserData.GetCurrentCoin() >= price ? withinReach : tooDear;
}
