/*
 * Takes the player from a lost level to whatever comes next. Switching the object on starts it:
 * the buttons are unlocked, the set for a normal level or a climb is chosen, and the loss is
 * reported. Replay, the climb's second try and the skip all end in `GoOn`, which draws the curtain
 * and then lets `ShowLevel` recreate the level that the loader holds, so a skip has to load its
 * level first. The other ways lead home or back to the tower, and a climb is marked as lost before
 * anybody hears that it is left.
 */
namespace Orvane.UI;

/// The end of a lost level. It stands in the gameplay scene, switched off while a level is played. The player tries
/// again for a life, skips the level for an ad, or leaves; a run in the chess tower is over, or goes on for an ad.
public class LoseView : View
{
    /// How the next level begins after a skipped one.
    internal const string Skip = "lose_skip";

    [Designer] Button buttonHome, buttonReplay, buttonSkip, buttonBackChess, buttonReplayChess, buttonBuildAreaTask;
    [Designer] ScriptableEventLoadLevel loadLevelEvent;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent, showUiGameplayEvent, setDefaultCameraEvent;
    [Designer] ScriptableEventNoParam fadeInAfterWinLevelEvent, hideScreenEffectPopupEvent, secondEvent;
    [Designer] ScriptableEventNoParam disableLoseNativeAdEvent;
    [Designer] ScriptableEventNoParam showChessTowerPopupEvent, backToHomeAfterShowChessTowerLevelEvent;
    [Designer] ScriptableEventAudioHandle eventPauseMusic, eventResumeMusic;
    [Designer] FloatConstant fadeInAfterWinLevelDuration;
    [Designer] IntVariable levelMode, currentLevelIndex, timeRetryLevel;
    [Designer] StringVariable typeStartLevel;
    [Designer] BoolVariable isWaitShowAreaTaskPopup;
    [Designer] LevelSetting levelSetting;
    [Designer] LevelReports levelReports;
    [Designer] LifeCost lifeCost;
    [Designer] LifeWish lifeWish;
    [Designer] AdsChecker adsChecker;
    [Designer] LevelBreak levelBreak;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] WayHome wayHome;
    [Designer] ChessTowerContainer chessTowerContainer;

    bool IsLevelNormal => LevelUtil.IsNormalLevel(levelMode);

    protected override void OnCreated()
    {
        buttonHome.OnClick.Add(OnButtonHomePressed);
        buttonReplay.OnClick.Add(OnButtonReplayPressed);
        buttonSkip.OnClick.Add(OnButtonSkipPressed);
        buttonReplayChess.OnClick.Add(OnButtonReplayChessPressed);
        buttonBackChess.OnClick.Add(OnButtonBackChessPressed);
        buttonBuildAreaTask.OnClick.Add(OnButtonBuildAreaTaskPressed);
    }

    protected override void OnEnabled()
    {
        Initialize().Forget();
        PlaySoundOpen();
        Listen(secondEvent, FollowClock);
    }

    /// <summary>
    /// Runs at every showing, because the same object is used again: the last way out may have left
    /// the buttons locked. Each call also reports a loss.
    /// </summary>
    public override Task Initialize()
    {
        SetButtons(true);
        EventDispatcher.Dispatch(EventDispatcherName.OnShowEndGamePopup);
        ShowWays();
        eventPauseMusic.Raise(AudioHandle.invalid);
        adsChecker.ShowBanner(false, "lose_popup");
        levelReports.Lose();
        return Task.CompletedTask;
    }

    /// A climb has its own.
    void ShowWays()
    {
        var isTower = chessTowerContainer.IsClimbing;
        buttonReplayChess.SceneObject.SetActive(isTower);
        buttonBackChess.SceneObject.SetActive(isTower);
        buttonReplay.SceneObject.SetActive(!isTower);
        buttonSkip.SceneObject.SetActive(!isTower);
    }

    /// <summary>
    /// Without a life it hands itself over as the callback, so that the price is checked and paid
    /// afresh when that is called. The buttons are locked before paying, since the popup stays up
    /// through the ad pause and the fade, and a second tap would cost a second life.
    /// </summary>
    void OnButtonReplayPressed()
    {
        if (!lifeCost.CanPay)
        {
            disableLoseNativeAdEvent.Raise();
            lifeWish.FillUpFor(OnButtonReplayPressed);
            return;
        }
        SetButtons(false);
        lifeCost.Pay("replay_level_on_lose");
        timeRetryLevel.Value++;
        typeStartLevel.Value = "lose_restart";
        // The loader still has the lost level
        if (levelBreak.Begin(isLevelNormal: true, isWin: false)) Tween.Delay(LevelBreak.Seconds, GoOn, this);
        else GoOn();
    }

    /// To the level that was loaded last. The curtain takes the popup along.
    void GoOn()
    {
        PlaySoundClose();
        fadeInAfterWinLevelEvent.Raise();
        // Waits as long as the fade lasts, so that the levels change behind the curtain.
        Tween.Delay(fadeInAfterWinLevelDuration.Value, ShowLevel, this);
    }

    void ShowLevel()
    {
        SceneObject.SetActive(false);
        hideScreenEffectPopupEvent.Raise();
        setDefaultCameraEvent.Raise();
        reCreateLevelLoadedEvent.Raise();
        showUiGameplayEvent.Raise();
        eventResumeMusic.Raise(AudioHandle.invalid);
    }

    void OnButtonSkipPressed()
    {
        typeStartLevel.Value = Skip;
        // Nothing is locked or advanced yet: that happens in `SkipLevel`, when the offer calls it.
        rewardedOffer.Take($"rewarded_skip_{CommonUtil.GetLevelModeInString(levelMode.Value)}", SkipLevel);
    }

    /// The climb goes on with the level that he has lost: by now he knows how to win it.
    void OnButtonReplayChessPressed()
    {
        typeStartLevel.Value = "lose_restart";
        rewardedOffer.Take("rewarded_replay_chess_level", () =>
        {
            SetButtons(false);
            // Counts the try for the achievement, but takes no life.
            lifeCost.CountTry();
            timeRetryLevel.Value++;
            GoOn();
        });
    }

    void SkipLevel() => ShowNextLevel().Forget();

    async Task ShowNextLevel()
    {
        SetButtons(false);
        if (IsLevelNormal)
        {
            RankingWeek.LeaveOut(CommonUtil.LevelNumber(currentLevelIndex));
            NextLevel.Advance(currentLevelIndex, levelSetting.TotalLevel);
        }
        // The index has moved on by now, so this asks for the level after the lost one; modes that
        // aren't normal ask for 0.
        var level = await loadLevelEvent.Load(IsLevelNormal ? currentLevelIndex.Value : 0);
        // The view may have been destroyed during the loading.
        if (this == null) return;
        if (level == null)
        {
            // Only the way home opens again: in a normal level the progress has already moved, and
            // another skip would pass over one more level.
            buttonHome.Interactable = true;
            return;
        }
        GoOn();
    }

    void OnButtonBackChessPressed()
    {
        typeStartLevel.Value = "lose_restart";
        // Unlike a replay, this isn't held up by a lack of lives: then nothing is paid, and the
        // run ends all the same.
        if (lifeCost.CanPay) lifeCost.Pay("replay_level_on_lose");
        LoseTower();
        timeRetryLevel.Value++;
        showChessTowerPopupEvent.Raise();
        eventResumeMusic.Raise(AudioHandle.invalid);
        SceneObject.SetActive(false);
    }

    /// <summary>
    /// The index rises after a loss just as after a victory, say from 3 to 4; `IsLose` makes the
    /// difference. It has to be set before the events that show the tower.
    /// </summary>
    void LoseTower()
    {
        chessTowerContainer.CurrentLevelIndex++;
        chessTowerContainer.IsLose = true;
    }

    void OnButtonHomePressed()
    {
        if (!chessTowerContainer.IsClimbing)
        {
            PlaySoundClose();
            GoHome();
            return;
        }
        LoseTower();
        backToHomeAfterShowChessTowerLevelEvent.Raise();
        Leave();
    }

    void OnButtonBuildAreaTaskPressed()
    {
        isWaitShowAreaTaskPopup.Value = true;
        GoHome();
    }

    /// Who has left the game open here finds home; a climb waits for his answer until its day ends.
    void FollowClock()
    {
        // The climb may have ended since the last call. Then the normal buttons return, and the
        // same call can already jump home.
        ShowWays();
        if (Absence.IsLong && !chessTowerContainer.IsClimbing) wayHome.Jump();
    }

    void GoHome() => wayHome.Go(() =>
    {
        SceneObject.SetActive(false);
        hideScreenEffectPopupEvent.Raise();
    }).Forget();

    void Leave()
    {
        PlaySoundClose();
        SceneObject.SetActive(false);
    }

    void SetButtons(bool usable)
    {
        // Hidden buttons are included, so `ShowWays` can swap the sets later without caring
        // whether they are locked.
        foreach (var button in (Button[])[buttonHome, buttonReplay, buttonSkip, buttonBackChess, buttonReplayChess,
            buttonBuildAreaTask])
            button.Interactable = usable;
    }
}
