using System.Linq;

namespace Orvane.SceneFlow;

/// The suitcases: what they cost, what is in them, and how many the player has. The wheel is `PickerWheel...`.
public class LuckyWheelContainer : ScriptableVariableCustom, ICallsPlayer
{
    /// So many rolls of a player pass the golden tier by.
    const int RollsWithoutGold = 10;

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

    /// The next one holds something to wear: it is the first of all, or the other half of one had to be waited for.
    public bool IsAwaited { get => Rolls == 0 || Load("isAwaited", false); private set => Save("isAwaited", value); }

    /// A present: one half of what it takes to open a suitcase.
    public void GiveHalf(bool isKey)
    {
        if (isKey) IncreaseKeyIndex(1);
        else IncreaseSuitcaseIndex(1);
        IsAwaited |= !CanOpen;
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

    /// Draws what the next suitcase holds. Clothes go with what he has already if anything near them on the reel does.
    public LuckyWheelRolled Roll()
    {
        var (shown, result, isGoldPassedBy) = (Draw(numShow + Behind), numShow - 2, IsGoldPassedBy);
        if (isGoldPassedBy && shown[result].Tier == ItemRateTier.Golden) result++;
        if (IsAwaited && shown.FindLastIndex(result, IsToWear) is >= Behind and var first) result = first;
        if (shown[result].Outfit != null && shown.FindLastIndex(result, GoesWithOthers) is >= Behind and var fitting) result = fitting;
        IsAwaited = false;
        Rolls++;
        return new(shown, result);

        static bool IsToWear(LuckyWheelSlot slot) => slot.Outfit != null && slot.Tier != ItemRateTier.Golden;
        bool GoesWithOthers(LuckyWheelSlot slot) => slot.Outfit is { } piece && outfitContainer.IsLookBegun(piece.outfitUnitVariable)
            && (slot.Tier != ItemRateTier.Golden || !isGoldPassedBy);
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
