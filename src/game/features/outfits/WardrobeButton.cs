namespace Orvane.SceneFlow;

/// The way to the wardrobe at home.
public class WardrobeButton : HomeButton
{
    public override bool OpenPage(Action closed)
    {
        OutfitPage.Open(wardrobe => wardrobe.ActionClose = closed);
        return true;
    }
}
