namespace Orvane.SceneFlow;

/// A piece of furniture with its price. A tap chooses it: then the player sees where it will stand, and the price becomes the
/// button that buys it. Each has its place for good, with a mark once it is bought: no other price ever comes there.
public class AreaTaskItem : GameComponent
{
    [Designer] Image icon;
    [Designer] Text price;
    [Designer] CurrencyButtonStatus buttonBuy;

    /// `choice` lies below the chosen one.
    [Designer] SceneObject tag, choice, bought;

    public DecorPiece Piece { get; private set; }

    public void Init(DecorPiece piece, Action<AreaTaskItem> buy, Action<AreaTaskItem> choose)
    {
        Piece = piece;
        icon.Sprite = piece.Picture.Sprite;
        price.Value = $"{piece.Data.price}";
        buttonBuy.Setup(piece.Data.price);
        if (piece.Data.IsNew) piece.Data.NoteSeen();
        buttonBuy.GetComponent<Button>()!.OnClick.Add(() => buy(this));
        Need<Button>().OnClick.Add(() => choose(this));
        Show(isChosen: false);
    }

    public void Show(bool isChosen)
    {
        var isForSale = !Piece.Data.IsUnlock;
        buttonBuy.SceneObject.SetActive(isForSale && isChosen);
        choice.SetActive(isForSale && isChosen);
        tag.SetActive(isForSale && !isChosen);
        bought.SetActive(!isForSale);
    }
}
