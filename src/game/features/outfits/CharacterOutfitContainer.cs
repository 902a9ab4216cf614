using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The wardrobe: everything that the king, or his pins, can wear.
public class CharacterOutfitContainer : DataAsset
{
    [Designer] public readonly CharacterOutfit[] outfits = [];

    /// The coins for the cheapest piece that the player does not own; more than anybody has when there is none.
    public int MinCoinNeedUpgrade()
    {
        var cheapest = Price.OutOfReach;
        foreach (var kind in outfits)
            foreach (var outfit in kind.list)
                if (!outfit.Value.isUnlocked) cheapest = Math.Min(cheapest, outfit.Value.coin);
        return cheapest;
    }
}

/// All outfits of one kind.
public class CharacterOutfit
{
    [Designer] public readonly OutfitType type;
    [Designer] public readonly OutfitUnitVariable[] list = [];
}

/// An outfit as a reward.
public class OutfitUnitData
{
    [Designer] public readonly OutfitType outfitType;
    [Designer] public readonly OutfitUnitVariable outfitUnitVariable;
}
