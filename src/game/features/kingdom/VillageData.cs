using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Orvane.SceneFlow;

/// One village of the kingdom, with the state that the player has brought it to.
public class VillageData : ScriptableVariableCustom
{
    [Designer] LocaleText villageName;
    [Designer] readonly VillageBuildingData[] listBuilding = [];

    public LocaleText VillageName => villageName;
    public VillageBuildingData[] ListBuilding => listBuilding;

    public bool IsUnlock { get => Load<bool>("isUnlock"); set => Save("isUnlock", value); }

    /// It has been shown on the map once.
    public bool IsShow { get => Load<bool>("IsShow"); set => Save("IsShow", value); }
    public bool IsGetReward { get => Load<bool>("IsGetReward"); set => Save("IsGetReward", value); }

    /// Every building has reached its last level.
    public bool IsMaxFullItem => Array.TrueForAll(listBuilding, building => building.IsMaxLevel);
}

/// A building of a village, and how far it has been built.
public class VillageBuildingData : ScriptableVariableCustom
{
    [Designer] readonly BuildingUpgradeData[] listBuildingUpgradeData = [];

    /// One entry for each step.
    public BuildingUpgradeData[] ListBuildingUpgradeData => listBuildingUpgradeData;

    public int Level { get => Load<int>("Level"); set => Save("Level", value); }
    public bool IsMaxLevel => Level >= listBuildingUpgradeData.Length;
}

public class BuildingUpgradeData
{
    [Designer] public readonly Sprite picture;
    [Designer] public readonly int price;
}
