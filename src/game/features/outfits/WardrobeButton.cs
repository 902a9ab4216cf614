/*
 * Opens the wardrobe at the kind that the container names as new, pins included, or at the hats
 * without one.
 */
namespace Orvane.SceneFlow;

/// The way to the wardrobe at home.
public class WardrobeButton : HomeButton
{
    [Designer] CharacterOutfitContainer outfitContainer;

    public override bool OpenPage(Action closed)
    {
        OutfitPage.Open(wardrobe =>
        {
            wardrobe.ActionClose = closed;
            wardrobe.currentOutfitType = outfitContainer.NewKind(hasPins: true) ?? OutfitType.Hat;
        });
        return true;
    }
}
