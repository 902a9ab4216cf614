using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// What the next chest popup offers. Whoever opens it sets all three before.
public class ChestRewardDataSO : DataAsset
{
    public bool IsAds { get; set; } = true;
    public int CoinReward { get; set; } = 1000;

    /// For the statistics.
    public string PlacementReward { get; set; } = "";
}
