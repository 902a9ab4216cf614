namespace Orvane.SceneFlow;

/// The kingdom's chest of the day.
public class VillageChest : DataAsset, ICallsPlayer
{
    /// True once today's chest has been opened.
    [Designer] BoolDailyVariable isOpenedToday;
    [Designer] public readonly List<ItemReward> reward;

    public bool IsReady
    {
        get
        {
            isOpenedToday.Load();
            return !isOpenedToday.Value;
        }
    }

    bool ICallsPlayer.CallsPlayer => IsReady;

    /// What is in it is owed from now on. Nothing on a day on which it has been opened.
    public OwedReward[] Open()
    {
        if (!IsReady) return [];
        isOpenedToday.Value = true;
        return [.. reward.ConvertAll(line => new OwedReward(line.Type, line.Count, "reward", "kingdom_chest"))];
    }
}
