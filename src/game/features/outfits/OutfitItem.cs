namespace Orvane.SceneFlow;

/// A piece in the wardrobe, and the way to it while it is missing.
public class OutfitItem : GameComponent
{
    [Designer] OutfitPicture picture;
    [Designer] SceneObject frame, check, badge;
    [Designer] OutfitWay way;

    OutfitUnitVariable piece;

    public void Init(OutfitType kind, OutfitUnitVariable piece, Action<OutfitUnitVariable> clicked)
    {
        this.piece = piece;
        picture.Show(kind, piece.Value);
        way.Show(piece.Value);
        badge.SetActive(piece is { IsNew: true, Value.isUnlocked: true });      // the others show their prices
        Need<Button>().OnClick.Add(() => clicked(piece));
    }

    public void Mark(OutfitUnitVariable tried, OutfitUnitVariable worn)
    {
        frame.SetActive(piece == tried);
        if (piece == tried) badge.SetActive(false);
        check.SetActive(piece == worn);
        way.SceneObject.SetActive(!piece.Value.isUnlocked);
    }
}
