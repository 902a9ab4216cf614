namespace Orvane.SceneFlow;

/// How much of the reel a tier fills, and with what. All chances are in percent.
public class LuckyWheelReward
{
    [Designer] public readonly ItemRateTier tier;
    [Designer] public readonly int percent;

    /// Of a slot with coins; the others hold clothes and pins.
    [Designer] public readonly int percentCoin;

    /// Of a key or a suitcase in place of the coins.
    [Designer] public readonly int percentItemReplaceCoin = 50;
    [Designer] public readonly int coinValue;
}

/// One slot of the reel: coins, keys and suitcases, or something to wear.
public record LuckyWheelSlot(ItemRateTier Tier, int Coins, int Keys = 0, int Suitcases = 0, OutfitUnitData? Outfit = null);

/// The slots that pass by, and the one at which the reel stops.
public record LuckyWheelRolled(List<LuckyWheelSlot> Slots, int Result)
{
    public LuckyWheelSlot Won => Slots[Result];
}
