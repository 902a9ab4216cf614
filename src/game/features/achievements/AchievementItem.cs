namespace Orvane.UI;

/// An achievement in the list: how far the player has come, and what waits for him. A claimed reward is his at once; when
/// its chest has opened, the icons fly off and the row goes on to the next target.
public class AchievementItem : GameComponent
{
    const float SecondsToFill = 1;

    /// After a claim, so that a finger that taps on meets nothing else there. The last one leaves a way out of the list.
    const float SecondsWithoutButton = 1, SecondsAfterLast = 2.5f;

    /// Of the icon that tells what is in the chest.
    const float SizeOnChest = 0.55f;

    [Designer] LocaleTextComponent title;
    [Designer] ProcessUI processUI;
    [Designer] Text textRewardItemAmount, textInChest;
    [Designer] Transform iconPlace;
    [Designer] Button buttonGoNow, buttonClaim, buttonChest;
    [Designer] SceneObject checkComplete, backgroundFull, rewardNormal;
    [Designer] LocaleTextComponent whenText;
    [Designer] SceneObject goText;
    [Designer] LocaleText opensAtText, inHoursText, chestHoldsText;

    /// For a reward of several kinds.
    [Designer] SkeletalGraphic rewardChest;
    [Designer] string nameOpen = "open", nameClosed = "idle";

    [Designer] AchievementContainer achievementContainer;
    [Designer] RewardFlight rewardFlight;
    [Designer] Home home;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio audioChest, audioReward;

    AchievementItemData data;
    Action<ETypeAchievementGo> ActionGoNow;
    Action ActionClaim;
    bool isOpenChest;

    AchievementTaskSO Task => data.taskData;

    protected override void OnCreated()
    {
        buttonGoNow.OnClick.Add(() =>
        {
            if (Task.needs is { } needed) needed.Open();
            else ActionGoNow(Task.TypeGo);
        });
        buttonClaim.OnClick.Add(OnClickButtonClaim);
        buttonChest.OnClick.Add(TellWhatIsInside);
        ((UIButton)buttonGoNow).OnRefused.Add(() => AnswerBubble.Say(buttonGoNow.Transform, AchievementWay.IsOpen(Task.TypeGo, home)
            ? inHoursText.Fill($"{HoursLeft}") : opensAtText.Fill($"{AchievementWay.Level(Task.TypeGo, home)}")));
    }

    public void Init(AchievementItemData data, Action<ETypeAchievementGo> goNow, Action claim)
    {
        (this.data, ActionGoNow, ActionClaim) = (data, goNow, claim);
        title.Variable = Task.LocaleText;
        ShowWayThere();
        Setup();
    }

    int HoursLeft => Task.gives?.HoursLeft ?? 0;

    /// What the player can't work on now names its level, or when he can.
    void ShowWayThere()
    {
        var (isOpen, level, hours) = (AchievementWay.IsOpen(Task.TypeGo, home), AchievementWay.Level(Task.TypeGo, home), HoursLeft);
        var givesNow = hours == 0 || Task.gives!.IsForAd;
        buttonGoNow.Interactable = isOpen && givesNow;
        var hasWhen = !givesNow || !isOpen && level != null;
        goText.SetActive(!hasWhen);
        whenText.SceneObject.SetActive(hasWhen);
        if (isOpen) whenText.Show(inHoursText, $"{hours}");
        else whenText.UpdateArgs($"{level}");
    }

    void Setup()
    {
        var (shown, count) = (Task.PreviousCount, Task.CurrentCount);
        title.UpdateArgs($"{Task.CurrentMaxCount}");
        ShowReward();
        processUI.Init(Math.Min(shown, Task.CurrentMaxCount), Task.CurrentMaxCount);
        if (shown == count) ShowButtons();
        else
        {
            HideButtons();
            Task.PreviousCount = count;
            processUI.Run(Math.Min(count, Task.CurrentMaxCount), SecondsToFill, ShowButtons);
        }
    }

    void ShowReward()
    {
        for (var i = iconPlace.Children.Count - 1; i >= 0; i--) iconPlace.Children[i].SceneObject.DestroyNow();
        var reward = data.GetRewardCurrentLevel();
        reward.rewardIcon.Copy(iconPlace);
        var (coin, star, bomb, shield, lines) = reward.rewardData.GetResourceInItemReward();
        iconPlace.SetScale(lines == 1 ? 1 : SizeOnChest);
        rewardNormal.SetActive(lines == 1);
        rewardChest.SceneObject.SetActive(lines != 1);
        buttonChest.SceneObject.SetActive(lines != 1);
        textRewardItemAmount.Value = $"{Math.Max(Math.Max(coin, star), Math.Max(bomb, shield))}";
        textInChest.Value = WhatIsInside(" ");
    }

    void TellWhatIsInside() => AnswerBubble.Say(buttonChest.Transform, chestHoldsText.Fill(WhatIsInside("   ")));

    string WhatIsInside(string between) => ItemRewardPackage.Write(data.GetRewardCurrentLevel().rewardData.ListItemReward, between);

    void HideButtons()
    {
        buttonGoNow.SceneObject.SetActive(false);
        buttonClaim.SceneObject.SetActive(false);
        backgroundFull.SetActive(false);
        checkComplete.SetActive(false);
    }

    void ShowButtons()
    {
        var (isDone, isWaiting) = (Task.IsGetAllReward, Task.IsGetReward);
        buttonGoNow.SceneObject.SetActive(!isDone && !isWaiting);
        buttonClaim.SceneObject.SetActive(isWaiting);
        backgroundFull.SetActive(isWaiting);
        checkComplete.SetActive(isDone);
        if (isDone && !isOpenChest) OpenChest();
    }

    void OnClickButtonClaim()
    {
        if (isOpenChest || !Task.IsGetReward) return;
        var package = achievementContainer.Claim(Task);
        buttonClaim.SceneObject.SetActive(false);
        if (package.ListItemReward.Count == 1) GoOn(package);
        else OpenChest().OnCompleted(() => GoOn(package));
    }

    TrackEntry OpenChest()
    {
        isOpenChest = true;
        playAudioEvent.Play(audioChest);
        return rewardChest.Play(nameOpen).AnimationState!.Current(0)!;
    }

    void GoOn(ItemRewardPackage package)
    {
        playAudioEvent.Play(audioReward);
        rewardFlight.Start(package, iconPlace);
        if (!Task.IsGetAllReward)
        {
            isOpenChest = false;
            rewardChest.Play(nameClosed, loop: true);
        }
        Setup();
        if (buttonGoNow.SceneObject.ActiveSelf)
        {
            HideButtons();
            After(NextReward == null ? SecondsAfterLast : SecondsWithoutButton, MakeWay);
        }
        ActionClaim();
    }

    /// The next reward that waits comes up to the finger.
    void MakeWay()
    {
        ShowButtons();
        if (NextReward is { } next) Transform.SiblingIndex = next;
    }

    /// The place in the list of the last row below this one that can be claimed.
    int? NextReward
    {
        get
        {
            var rows = Transform.Parent!.Children;
            for (var i = rows.Count - 1; i > Transform.SiblingIndex; i--)
                if (rows[i].GetComponent<AchievementItem>()!.Task.IsGetReward) return i;
            return null;
        }
    }
}
