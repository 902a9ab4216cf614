namespace Orvane.SceneFlow;

/// The mission at home: how far the player is, and what he gets next. It shows what he has done since he was here last,
/// level by level, and gives him the rewards.
public class MissionProgressUI : GameComponent
{
    const float StepTime = 0.5f, SwapTime = 0.1f, TimeOfCounters = 3;

    [Designer] Image process, targetIcon;
    [Designer] Text text;
    [Designer] LocaleTextComponent title;
    [Designer] Transform rewardIcon;

    /// In place of the next reward, when the player has had them all.
    [Designer] SceneObject done;
    [Designer] MissionContainer missionContainer;
    [Designer] Home home;
    [Designer] ScriptableEventNoParam secondEvent;
    [Designer] RewardFlight rewardFlight;

    /// Counters for what home has none for, there while it flies.
    [Designer] SceneObject counters;

    protected override void OnCreated() => missionContainer.SetActionNewEvent(BeginAnew);
    protected override void OnDestroyed() => missionContainer.RemoveActionNewEvent(BeginAnew);

    void BeginAnew()
    {
        StopAllRoutines();
        ShowLastSeen();
    }

    /// Also when the player turned to another page while it was showing something.
    protected override void OnEnabled()
    {
        ShowLastSeen();
        Listen(secondEvent, ShowNews);
    }

    /// Nothing counts on from before: what was running may belong to the last mission.
    void ShowLastSeen()
    {
        Tween.StopAll(this);
        counters.SetActive(false);
        SetUp(missionContainer.LevelGetRewardPrevious, missionContainer.CountTargetPrevious);
        ShowWhetherDone(missionContainer.IsComplete && missionContainer.IsUpdateProgress);
    }

    void ShowWhetherDone(bool isDone)
    {
        done.SetActive(isDone);
        rewardIcon.SceneObject.SetActive(!isDone);
    }

    /// As soon as the player looks.
    void ShowNews()
    {
        if (home.IsCalm && !missionContainer.IsUpdateProgress) CheckRewardMissionAndSetUp();
    }

    /// Grants at once; what it shows then may be interrupted.
    public void CheckRewardMissionAndSetUp()
    {
        if (!missionContainer.IsStartEvent) return;
        var (level, count) = (missionContainer.LevelGetRewardPrevious, missionContainer.CountTargetPrevious);
        StartRoutine(Show(level, count, Pay()));
    }

    /// The player opens the mission's page: the bar says the same as that, and the prizes fly when he is back.
    public void CatchUp()
    {
        if (!missionContainer.IsStartEvent) return;
        StopAllRoutines();
        var prizes = Pay();
        ShowLastSeen();
        if (prizes.Count > 0) StartRoutine(Send(prizes));
    }

    List<ItemReward> Pay()
    {
        var prizes = missionContainer.GetMissionReward(missionContainer.LevelGetRewardPrevious, missionContainer.LevelCurrent);
        ItemRewardPackage.Give(prizes, "reward", "mission_reward");
        missionContainer.LevelGetRewardPrevious = missionContainer.LevelCurrent;
        missionContainer.CountTargetPrevious = missionContainer.CountTargetCurrent;
        return prizes;
    }

    IEnumerator Send(List<ItemReward> prizes)
    {
        yield return Wait.Until(() => home.IsCalm);
        counters.SetActive(NeedCounters(prizes));
        rewardFlight.Start(prizes, rewardIcon);
        yield return Wait.Seconds(TimeOfCounters);
        counters.SetActive(false);
    }

    static bool NeedCounters(List<ItemReward> prizes) =>
        prizes.Exists(prize => prize.Type is ETypeResource.Bomb or ETypeResource.Shield);

    /// Each prize waits until nothing lies over it.
    IEnumerator Show(int level, int count, List<ItemReward> prizes)
    {
        SetUp(level, count);
        yield return Wait.Seconds(StepTime);
        yield return Scale(targetIcon.Transform, 1.5f, StepTime);
        yield return Scale(targetIcon.Transform, 1, StepTime);
        var last = missionContainer.LevelCurrent;
        counters.SetActive(NeedCounters(prizes));
        for (; level <= last; level++, count = 0)
        {
            var target = missionContainer.ListCountTargetWithType()[level];
            var reached = level < last ? target : missionContainer.CountTargetCurrent;
            yield return ShowReward(level);
            Tween.Custom(count, reached, StepTime, value => SetProgress(value, target), this);
            yield return Wait.Seconds(StepTime);
            if (prizes.Count == 0 || reached != target) continue;
            yield return Wait.Until(() => home.IsCalm);
            rewardFlight.Start(missionContainer.GetMissionItemData(level).ItemRewards, rewardIcon);
        }
        ShowWhetherDone(missionContainer.IsComplete);
        yield return Wait.Seconds(TimeOfCounters);
        counters.SetActive(false);
    }

    void SetUp(int level, int count)
    {
        targetIcon.Sprite = missionContainer.MissionCurrentTargetSprite;
        title.Variable = missionContainer.MissionCurrentTitleText;
        PutReward(level);
        SetProgress(count, missionContainer.ListCountTargetWithType()[level]);
    }

    void SetProgress(float currentValue, float maxValue)
    {
        process.FillAmount = currentValue / maxValue;
        text.Value = $"{(int)currentValue}/{(int)maxValue}";
    }

    object ShowReward(int level)
    {
        Scale(rewardIcon, 0, SwapTime);
        After(SwapTime, () =>
        {
            PutReward(level);
            Scale(rewardIcon, 1, SwapTime);
        });
        return Wait.Seconds(2 * SwapTime);
    }

    void PutReward(int level)
    {
        rewardIcon.Clear();
        missionContainer.GetMissionItemData(level).IconReward.Copy(rewardIcon);
    }

    static object Scale(Transform what, float to, float seconds)
    {
        Tween.Scale(what, to, seconds);
        return Wait.Seconds(seconds);
    }
}
