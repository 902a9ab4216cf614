namespace Orvane.SceneFlow;

/// One achievement: a counter for life, with a reward at each of its growing targets.
public class AchievementTaskSO : ScriptableVariableCustom
{
    [Designer] public readonly List<int> ListTargetCount;
    [Designer] LocaleText textTitle;
    [Designer] ETypeAchievementGo typeGo;

    /// What the player needs for it, when there is nothing else that he can do.
    [Designer] public readonly ResourceWays? needs;

    /// For what counts only once in a while.
    [Designer] public readonly IGivesAgain? gives;

    public LocaleText LocaleText => textTitle;
    public ETypeAchievementGo TypeGo => typeGo;

    /// The level whose reward is next.
    public int CurrentLevel => Load<int>("keyLevelCurrent");
    public int CurrentCount => Load<int>("keyCountCurrent");
    public int CurrentMaxCount => ListTargetCount[CurrentLevel];

    /// What its row has shown last.
    public int PreviousCount { get => Load<int>("keyCountPrevious"); set => Save("keyCountPrevious", value); }

    /// The last reward has been claimed.
    public bool IsGetAllReward => Load<bool>("keyIsGetAllReward");

    /// There is a reward to claim.
    public bool IsGetReward => !IsGetAllReward && CurrentCount >= CurrentMaxCount;

    public void AddTarget(int number) => SetTarget(CurrentCount + number);
    public void SetTarget(int number) => Save("keyCountCurrent", Math.Min(number, ListTargetCount[^1]));

    public void IncreaseLevel()
    {
        if (CurrentLevel < ListTargetCount.Count - 1) Save("keyLevelCurrent", CurrentLevel + 1);
        else Save("keyIsGetAllReward", true);
    }
}

/// Where the player can work on an achievement.
public enum ETypeAchievementGo
{
    GoLevel, GoKingdom, GoSpin, GoDailyReward, GoBuildArea, GoCardCollection, AttackKingdom,
}
