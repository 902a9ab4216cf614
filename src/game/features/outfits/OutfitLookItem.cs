namespace Orvane.SceneFlow;

/// A whole look, and how much of it the player has.
public class OutfitLookItem : GameComponent
{
    [Designer] SkeletalGraphic king;
    [Designer] Text textCount;

    public void Init(OutfitLook look, Action<OutfitLook> clicked)
    {
        king.ChangeSkins(KingClothes.Over(["default"], look.pieces));
        textCount.Value = $"{Array.FindAll(look.pieces, piece => piece.Value.isUnlocked).Length}/{look.pieces.Length}";
        Need<Button>().OnClick.Add(() => clicked(look));
    }
}
