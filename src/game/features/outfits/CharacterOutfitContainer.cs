namespace Orvane.SceneFlow;

/// The wardrobe: everything that the king, or his pins, can wear.
public class CharacterOutfitContainer : DataAsset, ICallsPlayer
{
    const string LatestKey = "latest_outfit";

    [Designer] public readonly CharacterOutfit[] outfits = [];

    /// What was made to be worn together.
    [Designer] public readonly OutfitLook[] looks = [];

    static readonly OutfitType[] onTheKing = [OutfitType.Hat, OutfitType.Shirt, OutfitType.Shoe];

    /// In the chest for a whole one.
    [Designer] int coinsForLook;
    [Designer] ChestRewardDataSO chestRewardData;
    [Designer] ScriptableEventNoParam eventUpdateSkin;

    readonly List<OutfitUnitData> inSuitcases = [];
    readonly Dictionary<OutfitType, OutfitCount> counts = [];
    readonly HashSet<string> missed = [];

    /// What the player has got since he was in the wardrobe.
    OutfitUnitVariable? Latest
    {
        get => Data.Load(LatestKey, "") is not "" and var name ? Find(name) : null;
        set => Data.Save(LatestKey, value?.Name ?? "");
    }

    /// Until he has put it on, or has been there.
    bool ICallsPlayer.CallsPlayer => Latest is { IsSeen: false };

    /// Something waits in the wardrobe that the player owns and has not looked at yet.
    public bool IsShowNotiSkin => Array.Exists(onTheKing, HasNewOwn);
    public bool IsShowNotiPin => HasNewOwn(OutfitType.Pin);

    /// Where the player finds what he has got last, or has not looked at yet.
    public OutfitType? NewKind(bool hasPins)
    {
        if (Latest is { } latest && KindOf(latest) is var kind && (hasPins || kind != OutfitType.Pin)) return kind;
        return Array.FindIndex(onTheKing, HasNewOwn) is >= 0 and var place ? onTheKing[place]
            : hasPins && IsShowNotiPin ? OutfitType.Pin : null;
    }

    /// The same, or something that the player has the coins for by now.
    public bool HasNew => Array.Exists(outfits, kind => Array.Exists(kind.list, outfit => outfit.IsNew));

    /// As of the last `SetupDataSkin`.
    public OutfitCount Count(OutfitType type) => counts.GetValueOrDefault(type);

    /// Counts anew what the player owns of each kind.
    public void SetupDataSkin()
    {
        foreach (var kind in outfits)
        {
            var owned = Array.FindAll(kind.list, outfit => outfit.Value.isUnlocked);
            counts[kind.type] = new(owned.Length, kind.list.Length, Array.Exists(owned, outfit => outfit.IsNew));
        }
    }

    /// What the player has been offered, whether or not he has looked at it. His own calls on.
    public void NoteOffersSeen()
    {
        Latest = null;
        foreach (var kind in outfits)
            foreach (var outfit in kind.list)
                if (outfit is { IsNew: true, Value.isUnlocked: false }) outfit.IsSeen = true;
    }

    bool HasNewOwn(OutfitType type) =>
        Array.Exists(Kind(type).list, outfit => outfit is { IsNew: true, Value.isUnlocked: true });

    public CharacterOutfit Kind(OutfitType type) => Array.Find(outfits, kind => kind.type == type)
        ?? throw new KeyNotFoundException($"The wardrobe has no {type}.");

    /// By its name; nothing when no such piece hangs here.
    public OutfitUnitVariable? Find(string name)
    {
        foreach (var kind in outfits)
            if (Array.Find(kind.list, outfit => outfit.Name == name) is { } found) return found;
        return null;
    }

    public OutfitType KindOf(OutfitUnitVariable outfit) => Array.Find(outfits, kind => kind.list.Contains(outfit))?.type
        ?? throw new ArgumentException($"{outfit.Name} hangs in no wardrobe.", nameof(outfit));

    /// The whole look that the player has had since he got this piece, if he has one.
    public OutfitLook? LookCompletedBy(OutfitUnitVariable piece) => Array.Find(looks, look =>
        look.pieces.Contains(piece) && Array.TrueForAll(look.pieces, one => one.Value.isUnlocked));

    /// The player owns something that was made for it.
    bool IsLookBegun(OutfitUnitVariable piece) => Array.Find(looks, look => look.pieces.Contains(piece)) is { } own
        && Array.Exists(own.pieces, one => one != piece && one.Value.isUnlocked);

    /// Puts it on the king, or on all pins: nobody has to call the player to it any more.
    public void Wear(OutfitUnitVariable outfit)
    {
        OutfitChoice.Set(KindOf(outfit), outfit.Guid);
        outfit.IsSeen = true;
        eventUpdateSkin.Raise();
    }

    /// The last piece of a look brings a chest, which opens at home.
    public void Unlock(OutfitUnitVariable outfit)
    {
        if (outfit.Value.isUnlocked) return;
        Latest = outfit;
        outfit.Unlock();
        if (LookCompletedBy(outfit) != null) chestRewardData.Add(new("rewarded_on_complete_look", coinsForLook, IsAds: false));
    }

    /// Something won. It is on at once in place of the king's own: what the player has put together stays, and nothing mixes by itself.
    /// Else it hangs in the wardrobe, and calls him.
    public void Give(OutfitUnitVariable outfit)
    {
        Unlock(outfit);
        WearIfItFits(outfit);
    }

    /// Takes off nothing that the player has chosen.
    public void WearIfItFits(OutfitUnitVariable outfit)
    {
        if (FitsWhatIsWorn(outfit)) WearWithLook(outfit);
    }

    /// Also the rest of its look, when that is whole.
    public void WearWithLook(OutfitUnitVariable outfit)
    {
        if (LookCompletedBy(outfit) is { } look) Array.ForEach(look.pieces, Wear);
        else Wear(outfit);
    }

    bool FitsWhatIsWorn(OutfitUnitVariable piece)
    {
        var kind = KindOf(piece);
        if (Worn(kind) is { Value.IsOwnLook: false }) return false;
        var look = Array.Find(looks, look => look.pieces.Contains(piece));
        return kind == OutfitType.Pin || Array.TrueForAll(onTheKing, other =>
            Worn(other) is not { Value.IsOwnLook: false } worn || look != null && look.pieces.Contains(worn));
    }

    /// For its price, which goes in the same step. False when the player has too little, or owns it.
    public bool Buy(OutfitUnitVariable outfit)
    {
        var (value, kind) = (outfit.Value, KindOf(outfit));
        if (value is not { isUnlocked: false, IsAffordable: true }) return false;
        UserData.MinusCoin(value.coin);
        Unlock(outfit);
        TrackingUtil.TrackSpendResource("currency", "coin", value.coin, "buy", "wardrobe");
        TrackingUtil.TrackEarnSkin($"{kind}", $"{value.tier}", "wardrobe", outfit.Name);
        return true;
    }

    /// What the player has chosen, or else what everybody has from the start; of some kinds that is nothing.
    public OutfitUnitVariable? Worn(OutfitType type)
    {
        var (list, id) = (Kind(type).list, OutfitChoice.Get(type));
        if (id != "")
        {
            if (Array.Find(list, outfit => outfit.Guid == id || outfit.OldId == id) is { } chosen) return chosen;
            if (missed.Add(id))
                Log.Warning($"The player wears \"{id}\" ({type}), which is no longer in the wardrobe. He gets his own back.");
        }
        return Array.Find(list, outfit => outfit.Value.IsOwnLook);
    }

    /// The cheapest piece that the player has too few coins for.
    public OutfitUnitVariable? NextToSaveFor => CheapestToBuy(static piece => !piece.Value.IsAffordable);

    /// The coins for the cheapest piece that the player does not own; more than anybody has when there is none. What coins
    /// can't buy doesn't count.
    public int MinCoinNeedUpgrade() => CheapestToBuy(static _ => true)?.Value.coin ?? Price.OutOfReach;

    OutfitUnitVariable? CheapestToBuy(Predicate<OutfitUnitVariable> counts)
    {
        OutfitUnitVariable? cheapest = null;
        foreach (var kind in outfits)
            foreach (var outfit in kind.list)
                if (outfit.Value is { isUnlocked: false, unlockType: OutfitUnlockType.Coin } value && counts(outfit)
                    && value.coin < (cheapest?.Value.coin ?? int.MaxValue)) cheapest = outfit;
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

    public bool HasSuitcasesToFill => inSuitcases.Count > 0;

    /// One of the suitcases' pieces of this tier, by chance. It stays among them. Who has all of a tier gets the plainest of the
    /// others: as long as he lacks something, a suitcase holds it as often as ever.
    public OutfitUnitData? GetRamdomOutfit(ItemRateTier tier)
    {
        var pieces = InSuitcases(tier);
        for (var plain = ItemRateTier.White; pieces.Count == 0 && plain <= ItemRateTier.Golden; plain++) pieces = InSuitcases(plain);
        return pieces.PickRandom();
    }

    /// One of the suitcases' pieces that goes with something of the player's.
    public OutfitUnitData? GetFittingOutfit(bool hasGold) => inSuitcases.FindAll(outfit =>
        IsLookBegun(outfit.outfitUnitVariable) && (hasGold || outfit.outfitUnitVariable.Value.tier != ItemRateTier.Golden)).PickRandom();

    List<OutfitUnitData> InSuitcases(ItemRateTier tier) =>
        inSuitcases.FindAll(outfit => outfit.outfitUnitVariable.Value.tier == tier);
}

/// All outfits of one kind.
public class CharacterOutfit
{
    [Designer] public readonly OutfitType type;
    [Designer] public readonly OutfitUnitVariable[] list = [];
}

/// A whole outfit, from hat to shoes.
public class OutfitLook
{
    [Designer] public readonly LocaleText name;
    [Designer] public readonly OutfitUnitVariable[] pieces;
}

/// An outfit as a reward.
public record OutfitUnitData(OutfitType outfitType, OutfitUnitVariable outfitUnitVariable);

/// How much of a kind the player owns.
public readonly record struct OutfitCount(int Owned, int All, bool IsNew);
