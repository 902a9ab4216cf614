namespace Orvane.SceneFlow;

/// Shows in the wardrobe how it looks.
public abstract class OutfitPreview : UI.Sheet
{
    [Designer] SceneObject confetti;

    /// What the player has chosen, but for what he tries on.
    public abstract void Show(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried);

    /// Something of it is his from now on.
    public virtual void Celebrate()
    {
        confetti.SetActive(false);
        confetti.SetActive(true);
    }
}

/// The king in his clothes.
public class OutfitKingPreview : OutfitPreview
{
    const float TimeToCheer = 1.8f;

    [Designer] SkeletalGraphic king;

    public override void Show(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried) =>
        king.ChangeSkins(KingClothes.Over(["default"], KingClothes.Chosen(outfits, tried)));

    public override void Celebrate()
    {
        base.Celebrate();
        king.PlayOnly("cheer", loop: true);
        After(TimeToCheer, () => king.PlayOnly("idle", loop: true));
    }
}

/// The pin that the player will pull.
public class OutfitPinPreview : OutfitPreview
{
    [Designer] Image pin;

    public override void Show(CharacterOutfitContainer outfits, params OutfitUnitVariable[] tried) =>
        pin.Sprite = tried[0].Value.skinSprite;
}
