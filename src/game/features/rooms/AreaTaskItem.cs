namespace Orvane.SceneFlow;

/// A piece of furniture that the player can buy. Only its price does that: whoever taps the picture wants to see where it will
/// stand.
public class AreaTaskItem : GameComponent
{
    [Designer] Image icon;
    [Designer] CurrencyButtonStatus buttonBuy;

    public DecorPiece Piece { get; private set; }

    public void Init(DecorPiece piece, Action<AreaTaskItem> buy)
    {
        Piece = piece;
        icon.Sprite = piece.Picture.Sprite;
        buttonBuy.Setup(piece.Data.price);
        if (piece.Data.IsNew) piece.Data.NoteSeen();
        buttonBuy.GetComponent<Button>()!.OnClick.Add(() => buy(this));
        Need<Button>().OnClick.Add(piece.ShowItself);
    }

    /// It stands in the room now. Its place stays empty: no other price comes under the finger.
    public void Leave()
    {
        buttonBuy.GetComponent<Button>()!.Enabled = Need<Button>().Enabled = false;
        SceneObject.Fade();
    }
}
