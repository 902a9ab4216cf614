namespace Orvane.SceneFlow;

/// The mission at home: how far the player is, and what he gets next. It shows what he has done since he was here last,
/// level by level, and gives him each reward when he sees it. Whoever turns away earlier gets the others when he is back.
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

    bool isShowing;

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
        isShowing = false;
        Tween.StopAll(this);
        foreach (var icon in (ReadOnlySpan<Transform>)[rewardIcon, targetIcon.Transform])
        {
            Tween.StopAll(icon);
            icon.LocalScale = Vector3.One;
        }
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
        if (home.IsCalm && !isShowing && !missionContainer.IsUpdateProgress) CheckRewardMissionAndSetUp();
    }

    public void CheckRewardMissionAndSetUp()
    {
        if (!missionContainer.IsStartEvent) return;
        var (level, count) = (missionContainer.LevelGetRewardPrevious, missionContainer.CountTargetPrevious);
        if (missionContainer.FirstUnpaid is { } unpaid && unpaid < level)
            (level, count) = (unpaid, missionContainer.ListCountTargetWithType()[unpaid]);
        StartRoutine(Show(level, count));
    }

    /// The player opens the mission's page: the bar says the same as that, and the prizes come when he is back.
    public void CatchUp()
    {
        if (!missionContainer.IsStartEvent) return;
        StopAllRoutines();
        NoteShown(missionContainer.LevelCurrent, missionContainer.CountTargetCurrent);
        ShowLastSeen();
    }

    void NoteShown(int level, int count) =>
        (missionContainer.LevelGetRewardPrevious, missionContainer.CountTargetPrevious) = (level, count);

    void Pay(int level)
    {
        var prizes = missionContainer.GetMissionReward(level, level);
        ItemRewardPackage.Give(prizes, "reward", MissionContainer.RewardName);
        if (prizes.Exists(prize => prize.Type is ETypeResource.Bomb or ETypeResource.Shield)) counters.SetActive(true);
        rewardFlight.Start(prizes, rewardIcon);
    }

    /// Each prize waits until nothing lies over it.
    IEnumerator Show(int level, int count)
    {
        isShowing = true;
        SetUp(level, count);
        yield return Wait.Seconds(StepTime);
        yield return Scale(targetIcon.Transform, 1.5f, StepTime);
        yield return Scale(targetIcon.Transform, 1, StepTime);
        var last = missionContainer.LevelCurrent;
        for (; level <= last; level++, count = 0)
        {
            var target = missionContainer.ListCountTargetWithType()[level];
            var reached = level < last ? target : missionContainer.CountTargetCurrent;
            yield return ShowReward(level);
            Tween.Custom(count, reached, StepTime, value => SetProgress(value, target), this);
            yield return Wait.Seconds(StepTime);
            NoteShown(level, reached);
            if (reached != target) continue;
            yield return Wait.Until(() => home.IsCalm);
            Pay(level);
        }
        ShowWhetherDone(missionContainer.IsComplete);
        yield return Wait.Seconds(TimeOfCounters);
        counters.SetActive(false);
        isShowing = false;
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
