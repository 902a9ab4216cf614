namespace Orvane.SceneFlow;

/// The way to the wardrobe at home.
public class WardrobeButton : HomeButton
{
    /// The most that the player could spend when he was there today.
    internal static int CoinsSeen => SceneFlow.CoinsSeen.Today("wardrobe");

    public override bool OpenPage(Action closed)
    {
        SceneFlow.CoinsSeen.Save("wardrobe", Math.Max(CoinsSeen, UserData.GetCurrentCoin()));
        OutfitPage.Open(wardrobe => wardrobe.ActionClose = closed);
        return true;
    }
}
