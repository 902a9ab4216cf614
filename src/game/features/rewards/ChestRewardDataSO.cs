namespace Orvane.SceneFlow;

/// Chests for what the player has completed, in the order in which he gets to see them. They wait for him, also over a
/// restart, until he has opened or left them.
public class ChestRewardDataSO : ScriptableVariableCustom
{
    List<ChestReward> Waiting
    {
        get => (Load<List<ChestReward?>>("waiting") ?? []).FindAll(one => one != null)!;
        set => Save("waiting", value);
    }

    public ChestReward? Next => Waiting is [var first, ..] ? first : null;

    /// In the same step as what has earned it.
    public void Add(ChestReward chest) => Waiting = [.. Waiting, chest];

    public void RemoveNext() => Waiting = Waiting is [_, .. var others] ? others : [];
}

/// `PlacementReward` is for the statistics.
public record ChestReward(string PlacementReward, int CoinReward, bool IsAds);
