using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// All achievements in their order, and what each level gives.
public class AchievementContainer : DataAsset
{
    [Designer] List<AchievementTaskSO> listAchievementTaskSO;
    [Designer] List<ItemRewardPackage> listItemRewardPackage;
    [Designer] RewardItemSpriteContainer rewardItemSpriteContainer;

    public bool IsHaveAchievementComplete => listAchievementTaskSO.Exists(task => task.IsGetReward);
    public bool IsGetAllReward => listAchievementTaskSO.TrueForAll(task => task.IsGetAllReward);

    public List<AchievementItemData> ListAchievementItemData =>
        listAchievementTaskSO.ConvertAll(task => new AchievementItemData(task, GetListAchievementReward()));

    public ItemRewardPackage ItemRewardWithLevel(int level) => listItemRewardPackage[level];

    public List<AchievementReward> GetListAchievementReward() =>
        listItemRewardPackage.ConvertAll(package =>
            new AchievementReward(package, rewardItemSpriteContainer.GetSprite(package.ListItemReward)));
}

public record AchievementReward(ItemRewardPackage rewardData, SceneObject rewardIcon);

/// One row of the list.
public record AchievementItemData(AchievementTaskSO taskData, List<AchievementReward> ListAchievementReward)
{
    public AchievementReward GetRewardCurrentLevel() => ListAchievementReward[taskData.CurrentLevel];
}
