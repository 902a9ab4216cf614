namespace Orvane.SceneFlow;

/// The way to the wardrobe at home.
public class WardrobeButton : HomeButton
{
    const string SeenKey = "wardrobe_coins_seen";

    /// The most that the player could spend when he was there.
    internal static int CoinsSeen { get => Data.Load(SeenKey, 0); private set => Data.Save(SeenKey, value); }

    public override bool OpenPage(Action closed)
    {
        CoinsSeen = Math.Max(CoinsSeen, UserData.GetCurrentCoin());
        OutfitPage.Open(wardrobe => wardrobe.ActionClose = closed);
        return true;
    }
}
