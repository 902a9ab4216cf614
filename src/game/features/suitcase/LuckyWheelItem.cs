/*
 * Draws a slot by switching each visual on or off by what it holds, so one item can be filled
 * again with another slot.
 */
namespace Orvane.SceneFlow;

/// A slot of the reel as it is drawn.
public class LuckyWheelItem : GameComponent
{
    [Designer] OutfitPicture picture;
    [Designer] SceneObject outfitVisual, coinVisual, keyVisual, suitcaseVisual;
    [Designer] Text textCoinVisual;

    public void Init(LuckyWheelSlot slot)
    {
        picture.ShowTier(slot.Tier);
        coinVisual.SetActive(slot.Coins > 0);
        // Key and suitcase can both show: a blue slot may hold one of each.
        keyVisual.SetActive(slot.Keys > 0);
        suitcaseVisual.SetActive(slot.Suitcases > 0);
        textCoinVisual.Value = $"{slot.Coins}";
        outfitVisual.SetActive(slot.Outfit != null);
        if (slot.Outfit is { } outfit) picture.Show(outfit.outfitType, outfit.outfitUnitVariable.Value);
    }
}
