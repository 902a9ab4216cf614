namespace Orvane.SceneFlow;

/// Where counters, prices and badges hear that something has left the player's purse.
public class PurseChannels : DataAsset
{
    [Designer] public readonly ScriptableEventNoParam coins, stars, bombs, shields, kingdomPoints;
}
