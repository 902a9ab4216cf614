namespace Orvane.UI;

/// The end of a won level. It stands in the gameplay scene, switched off while a level is played; each time it is
/// switched on, the player moves on by a level, which is loaded while the coins are counted. This file opens it;
/// WinView.Reward.cs pays the coins and leads on to what comes next.
public partial class WinView : View
{
    const float ButtonGrowth = 0.2f;

    [Designer] Button buttonHome, buttonVideoX5, buttonContinue, buttonBuildAreaTask;
    [Designer] Transform coinGroupRT;

    /// Seconds until the next level is loaded, and until the player may go on if nothing opens first.
    [Designer] float loadDelay = 1, buttonsDelay = 1.5f;

    /// The coins for a level in which none could be gathered.
    [Designer] public readonly int numberCoinReceive = 100;
    [Designer] IntVariable coinBonusWinValue;
    [Designer] Text textCoinReward, textTimes, textCoinRewardx5;

    /// For the whole picture.
    [Designer] int coinsForStory;

    /// What a hard level pays besides, seen only after one.
    [Designer] HardLevels hardLevels;
    [Designer] SceneObject hardLevelBonus;
    [Designer] Text textHardLevelBonus;

    [Designer] VictoryScene scene;
    [Designer] WinProgress progress;
    [Designer] DecorContainer decorContainer;
    [Designer] IntVariable levelMode, currentLevelIndex;
    [Designer] LevelVictory levelVictory;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] ScriptableEventAudioHandle eventPauseMusic, eventResumeMusic;
    [Designer] ScriptableEventNoParam ChessTowerPopupMatchFinishEvent;

    /// Where coins fly to, for the counters of the level too.
    [Designer] Vector2Variable coinGroupPosition;

    Task<LevelComponent?>? nextLevel;
    int wonIndex;

    /// The level counts already, and its coins are owed: the player may quit before the popup.
    internal bool IsCounted { get; set; }

    /// Of which the level has brought a piece. The last one pays for the whole picture.
    internal PuzzleChapterData? Story { get; set; }

    bool IsLevelNormal => LevelUtil.IsNormalLevel(levelMode);
    int HardBonus => IsLevelNormal ? hardLevels.BonusFor(wonIndex) : 0;

    protected override void OnCreated()
    {
        buttonVideoX5.OnClick.Add(OnButtonVideoX5Pressed);
        buttonHome.OnClick.Add(OnButtonHomePressed);
        buttonContinue.OnClick.Add(OnButtonContinuePressed);
        buttonBuildAreaTask.OnClick.Add(OnButtonBuildAreaTaskPressed);
    }

    protected override void OnEnabled()
    {
        Initialize().Forget();
        PlaySoundOpen();
        Listen(ChessTowerPopupMatchFinishEvent, LeaveForTower);
        Listen(closeWinPopupEvent, DisableThisPopup);
        Listen(secondEvent, FollowAbsence);
    }

    public override Task Initialize()
    {
        nextLevel = null;
        isClaimed = buttonContinue.Interactable = false;
        SetSideButtons(false);
        if (!IsCounted) Count();
        IsCounted = false;
        var isStoryWon = Story is { IsComplete: true, IsGetReward: false };
        if (isStoryWon)
        {
            Story!.IsGetReward = true;
            OweBonus(coinsForStory, "story_complete");
        }
        scene.Show(wonIndex, Story, isStoryWon ? coinsForStory : 0);
        Story = null;
        progress.Begin(wonIndex);
        EventDispatcher.Dispatch(EventDispatcherName.OnShowEndGamePopup);
        eventPauseMusic.Raise(AudioHandle.invalid);

        textCoinReward.Value = $"{owedCoins.Amount}";
        textTimes.Value = $"x{ManyTimes}";
        textCoinRewardx5.Value = $"{owedCoins.Amount * ManyTimes}";

        hardLevelBonus.SetActive(HardBonus > 0);
        textHardLevelBonus.Value = $"+{HardBonus}";

        // Whoever knows his rooms may go there as soon as he can pay for something
        buttonBuildAreaTask.SceneObject.SetActive(decorContainer.CanUpgrade && DecorContainer.IsKnown);
        adsChecker.ShowBanner(false, "win_popup");

        buttonContinue.SceneObject.SetActive(false);
        buttonContinue.Transform.LocalScale = buttonVideoX5.Transform.LocalScale = Vector3.Zero;
        StartRoutine(ShowButtons());
        After(loadDelay, LoadNextLevel);
        return Task.CompletedTask;
    }

    internal void Count()
    {
        IsCounted = true;
        wonIndex = currentLevelIndex.Value;
        progress.Count();
        levelVictory.Count();
        var coins = coinBonusWinValue.Value != 0 ? coinBonusWinValue.Value : numberCoinReceive;
        owedCoins = new(ETypeResource.Coin, coins, "reward", ClaimPlacement);
        owedRewards.Owe(owedCoins);
        owedBonuses.Clear();
        if (HardBonus > 0) OweBonus(HardBonus, "level_hard_bonus");
    }

    void OweBonus(int coins, string placement)
    {
        owedBonuses.Add(new(ETypeResource.Coin, coins, "reward", placement));
        owedRewards.Owe(owedBonuses[^1]);
    }

    void LoadNextLevel()
    {
        if (coinGroupPosition.Value == Vector2.Zero) coinGroupPosition.Value = coinGroupRT.Position2D;
        nextLevel = eventLoadLevel.Load(IsLevelNormal ? currentLevelIndex.Value : 0);
    }

    /// What opens by itself comes first: nothing slides over a button that somebody reaches for.
    IEnumerator ShowButtons()
    {
        yield return Wait.Seconds(buttonsDelay);
        yield return Wait.Until(() => progress.IsDone);
        SetSideButtons(true);
        buttonContinue.SceneObject.SetActive(true);
        Tween.Scale(buttonVideoX5.Transform, 1, (ButtonGrowth, Ease.OutCubic));
        Tween.Scale(buttonContinue.Transform, 1, (ButtonGrowth, Ease.OutCubic))
            .OnComplete(() => buttonContinue.Interactable = true);
    }

    void SetSideButtons(bool usable) =>
        buttonHome.Interactable = buttonVideoX5.Interactable = buttonBuildAreaTask.Interactable = usable;

    void DisableThisPopup() => SceneObject.SetActive(false);
}
