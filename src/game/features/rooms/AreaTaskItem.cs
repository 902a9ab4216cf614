namespace Orvane.SceneFlow;

/// A piece of furniture that the player can buy. Only its price does that: whoever taps the picture wants to see where it will
/// stand. Each has its place for good, and leaves it empty: no other price ever comes there.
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
        if (!piece.Data.IsUnlock) return;
        buttonBuy.SceneObject.SetActive(false);
        Leave().Complete();
    }

    /// It stands in the room now.
    public Tween Leave()
    {
        buttonBuy.GetComponent<Button>()!.Enabled = Need<Button>().Enabled = false;
        return SceneObject.Fade();
    }
}
