namespace Orvane.SceneFlow;

/// What the puppy fetches for the player: whatever only has to be taken, on pages that he knows. One tap instead of a round through
/// all of them.
public class PuppyErrands : DataAsset
{
    [Designer] AchievementContainer achievementContainer;
    [Designer] VillageChest villageChest;

    public bool IsWaiting => HasGoals || HasChest;

    bool HasGoals => achievementContainer is { IsHaveAchievementComplete: true, IsKnown: true };
    bool HasChest => KingdomContainer.IsKnown && villageChest.IsReady;

    /// It is the player's at once.
    public List<ItemReward> Fetch()
    {
        List<ItemReward> fetched = HasGoals ? achievementContainer.ClaimAll() : [];
        if (!HasChest) return fetched;
        foreach (var owed in villageChest.Open()) owed.Give();
        return [.. fetched, .. villageChest.reward];
    }
}
