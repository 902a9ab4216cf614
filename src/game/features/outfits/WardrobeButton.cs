namespace Orvane.SceneFlow;

/// The way to the wardrobe at home.
public class WardrobeButton : HomeButton
{
    const string SeenKey = "wardrobe_coins_seen";

    /// What the player could spend when he was last there, or has now, if that is less.
    internal static int CoinsAtLastVisit
    {
        get
        {
            var (seen, coins) = (Data.Load(SeenKey, 0), UserData.GetCurrentCoin());
            if (coins < seen) Data.Save(SeenKey, seen = coins);
            return seen;
        }
    }

    public override bool OpenPage(Action closed)
    {
        Data.Save(SeenKey, UserData.GetCurrentCoin());
        OutfitPage.Open(wardrobe => wardrobe.ActionClose = closed);
        return true;
    }
}
