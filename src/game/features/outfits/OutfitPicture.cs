namespace Orvane.SceneFlow;

/// The picture of a piece on the ground of its tier.
public class OutfitPicture : GameComponent
{
    const float PinAngle = -38;

    [Designer] Image ground, picture;

    /// In the order of the tiers.
    [Designer] Sprite[] grounds;
    [Designer] LocaleTextComponent? textTier;
    [Designer] LocaleText[] tiers = [];

    public void Show(OutfitType kind, OutfitElement piece)
    {
        ShowTier(piece.tier);
        picture.Sprite = piece.skinSprite;
        picture.Transform.SetRotationZ(kind == OutfitType.Pin ? PinAngle : 0);
        if (textTier != null) textTier.Variable = tiers[(int)piece.tier];
    }

    /// The ground alone, for what is no piece.
    public void ShowTier(ItemRateTier tier) => ground.Sprite = grounds[(int)tier];
}
