namespace Orvane.SceneFlow;

/// The villages, in the order in which the player builds them.
public class KingdomContainer : ScriptableVariableCustom
{
    [Designer] VillageData[] listVillageData;

    [Designer] ChestRewardDataSO chestRewardData;

    public VillageData[] ListVillageData => listVillageData;

    /// The player has been in his kingdom: nobody has to show him the way.
    public static bool IsKnown
    {
        get => Data.Load("IS_SHOW_TUTORIAL_KINGDOM", false);
        set => Data.Save("IS_SHOW_TUTORIAL_KINGDOM", value);
    }

    /// What the player comes to the kingdom for, when something else has led him there.
    public KingdomWish Wish { get; set; }

    /// The player has built something: from now on others come by.
    public bool IsBegun => listVillageData[0].IsBegun;

    public int CurrentVillageIndex
    {
        get => Load<int>("CurrentVillageIndex");
        set => Save("CurrentVillageIndex", Math.Min(value, listVillageData.Length - 1));
    }

    public VillageData CurrentVillageData => listVillageData[CurrentVillageIndex];
    public bool IsMaxVillage => CurrentVillageIndex >= listVillageData.Length - 1;

    /// Goes on to the next village when this one is complete.
    public void UpdateNewVillage()
    {
        if (IsMaxVillage || !CurrentVillageData.IsMaxFullItem) return;
        listVillageData[++CurrentVillageIndex].IsUnlock = true;
    }

    /// Pays for the next step of a building and takes it, at once. The last one of a village brings a chest and opens the
    /// next village.
    public bool Build(VillageData village, VillageBuildingData building)
    {
        if (building.Next is not { } step || UserData.GetCurrentCoin() < step.price) return false;
        UserData.MinusCoin(step.price);
        building.Level++;
        if (village is { IsMaxFullItem: true, IsGetReward: false })
        {
            village.IsGetReward = true;
            chestRewardData.Add(new("rewarded_on_complete_village", village.completionCoins, IsAds: false));
            UpdateNewVillage();
        }
        TrackingUtil.TrackSpendResource("currency", "coin", step.price, "village", building.Name);
        return true;
    }

    /// The first village has none before it and stands for itself.
    public VillageData PreviousVillage(VillageData village) =>
        listVillageData[Math.Max(Array.IndexOf(listVillageData, village) - 1, 0)];
}

public enum KingdomWish { None, Build, Attack }
