namespace Orvane.SceneFlow;

/// Puts a reward into the player's purse, and tells the statistics. The counters follow when somebody raises their
/// channels.
public static class ResourceGifts
{
    public static void Give(this ETypeResource kind, int amount, string reason, string placement)
    {
        var (type, name) = kind switch
        {
            ETypeResource.Coin => ("currency", "coin"),
            ETypeResource.Star => ("currency", "star"),
            ETypeResource.Bomb => ("item", "bomb"),
            _ => ("item", "shield"),
        };
        switch (kind)
        {
            case ETypeResource.Coin: UserData.AddCoin(amount); break;
            case ETypeResource.Star: UserData.AddStarExchange(amount); break;
            case ETypeResource.Bomb: UserData.AddBomb(amount); break;
            case ETypeResource.Shield: UserData.AddShield(amount); break;
        }
        TrackingUtil.TrackEarnResource(type, name, amount, reason, placement);
    }
}
