namespace Orvane.SceneFlow;

/// A village with its buildings, the player's own or somebody else's.
public class VillageScene : GameComponent
{
    [Designer] SceneImage ground;

    /// Before anything stands there.
    [Designer] Sprite plot;

    /// In the order of the village's buildings.
    [Designer] VillageSite[] sites;

    public VillageSite[] Sites => sites;

    /// Calls with the number of the building that the player has tapped.
    public void WhenTapped(Action<int> tapped)
    {
        for (var i = 0; i < sites.Length; i++)
        {
            var building = i;
            sites[i].Button.OnClick.Add(() => tapped(building));
        }
    }

    public void Show(VillageData village)
    {
        ground.Scene = village.ground;
        for (var i = 0; i < sites.Length; i++)
        {
            var building = village.ListBuilding[i];
            sites[i].Show(building.LookAt(building.Level) ?? plot);
            sites[i].ShowSteps(building);
        }
    }

    public void Show(VillageNeighbour neighbour)
    {
        ground.Scene = neighbour.Village.ground;
        for (var i = 0; i < sites.Length; i++) sites[i].Show(neighbour.LookOf(i), isRuin: neighbour.LevelOf(i) == 0);
    }

    /// Plays an effect where a building stands.
    public void Play(ParticleSystem effect, int building)
    {
        effect.Transform.Position = sites[building].Button.Transform.Position;
        effect.Play();
    }
}
