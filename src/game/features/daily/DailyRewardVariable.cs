namespace Orvane.SceneFlow;

/// One of the seven days of gifts. Whether it has been claimed this week is saved.
public class DailyRewardVariable : ScriptableVariableCustom
{
    [Designer] DailyRewardData value;

    public DailyRewardData Value => value;

    public bool IsClaimed() => Data.Load(Guid, false);
    public void Mark(bool isClaimed) => Data.Save(Guid, isClaimed);
}

public class DailyRewardData
{
    /// From 1 to 7.
    [Designer] public readonly int day;
    [Designer] public readonly TypeRewardDailyReward typeReward;
    [Designer] public readonly int amount;
    [Designer] public readonly Sprite icon;

    /// What an outfit day gives.
    [Designer] public readonly OutfitUnitVariable? outfitUnit;

    /// Gives one of the pins as well that the player does not have yet.
    [Designer] public readonly bool hasRandomPin;
}

public enum TypeRewardDailyReward { Coin, Outfit }
