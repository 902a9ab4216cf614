using System.Linq;

namespace Orvane.SceneFlow;

/// The suitcases: what they cost, what is in them, and how many the player has. The wheel is `PickerWheel...`.
public class LuckyWheelContainer : ScriptableVariableCustom, ICallsPlayer
{
    /// So many rolls of a player pass the golden tier by.
    const int RollsWithoutGold = 10;

    /// After so many without anything to wear, the next one holds some.
    const int MostWithoutClothes = 6;

    /// Slots that can still be seen when the reel stands.
    const int Behind = 3;

    [Designer] LuckyWheelReward[] listRewards;
    [Designer] CharacterOutfitContainer outfitContainer;

    /// Slots that pass by in one roll.
    [Designer] int numShow = 40;
    [Designer] public readonly int coinKeyValue = 500, coinSuitcaseValue = 500;

    /// For five of both.
    [Designer] public readonly int coinPackageValue = 4000;

    public int KeyIndex => Load<int>("KeyIndex");
    public int SuitcaseIndex => Load<int>("SuitcaseIndex");
    public bool CanOpen => KeyIndex > 0 && SuitcaseIndex > 0;
    bool ICallsPlayer.CallsPlayer => CanOpen;

    public void IncreaseKeyIndex(int count) => ChangeKeys(count, "total_achieved_lucky_wheel_key", count);
    public void DescreaseKeyIndex(int count) => ChangeKeys(-count, "total_spent_lucky_wheel_key", count);
    public void IncreaseSuitcaseIndex(int count) => Save("SuitcaseIndex", SuitcaseIndex + count);
    public void DescreaseSuitcaseIndex(int count) => IncreaseSuitcaseIndex(-count);

    void ChangeKeys(int change, string totalKey, int total)
    {
        Save("KeyIndex", KeyIndex + change);
        Data.Save(totalKey, Data.Load(totalKey, 0) + total);
        TrackingUtil.SetAllPropertiesForUser();
    }

    /// The next one holds something to wear: it is the first of all, or too many have held none.
    public bool IsAwaited { get => Rolls == 0 || Load("isAwaited", false); private set => Save("isAwaited", value); }

    /// One of the next so many holds something to wear.
    public int SureWithin => IsAwaited ? 1 : MostWithoutClothes + 1 - WithoutClothes;

    /// Since the last that held some.
    int WithoutClothes { get => Load<int>("withoutClothes"); set => Save("withoutClothes", value); }

    /// What the puppy has still to dig up for halves that came alone.
    int PromisedKeys { get => Load<int>("promisedKeys"); set => Save("promisedKeys", value); }
    int PromisedSuitcases { get => Load<int>("promisedSuitcases"); set => Save("promisedSuitcases", value); }

    /// A present: one half of what it takes to open a suitcase. If the other one is missing, it is promised with it.
    public void GiveHalf(bool isKey)
    {
        if (isKey) IncreaseKeyIndex(1);
        else IncreaseSuitcaseIndex(1);
        if (CanOpen) return;
        if (isKey) PromisedSuitcases++;
        else PromisedKeys++;
    }

    /// Gives the half that was promised, whatever the player has bought and opened since, or else the one that he lacks. True for
    /// a key, and nothing when none is due.
    public bool? GiveOtherHalf()
    {
        if (PromisedKeys + PromisedSuitcases == 0 && KeyIndex == SuitcaseIndex) return null;
        var isKey = PromisedKeys > 0 || PromisedSuitcases == 0 && KeyIndex < SuitcaseIndex;
        if (isKey)
        {
            IncreaseKeyIndex(1);
            PromisedKeys = Math.Max(PromisedKeys - 1, 0);
        }
        else
        {
            IncreaseSuitcaseIndex(1);
            PromisedSuitcases = Math.Max(PromisedSuitcases - 1, 0);
        }
        return isKey;
    }

    /// For a key. False when the player lacks it, or the suitcase.
    public LuckyWheelRolled? OpenWithKey()
    {
        if (!CanOpen) return null;
        DescreaseKeyIndex(1);
        DescreaseSuitcaseIndex(1);
        return Roll();
    }

    /// Of a hundred suitcases as the next one, so many hold something to wear that the player lacks.
    public int PercentOfClothes
    {
        get
        {
            FindClothes();
            if (!outfitContainer.HasSuitcasesToFill) return 0;
            var (clothes, all) = (0, 0);
            foreach (var tier in listRewards)
            {
                if (tier.tier == ItemRateTier.Golden && IsGoldPassedBy) continue;
                all += tier.percent;
                clothes += tier.percent * (100 - tier.percentCoin);
            }
            return (int)MathF.Round((float)clothes / all);
        }
    }

    /// In one of them.
    public int MostCoins => listRewards.Max(static tier => tier.coinValue);

    static int Rolls { get => Data.Load("WheelRollCount", 0); set => Data.Save("WheelRollCount", value); }
    static bool IsGoldPassedBy => Rolls < RollsWithoutGold;
    void FindClothes() => outfitContainer.SetupDataOutfitWheelRoll(OutfitEventType.None);

    /// A look at what suitcases hold.
    public IReadOnlyList<LuckyWheelSlot> Sample() => Draw(Behind * 2 + 1);

    /// Draws what the next suitcase holds. Clothes go with what he has already if any of the others do.
    public LuckyWheelRolled Roll()
    {
        var (shown, result) = (Draw(numShow + Behind), numShow - 2);
        if (IsGoldPassedBy && shown[result].Tier == ItemRateTier.Golden) result++;
        if (IsAwaited || shown[result].Outfit != null) shown[result] = Dress(shown[result]);
        WithoutClothes = shown[result].Outfit == null ? WithoutClothes + 1 : 0;
        IsAwaited = WithoutClothes >= MostWithoutClothes;
        Rolls++;
        return new(shown, result);
    }

    /// With coins, when the player has all clothes.
    LuckyWheelSlot Dress(LuckyWheelSlot slot)
    {
        if (outfitContainer.GetFittingOutfit(hasGold: !IsGoldPassedBy) is { } fitting)
            return new(fitting.outfitUnitVariable.Value.tier, Coins: 0, Outfit: fitting);
        return slot.Outfit == null && outfitContainer.GetRamdomOutfit(slot.Tier) is { } any ? slot with { Coins = 0, Outfit = any } : slot;
    }

    List<LuckyWheelSlot> Draw(int count)
    {
        FindClothes();
        var reel = LuckyWheelReel.Build(listRewards, outfitContainer);
        var from = Dice.Range(0, reel.Length);
        var shown = new List<LuckyWheelSlot>();
        for (var i = 0; i < count; i++) shown.Add(reel[(from + i) % reel.Length]);
        return shown;
    }

    public void Give(LuckyWheelSlot won)
    {
        if (won.Coins > 0) UserData.AddCoin(won.Coins);
        if (won.Keys > 0) IncreaseKeyIndex(won.Keys);
        if (won.Suitcases > 0) IncreaseSuitcaseIndex(won.Suitcases);
        if (won.Outfit is not { } outfit) return;
        outfitContainer.Give(outfit.outfitUnitVariable);
        TrackingUtil.TrackEarnSkin($"{outfit.outfitType}", $"{won.Tier}", "lucky_wheel_roll",
            outfit.outfitUnitVariable.Name);
    }
}
