using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Orvane.SceneFlow;

/// A slot of the reel as it is drawn.
public class LuckyWheelItem : GameComponent
{
    const float PinAngle = -38;

    [Designer] Image bgImage, outfitIcon;
    [Designer] SceneObject coinVisual, keyVisual, suitcaseVisual;
    [Designer] Text textCoinVisual;

    /// In the order of the tiers.
    [Designer] Sprite[] backgroundSprites;

    public void Init(LuckyWheelSlot slot)
    {
        bgImage.Sprite = backgroundSprites[(int)slot.Tier];
        coinVisual.SetActive(slot.Coins > 0);
        keyVisual.SetActive(slot.Keys > 0);
        suitcaseVisual.SetActive(slot.Suitcases > 0);
        textCoinVisual.Value = $"{slot.Coins}";
        outfitIcon.SceneObject.SetActive(slot.Outfit != null);
        if (slot.Outfit is not { } outfit) return;
        outfitIcon.Sprite = outfit.outfitUnitVariable.Value.skinSprite;
        outfitIcon.Transform.SetRotationZ(outfit.outfitType == OutfitType.Pin ? PinAngle : 0);
    }
}
