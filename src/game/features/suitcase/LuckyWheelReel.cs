/*
 * Places the slots of each tier at even steps, shuffles them within blocks and drops places that
 * stayed empty. Draw runs once for each placed slot, so slots of one tier can differ in content.
 */
namespace Orvane.SceneFlow;

/// Fills the reel of the suitcases: a hundred slots, each tier spread over all of them.
static class LuckyWheelReel
{
    internal const int Length = 100;
    const int Block = 10;

    internal static LuckyWheelSlot[] Build(LuckyWheelReward[] tiers, CharacterOutfitContainer outfits)
    {
        var reel = new LuckyWheelSlot?[Length];
        for (var first = 0; first < tiers.Length; first++)
        {
            var tier = tiers[first];
            if (tier.percent < 1) continue;
            // The added 1 overshoots: for the first tier, 30 percent gives step 4, so from the
            // 26th slot on the wish is held at 99 and fills gaps backwards: 99, 98, 97, then 95,
            // as 96 is taken.
            var step = Length / tier.percent + 1;
            for (var i = 0; i < tier.percent; i++)
                if (FreePlace(reel, Math.Min(first + step * i, Length - 1)) is >= 0 and var place)
                    reel[place] = Draw(tier, outfits);
        }
        for (var i = 0; i < Length; i++)
        {
            // Swaps stay inside the block, so 37 trades only with 30 to 39 and the spread holds.
            var other = i / Block * Block + Dice.Range(0, Block);
            (reel[i], reel[other]) = (reel[other], reel[i]);
        }
        // Shorter than Length when the tiers add up to less than 100, so callers go by the array's
        // own length.
        return Array.FindAll(reel, slot => slot != null)!;
    }

    /// The nearest before the wished one, or else after it.
    static int FreePlace(LuckyWheelSlot?[] reel, int wished)
    {
        var before = Array.FindLastIndex(reel, wished, slot => slot == null);
        return before >= 0 ? before : Array.FindIndex(reel, wished, slot => slot == null);
    }

    static LuckyWheelSlot Draw(LuckyWheelReward tier, CharacterOutfitContainer outfits)
    {
        var coins = new LuckyWheelSlot(tier.tier, tier.coinValue);
        // With percentCoin at 60, rolls from 60 to 99 ask for an outfit; if the tier has none to
        // give, the coins stay.
        if (Dice.Range(0, 100) >= tier.percentCoin)
            return outfits.GetRamdomOutfit(tier.tier) is { } outfit ? coins with { Coins = 0, Outfit = outfit } : coins;
        if (Dice.Range(0, 100) >= tier.percentItemReplaceCoin) return coins;
        return tier.tier switch
        {
            ItemRateTier.White => coins with { Coins = 0, Keys = 1 },
            ItemRateTier.Green => coins with { Coins = 0, Suitcases = 1 },
            ItemRateTier.Blue => coins with { Coins = 0, Keys = 1, Suitcases = 1 },
            _ => coins,
        };
    }
}
