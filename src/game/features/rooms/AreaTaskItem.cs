namespace Orvane.SceneFlow;

/// A piece of furniture that the player can buy. Only its price does that: whoever taps the picture wants to see where it will
/// stand. Each has its place for good, with a mark once it is bought: no other price ever comes there.
public class AreaTaskItem : GameComponent
{
    [Designer] Image icon;
    [Designer] CurrencyButtonStatus buttonBuy;
    [Designer] SceneObject bought;

    public DecorPiece Piece { get; private set; }

    public void Init(DecorPiece piece, Action<AreaTaskItem> buy, Action<AreaTaskItem> look)
    {
        Piece = piece;
        icon.Sprite = piece.Picture.Sprite;
        buttonBuy.Setup(piece.Data.price);
        if (piece.Data.IsNew) piece.Data.NoteSeen();
        buttonBuy.GetComponent<Button>()!.OnClick.Add(() => buy(this));
        Need<Button>().OnClick.Add(() => look(this));
        Refresh();
    }

    public void Refresh()
    {
        buttonBuy.SceneObject.SetActive(!Piece.Data.IsUnlock);
        bought.SetActive(Piece.Data.IsUnlock);
    }

    /// Here it is for sale.
    public void ShowPrice()
    {
        if (!Piece.Data.IsUnlock) Tween.PunchScale(buttonBuy.Transform, new(0.2f));
    }
}
