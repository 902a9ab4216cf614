namespace Orvane.SceneFlow;

/// All achievements in their order, and what each level gives.
public class AchievementContainer : DataAsset, ICallsPlayer
{
    [Designer] List<AchievementTaskSO> listAchievementTaskSO;
    [Designer] List<ItemRewardPackage> listItemRewardPackage;
    [Designer] RewardItemSpriteContainer rewardItemSpriteContainer;

    public bool IsHaveAchievementComplete => listAchievementTaskSO.Exists(task => task.IsGetReward);

    /// For the first reward. Later ones the puppy fetches.
    bool ICallsPlayer.CallsPlayer => IsHaveAchievementComplete && !IsKnown;

    /// The player has claimed something himself.
    public bool IsKnown => listAchievementTaskSO.Exists(task => task.CurrentLevel > 0);
    public bool IsGetAllReward => listAchievementTaskSO.TrueForAll(task => task.IsGetAllReward);

    /// The next step of some goal brings it.
    public bool Brings(ETypeResource kind) => listAchievementTaskSO.Exists(task =>
        !task.IsGetAllReward && ItemRewardPackage.Sum(listItemRewardPackage[task.CurrentLevel].ListItemReward, kind) > 0);

    public List<AchievementItemData> ListAchievementItemData =>
        listAchievementTaskSO.ConvertAll(task => new AchievementItemData(task, GetListAchievementReward()));

    /// What the list shows: rewards that wait, then what the player still works on; in the end, all of them.
    public List<AchievementItemData> RowsToShow()
    {
        var all = ListAchievementItemData;
        return IsGetAllReward ? all :
        [
            .. all.FindAll(row => row.taskData.IsGetReward),
            .. all.FindAll(row => !row.taskData.IsGetReward && !row.taskData.IsGetAllReward),
        ];
    }

    /// How many rewards wait to be claimed.
    public int Waiting => listAchievementTaskSO.FindAll(task => task.IsGetReward).Count;

    /// Gives the player all of them, and tells what he has got.
    public List<ItemReward> ClaimAll()
    {
        var lines = new List<ItemReward>();
        foreach (var task in listAchievementTaskSO)
            while (task.IsGetReward) lines.AddRange(Claim(task).ListItemReward);
        return lines;
    }

    internal ItemRewardPackage Claim(AchievementTaskSO task)
    {
        var package = listItemRewardPackage[task.CurrentLevel];
        package.Give("reward", "mission_reward");
        task.IncreaseLevel();
        return package;
    }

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
