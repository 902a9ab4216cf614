namespace Orvane.UI;

public class AchievementPopup : Popup<AchievementView>;

/// All that the player works on over the years. Rewards that wait come first, finished achievements leave the list; when
/// the last one is finished, it shows them all and closes.
public class AchievementView : View
{
    const float TimeToEnjoyTheLast = 1.5f;

    [Designer] Button buttonClose;

    /// There while several rewards wait.
    [Designer] Button buttonClaimAll;
    [Designer] RewardFlight rewardFlight;
    [Designer] AchievementContainer achievementContainer;
    [Designer] Transform contentItem;
    [Designer] SceneObject itemPrefab;
    [Designer] Audio audioProgress, audioReward;

    Action<ETypeAchievementGo>? _actionGo;

    /// What follows when the player wants to work on one.
    public void SetAction(Action<ETypeAchievementGo> actionGoNow) => _actionGo = actionGoNow;

    public override Task Initialize()
    {
        buttonClose.OnClick.Add(CloseByPlayer);
        buttonClaimAll.OnClick.Add(ClaimAll);
        ShowRows();
        return Task.CompletedTask;
    }

    void ShowRows()
    {
        contentItem.Clear();
        buttonClaimAll.SceneObject.SetActive(achievementContainer.Waiting > 1);
        var rows = achievementContainer.RowsToShow();
        if (rows.Exists(row => row.taskData.PreviousCount != row.taskData.CurrentCount)) playAudioEvent.Play(audioProgress);
        foreach (var row in rows)
            itemPrefab.Copy(contentItem).GetComponent<AchievementItem>()!.Init(row, Go, Claimed);
    }

    void ClaimAll()
    {
        rewardFlight.Start(achievementContainer.ClaimAll(), buttonClaimAll.Transform);
        playAudioEvent.Play(audioReward);
        ShowRows();
        Claimed();
    }

    void Claimed()
    {
        buttonClaimAll.SceneObject.SetActive(achievementContainer.Waiting > 1);
        if (!achievementContainer.IsGetAllReward) return;
        buttonClose.Interactable = false;
        After(TimeToEnjoyTheLast, CloseByPlayer);
    }

    void Go(ETypeAchievementGo kind)
    {
        PlaySoundClose();
        ClosePopup(() => _actionGo?.Invoke(kind));
    }
}
