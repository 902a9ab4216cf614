namespace Orvane.SceneFlow;

/// Somebody else's village as it stands during an attack, with the shields before it. It may lie in any country.
public class VillageNeighbour(VillageData village, VillageData ofPlayer, string name, AvatarUnit avatar, int shields)
{
    /// As good as the player's buildings when he came, whatever he builds since. Nobody has less than a hut.
    readonly int[] built = Array.ConvertAll(ofPlayer.ListBuilding, own => Math.Max(own.Level, 1));
    readonly bool[] ruined = new bool[village.ListBuilding.Length];

    public VillageData Village => village;
    public string Name => name;
    public AvatarUnit Avatar => avatar;
    public int Shields { get; private set; } = shields;

    /// Nothing stands any more.
    public bool IsRuined => Array.TrueForAll(ruined, isRuined => isRuined);

    /// From 1 on; 0 is a ruin.
    public int LevelOf(int building) => ruined[building] ? 0 : built[building];

    /// What stands there now, or the ruin of it.
    public Sprite LookOf(int building)
    {
        var look = village.ListBuilding[building].ListBuildingUpgradeData[built[building] - 1];
        return ruined[building] ? look.ruin : look.picture;
    }

    public IEnumerable<Sprite> Pictures
    {
        get
        {
            yield return village.ground;
            for (var i = 0; i < built.Length; i++) yield return LookOf(i);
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
        ruined[building] = true;
        return true;
    }
}
