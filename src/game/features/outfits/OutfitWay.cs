namespace Orvane.SceneFlow;

/// How the player comes by a piece: its price, or the picture of what may bring it.
public class OutfitWay : GameComponent
{
    [Designer] Text textPrice;
    [Designer] Image picture;
    [Designer] Sprite ad, gift, suitcase, room;

    public void Show(OutfitElement piece)
    {
        var isPaid = piece.unlockType == OutfitUnlockType.Coin;
        textPrice.SceneObject.SetActive(isPaid);
        picture.SceneObject.SetActive(!isPaid);
        textPrice.Value = $"<icon=coin> {piece.coin}";
        picture.Sprite = piece.unlockType switch
        {
            OutfitUnlockType.Rewarded => ad,
            OutfitUnlockType.DailyReward => gift,
            OutfitUnlockType.Room => room,
            _ => suitcase,
        };
    }
}
