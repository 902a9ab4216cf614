namespace Orvane.SceneFlow;

/// The missions: every three days a new one, which the player climbs level by level, with a reward for each.
/// Nothing starts by itself; the home screen asks whether a new one is due.
public class MissionContainer : Contest, IGivesAgain
{
    /// In the statistics.
    internal const string RewardName = "mission_reward";

    [Designer] List<MissionTypeData> listMissionType;
    [Designer] List<ItemRewardPackage> listRewardPackage;
    [Designer] RewardItemSpriteContainer rewardItemSpriteContainer;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] ScriptableEventNoParam seenAgainEvent;

    /// Missions start beyond this level number.
    [Designer] int lockLevel = 20;

    Action? ActionResetNewEvent;

    public int FirstLevel => lockLevel + 1;

    protected override EndedKind Kind => EndedKind.Mission;
    protected override TimeSpan Length => TimeSpan.FromDays(3);
    protected override string Title => MissionCurrentTitleText.Value!;

    /// The player has done something for it.
    public bool HasSteps => LevelCurrent > 0 || CountTargetCurrent > 0;

    /// 0 when all levels are done.
    public int CountToNextPrize => ListCountTargetWithType()[LevelCurrent] - CountTargetCurrent;

    public bool IsComplete => CountToNextPrize == 0;

    /// With the next mission.
    public int HoursLeft => IsComplete ? Math.Max((int)MathF.Ceiling((float)Left.TotalHours), 0) : 0;

    public bool IsStartEvent => !IsEnded && Left > TimeSpan.Zero;
    public bool IsCanResetEvent =>
        (IsEnded || Left < TimeSpan.Zero) && lockLevel < CommonUtil.LevelNumber(levelCurrentIndex);

    /// What is left of the mission; negative once it has ended.
    public TimeSpan TimeFromStart() => Left;

    public ETypeMission TypeMissionCurrent => Load<ETypeMission>("keyTypeMissionCurrent");
    public int MaxLevel => listRewardPackage.Count - 1;
    public int LevelCurrent { get => Load<int>("keyLevelCurrent"); set => Save("keyLevelCurrent", value); }

    /// Progress within the level.
    public int CountTargetCurrent
    {
        get => Load<int>("keyCountTargetCurrent");
        set => Save("keyCountTargetCurrent", value);
    }

    /// What the progress bar has shown last.
    public int LevelGetRewardPrevious
    {
        get => Load<int>("keyLevelGetRewardPrevious");
        set => Save("keyLevelGetRewardPrevious", value);
    }

    public int CountTargetPrevious
    {
        get => Load<int>("keyCountTargetPrevious");
        set => Save("keyCountTargetPrevious", value);
    }

    /// The page that explains the mission has been shown.
    public bool IsShowInfo { get => Load<bool>("keyIsShowInfo"); set => Save("keyIsShowInfo", value); }

    /// One of its kind has explained itself unasked: nobody has to hear that again.
    public bool IsOffered { get => Load<bool>(OfferedKey); set => Save(OfferedKey, value); }
    string OfferedKey => $"keyIsOffered{TypeMissionCurrent}";

    /// The player has heard what this one asks for.
    public bool IsAnnounced { get => IsShowInfo || Load<bool>("keyIsAnnounced"); private set => Save("keyIsAnnounced", value); }

    public void NoteAnnounced() => IsAnnounced = IsOffered = true;

    /// The progress bar has nothing new to show, and no prize to hand over.
    public bool IsUpdateProgress =>
        LevelCurrent == LevelGetRewardPrevious && CountTargetPrevious == CountTargetCurrent && FirstUnpaid == null;

    /// The first level that is done and whose prize the player hasn't got yet.
    public int? FirstUnpaid
    {
        get
        {
            for (var level = 0; level <= MaxLevel && IsDone(level); level++)
                if (!IsClaimed(level)) return level;
            return null;
        }
    }

    public Sprite MissionCurrentTargetSprite => Current.icon;
    public Sprite MissionCurrentInfoBackgroundSprite => Current.background;
    public LocaleText MissionCurrentTitleText => Current.titleText;
    public LocaleText MissionCurrentDescriptionText => Current.descriptionText;
    public LocaleText MissionCurrentProgressText => Current.progressText;
    public LocaleText MissionCurrentGoText => Current.goText;
    public string? MissionCurrentPage => Current.page;

    MissionTypeData Current
    {
        get
        {
            var type = TypeMissionCurrent;
            return listMissionType.Find(mission => mission.Type == type)!;
        }
    }

    public List<int> ListCountTargetWithType() => Current.ListCountTarget;

    public void SetActionNewEvent(Action callback) => ActionResetNewEvent += callback;
    public void RemoveActionNewEvent(Action callback) => ActionResetNewEvent -= callback;

    /// Progress of another kind than the current mission's, or outside of one, counts for nothing.
    public void AddTarget(ETypeMission typeMission, int amount)
    {
        if (!IsStartEvent || typeMission != TypeMissionCurrent) return;
        var (targets, level, count) = (ListCountTargetWithType(), LevelCurrent, CountTargetCurrent + amount);
        while (level < MaxLevel && count >= targets[level]) count -= targets[level++];
        if (level == MaxLevel) count = Math.Min(count, targets[level]);
        (LevelCurrent, CountTargetCurrent) = (level, count);
    }

    /// What the bar hasn't paid yet, the player gets when he hears of it.
    protected override EndedEvent? FindResult()
    {
        var prize = new Dictionary<ETypeResource, int>();
        foreach (var line in GetMissionReward(0, LevelCurrent)) prize[line.Type] = prize.GetValueOrDefault(line.Type) + line.Count;
        var steps = 0;
        while (steps <= MaxLevel && IsClaimed(steps)) steps++;
        return HasSteps ? Result(steps, MaxLevel + 1, prize, RewardName) : null;
    }

    /// Begins the next mission.
    public void ResetNewEvent()
    {
        Begin(Calendar.Now);
        Save("keyTypeMissionCurrent", NextType());
        LevelCurrent = CountTargetCurrent = LevelGetRewardPrevious = CountTargetPrevious = 0;
        IsShowInfo = IsAnnounced = false;
        for (var i = 0; i <= MaxLevel; i++) SetClaimed(i, false);
        ActionResetNewEvent?.Invoke();
        seenAgainEvent.Raise();                 // its clock
    }

    /// All levels of the current mission.
    public List<MissionItemData> ListMissionItemData
    {
        get
        {
            var levels = new List<MissionItemData>();
            for (var i = 0; i <= MaxLevel; i++) levels.Add(GetMissionItemData(i));
            return levels;
        }
    }

    public MissionItemData GetMissionItemData(int level)
    {
        var rewards = listRewardPackage[level].ListItemReward;
        return new(ListCountTargetWithType()[level], rewards, rewardItemSpriteContainer.GetSprite(rewards),
            IsDone(level), level == LevelCurrent);
    }

    /// Claims what the levels between have earned; the caller grants it. Each level gives its reward once.
    public List<ItemReward> GetMissionReward(int previousLevel, int currentLevel)
    {
        var rewards = new List<ItemReward>();
        for (var level = previousLevel; level <= currentLevel; level++)
        {
            if (!IsDone(level) || IsClaimed(level)) continue;
            SetClaimed(level, true);
            rewards.AddRange(listRewardPackage[level].ListItemReward);
        }
        return rewards;
    }

    /// The first mission is the easiest to understand. Later ones are never like the last, and only such as the next levels are
    /// good for.
    ETypeMission NextType()
    {
        if (!Load<bool>("keyIsFirstTimeEvent"))
        {
            Save("keyIsFirstTimeEvent", true);
            return ETypeMission.PullPin;
        }
        var last = TypeMissionCurrent;
        return listMissionType.FindAll(mission => mission.Type != last && mission.IsGoodFor(levelCurrentIndex.Value)).PickRandom().Type;
    }

    bool IsDone(int level) => level < LevelCurrent || IsComplete;
    bool IsClaimed(int level) => Load<bool>($"keyGetRewardLevel{level}");
    void SetClaimed(int level, bool claimed) => Save($"keyGetRewardLevel{level}", claimed);
}
