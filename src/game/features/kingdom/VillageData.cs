namespace Orvane.SceneFlow;

/// One village of the kingdom, with the state that the player has brought it to.
public class VillageData : ScriptableVariableCustom
{
    [Designer] LocaleText villageName;
    [Designer] readonly VillageBuildingData[] listBuilding = [];

    /// The scene in which the buildings stand.
    [Designer(OnDemand = true)] public readonly Sprite ground;

    /// In the chest for the complete village.
    [Designer] public readonly int completionCoins;

    public LocaleText VillageName => villageName;

    /// What the player will have here: its greatest building.
    public Sprite Picture => listBuilding[0].FullLook;
    public VillageBuildingData[] ListBuilding => listBuilding;

    public bool IsUnlock { get => Load<bool>("isUnlock"); set => Save("isUnlock", value); }

    /// It has been shown on the map once.
    public bool IsShow { get => Load<bool>("IsShow"); set => Save("IsShow", value); }

    /// It is complete, and its chest has been given.
    public bool IsGetReward { get => Load<bool>("IsGetReward"); set => Save("IsGetReward", value); }

    /// Something stands here.
    public bool IsBegun => Array.Exists(listBuilding, building => building.Level > 0);

    /// Every building has reached its last level.
    public bool IsMaxFullItem => BuildingsLeft == 0;

    /// That lack a step.
    public int BuildingsLeft => Array.FindAll(listBuilding, building => !building.IsMaxLevel).Length;

    /// The building whose next step costs the least.
    public VillageBuildingData Next => listBuilding[Cheapest()];

    /// The number of the building whose next step costs the least. The first one when all are complete.
    public int Cheapest()
    {
        var best = 0;
        for (var i = 1; i < listBuilding.Length; i++)
            if (listBuilding[i].NextPrice < listBuilding[best].NextPrice) best = i;
        return best;
    }
}

/// A building of a village, and how far it has been built.
public class VillageBuildingData : ScriptableVariableCustom
{
    [Designer] readonly BuildingUpgradeData[] listBuildingUpgradeData = [];

    /// One entry for each step.
    public BuildingUpgradeData[] ListBuildingUpgradeData => listBuildingUpgradeData;

    public int Level { get => Load<int>("Level"); set => Save("Level", value); }
    public bool IsMaxLevel => Level >= listBuildingUpgradeData.Length;

    /// Null when nothing more can be built.
    public BuildingUpgradeData? Next => IsMaxLevel ? null : listBuildingUpgradeData[Level];

    /// More than anybody has when nothing more can be built.
    public int NextPrice => Next?.price ?? Price.OutOfReach;

    /// After the last step.
    public Sprite FullLook => listBuildingUpgradeData[^1].picture;

    /// What stands there after so many steps. Null before the first, and after more than there are.
    public Sprite? LookAt(int level) => level > 0 && level <= listBuildingUpgradeData.Length ? listBuildingUpgradeData[level - 1].picture : null;
}

public class BuildingUpgradeData
{
    [Designer(OnDemand = true)] public readonly Sprite picture;
    /// What a bomb leaves of it.
    [Designer(OnDemand = true)] public readonly Sprite ruin;
    [Designer] public readonly int price;
}
