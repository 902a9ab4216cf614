using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The wardrobe: everything that the king, or his pins, can wear.
public class CharacterOutfitContainer : DataAsset
{
    [Designer] public readonly CharacterOutfit[] outfits = [];

    readonly List<OutfitUnitData> inSuitcases = [];

    /// The coins for the cheapest piece that the player does not own; more than anybody has when there is none.
    public int MinCoinNeedUpgrade()
    {
        var cheapest = Price.OutOfReach;
        foreach (var kind in outfits)
            foreach (var outfit in kind.list)
                if (!outfit.Value.isUnlocked) cheapest = Math.Min(cheapest, outfit.Value.coin);
        return cheapest;
    }

    /// Puts into the suitcases what the player does not own yet. What the given event gives away is not among it.
    public void SetupDataOutfitWheelRoll(OutfitEventType eventType)
    {
        inSuitcases.Clear();
        foreach (var kind in outfits)
            foreach (var outfit in kind.list)
                if (outfit.Value is { isUnlocked: false } value && (value.unlockType == OutfitUnlockType.OpenSuitcase
                    || value.unlockType == OutfitUnlockType.Event && value.eventType != eventType))
                    inSuitcases.Add(new(kind.type, outfit));
    }

    /// One of the suitcases' pieces of this tier, by chance. It stays among them.
    public OutfitUnitData? GetRamdomOutfit(ItemRateTier tier) =>
        inSuitcases.FindAll(outfit => outfit.outfitUnitVariable.Value.tier == tier) is { Count: > 0 } found
            ? found[Dice.Range(0, found.Count)] : null;
}

/// All outfits of one kind.
public class CharacterOutfit
{
    [Designer] public readonly OutfitType type;
    [Designer] public readonly OutfitUnitVariable[] list = [];
}

/// An outfit as a reward.
public record OutfitUnitData(OutfitType outfitType, OutfitUnitVariable outfitUnitVariable);
