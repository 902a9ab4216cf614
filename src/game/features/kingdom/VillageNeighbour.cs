namespace Orvane.SceneFlow;

/// Somebody else's village as it stands during an attack, with the shields before it.
public class VillageNeighbour(VillageData village, string name, AvatarUnit avatar, int shields)
{
    readonly int[] levels = Array.ConvertAll(village.ListBuilding, BuiltLevel);

    public VillageData Village => village;
    public string Name => name;
    public AvatarUnit Avatar => avatar;
    public int Shields { get; private set; } = shields;

    /// Nothing stands any more.
    public bool IsRuined => Array.TrueForAll(levels, level => level == 0);

    /// From 1 on; 0 is a ruin.
    public int LevelOf(int building) => levels[building];

    /// What stands there now, or the ruin of it.
    public Sprite LookOf(int building)
    {
        var own = village.ListBuilding[building];
        return own.LookAt(levels[building]) ?? own.ruin;
    }

    public float SizeOf(int building)
    {
        var own = village.ListBuilding[building];
        return levels[building] > 0 ? 1 : own.ListBuildingUpgradeData[BuiltLevel(own) - 1].ruinSize;
    }

    /// Nobody has less than a hut.
    static int BuiltLevel(VillageBuildingData own) => Math.Max(own.Level, 1);

    public IEnumerable<Sprite> Pictures
    {
        get
        {
            yield return village.ground;
            for (var i = 0; i < levels.Length; i++) yield return LookOf(i);
        }
    }

    /// Whether the bomb has got through.
    internal bool Hit(int building)
    {
        if (Shields > 0)
        {
            Shields--;
            return false;
        }
        levels[building] = 0;
        return true;
    }
}
