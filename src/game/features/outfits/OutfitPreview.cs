namespace Orvane.SceneFlow;

/// Shows in the wardrobe how it looks.
public abstract class OutfitPreview : UI.Sheet
{
    /// What the player has chosen, but for what he tries on.
    public abstract void Show(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried);
}

/// The king in his clothes.
public class OutfitKingPreview : OutfitPreview
{
    [Designer] SkeletalGraphic king;

    public override void Show(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried) =>
        king.ChangeSkins(KingClothes.Over(["default"], KingClothes.Chosen(outfits, tried)));
}

/// The pin that the player will pull.
public class OutfitPinPreview : OutfitPreview
{
    [Designer] Image pin;

    public override void Show(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried) =>
        pin.Sprite = tried[0].Value.skinSprite;
}
