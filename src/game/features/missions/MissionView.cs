namespace Orvane.UI;

/// The mission of these three days: first what it is about, then how far the player is and what each level brings.
public class MissionPopup : Popup<MissionView>;

public class MissionView : View
{
    /// Opened by the game: one page is enough.
    [Designer] bool isOffer;
    [Designer] SceneObject missionAccept, missionContain;
    [Designer] Button[] ListButtonClose;
    [Designer] Button buttonAccept, buttonInfo, buttonPlay, buttonPlayFromList;
    [Designer] LocaleTextComponent[] ListTextTitle, ListTextPlay;
    [Designer] LocaleTextComponent textDescription;
    [Designer] MissionContainer missionContainer;
    [Designer] MissionItem missionItemPrefab;
    [Designer] Transform itemParent;
    [Designer] Image infoBackground;

    /// Over the levels: how much is done for the next reward.
    [Designer] Slider progressBar;
    [Designer] LocaleTextComponent textProgress;

    /// What the steps ask for, one after the other.
    [Designer] LocaleTextComponent textSteps;
    [Designer] Transform nextReward;

    /// In place of the next prize, when there is none left.
    [Designer] LocaleText textDone, textMoreSteps;

    [Designer] ScriptableEventNoParam secondEvent;

    Action? _action, _actionPlay;

    /// What follows when the popup has closed, and when the player wants to play. Both may be missing.
    public void SetAction(Action? action, Action? actionPlay) => (_action, _actionPlay) = (action, actionPlay);

    public override Task Initialize()
    {
        foreach (var button in ListButtonClose) button.OnClick.Add(() => Leave(_action));
        buttonAccept.OnClick.Add(isOffer ? () => Leave(_action) : ShowList);
        buttonInfo.OnClick.Add(() => ShowInfo(canAccept: false, canPlay: true));
        foreach (var button in (ReadOnlySpan<Button>)[buttonPlay, buttonPlayFromList]) button.OnClick.Add(() => Leave(_actionPlay));
        BeginNextIfOver();
        missionContainer.SetActionNewEvent(ShowMission);
        Listen(secondEvent, BeginNextIfOver);
        ShowMission();
        return Task.CompletedTask;
    }

    protected override void OnDestroyed() => missionContainer.RemoveActionNewEvent(ShowMission);

    void BeginNextIfOver()
    {
        if (missionContainer.IsCanResetEvent) missionContainer.ResetNewEvent();
    }

    /// Also when the next one begins while the player looks at the last.
    void ShowMission()
    {
        foreach (var title in ListTextTitle) title.Variable = missionContainer.MissionCurrentTitleText;
        foreach (var play in ListTextPlay) play.Variable = missionContainer.MissionCurrentGoText;
        textDescription.Variable = missionContainer.IsComplete ? textDone : missionContainer.MissionCurrentDescriptionText;
        textDescription.UpdateArgs($"{missionContainer.CountToNextPrize}");
        infoBackground.Sprite = missionContainer.MissionCurrentInfoBackgroundSprite;

        if (!missionContainer.IsStartEvent) ShowInfo(canAccept: false, canPlay: false);
        else if (missionContainer.IsShowInfo || missionContainer.HasSteps) ShowList();
        else ShowInfo(canAccept: true, canPlay: false);
        missionContainer.IsShowInfo |= missionContainer.IsStartEvent;
    }

    void Leave(Action? then)
    {
        PlaySoundClose();
        ClosePopup(then);
    }

    void ShowInfo(bool canAccept, bool canPlay)
    {
        missionAccept.Come();
        missionContain.Go();
        buttonAccept.SceneObject.SetActive(canAccept);
        buttonPlay.SceneObject.SetActive(canPlay);
    }

    void ShowList()
    {
        missionAccept.Go();
        missionContain.Come();
        itemParent.Clear();
        var levels = missionContainer.ListMissionItemData;
        for (var order = 0; order < levels.Count; order++)
            ObjectUtils.InstantiateTemplate(missionItemPrefab, itemParent).Init(levels[order], order);
        var (count, next) = (missionContainer.CountTargetCurrent, levels[missionContainer.LevelCurrent]);
        progressBar.Value = (float)count / next.CountTarget;
        textSteps.Variable = missionContainer.IsComplete ? textDone : textMoreSteps;
        textSteps.UpdateArgs($"{levels[0].CountTarget}", $"{levels[1].CountTarget}", $"{levels[2].CountTarget}");
        textProgress.Variable = missionContainer.MissionCurrentProgressText;
        textProgress.UpdateArgs($"{count}", $"{next.CountTarget}");
        nextReward.Clear();
        if (!missionContainer.IsComplete) next.IconReward.Copy(nextReward);
    }
}
