namespace Orvane.SceneFlow;

/// The way to the wardrobe at home.
public class WardrobeButton : HomeButton
{
    public override bool OpenPage()
    {
        OutfitPage.Open();
        return true;
    }
}
