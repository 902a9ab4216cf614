namespace Orvane.SceneFlow;

/// A piece of furniture that the player can buy, with its price.
public class AreaTaskItem : GameComponent
{
    [Designer] Image icon;
    [Designer] CurrencyButtonStatus buttonBuy;
    [Designer] SceneObject badge;
    [Designer] ScriptableEventNoParam eventUpdateCoin;

    public DecorPiece Piece { get; private set; }

    public void Init(DecorPiece piece, Action<AreaTaskItem> buy)
    {
        Piece = piece;
        icon.Sprite = piece.Picture.Sprite;
        buttonBuy.Setup(piece.Data.price);
        badge.SetActive(piece.Data.IsNew);
        if (piece.Data.IsNew) piece.Data.NoteSeen();
        Listen(eventUpdateCoin, () =>
        {
            if (UserData.GetCurrentCoin() < piece.Data.price) badge.SetActive(false);
        });
        buttonBuy.GetComponent<Button>()!.OnClick.Add(() => buy(this));
    }

    /// It stands in the room now. Its place stays empty: no other price comes under the finger.
    public void Leave()
    {
        buttonBuy.GetComponent<Button>()!.Enabled = false;
        badge.Go();
        SceneObject.Fade();
    }
}
