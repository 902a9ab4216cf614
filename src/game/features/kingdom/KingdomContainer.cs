using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The villages, in the order in which the player builds them.
public class KingdomContainer : ScriptableVariableCustom
{
    [Designer] VillageData[] listVillageData;

    public VillageData[] ListVillageData => listVillageData;

    public int CurrentVillageIndex
    {
        get => Load<int>("CurrentVillageIndex");
        set => Save("CurrentVillageIndex", Math.Min(value, listVillageData.Length - 1));
    }

    public VillageData CurrentVillageData => listVillageData[CurrentVillageIndex];
    public bool IsMaxVillage => CurrentVillageIndex >= listVillageData.Length - 1;

    /// Opens the next village and goes there, unless it is open already.
    public void UpdateNewVillage()
    {
        if (IsMaxVillage || listVillageData[CurrentVillageIndex + 1].IsUnlock) return;
        listVillageData[++CurrentVillageIndex].IsUnlock = true;
    }

    /// The first village has none before it and stands for itself.
    public VillageData PreviousVillage(VillageData village) =>
        listVillageData[Math.Max(Array.IndexOf(listVillageData, village) - 1, 0)];
}
