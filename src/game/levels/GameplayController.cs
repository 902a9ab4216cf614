namespace Orvane.SceneFlow;

/// Runs the gameplay scene around the level: the buttons, another try, the way to other levels and home. The popups that
/// it opens have a file of their own.
public partial class GameplayController : GameComponent
{
    [Designer] Button buttonHome;
    [Designer] Button buttonReplay;
    [Designer] Button buttonSetting;
    /// For the developers.
    [Designer] Button buttonSkipByAd;
    [Designer] Button buttonPreviousByAd;

    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] ScriptableEventNoParam showLosePopupEvent;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent;
    [Designer] ScriptableEventNoParam quitLevelEvent;
    [Designer] ScriptableEventNoParam replayLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] Round round;
    [Designer] ScriptableEventNoParam playChessTowerLevelEvent;
    [Designer] ScriptableEventNoParam hideUIEvent;
    [Designer] ScriptableEventNoParam showUIEvent;
    [Designer] ScriptableEventNoParam showCutSceneEvent;
    [Designer] ScriptableEventNoParam replayLevelButtonClicked;
    [Designer] ScriptableEventNoParam backToHomeEvent;
    [Designer] ScriptableEventNoParam trackingStartLevelEvent;
    [Designer] ScriptableEventLoadLevel loadLevelEvent;
    [Designer] ScriptableEventGetLevelCached getNextLevelCached;

    [Designer] ListCutSceneData listCutSceneData;
    [Designer] Curtain curtain;
    [Designer] WayHome wayHome;
    [Designer] LifeCost lifeCost;
    [Designer] LevelReports levelReports;
    [Designer] StringVariable quitLevelTypeVariable, typeStartLevel;
    [Designer] BoolVariable isInGameplayScene;
    [Designer] BoolVariable isGameplaySceneLoaded;
    [Designer] BoolVariable isLevelTransition;
    [Designer] IntVariable levelMode, currentLevelIndex, timeRetryLevel;

    LevelInstantiate stage;
    bool isLoading;

    /// Why the player leaves the level; the popup that asks whether he is sure reads the name.
    public enum QuitLevelType { BackToMenu, Replay, EndPopup }

    protected override void OnEnabled() => Listen(trackingStartLevelEvent, OnTrackingStartLevel);

    protected override void OnCreated()
    {
        stage = Need<LevelInstantiate>();
        buttonHome.OnClick.Add(OnButtonMenuPressed);
        buttonReplay.OnClick.Add(OnButtonReplayClicked);
        buttonSetting.OnClick.Add(ShowSettingPopup);
        buttonSkipByAd.OnClick.Add(OnButtonSkipByAdClicked);
        buttonPreviousByAd.OnClick.Add(OnButtonPreviousByAdClicked);
        if (!HeartSettings.EnableAdministrator)
        {
            buttonSkipByAd.SceneObject.SetActive(false);
            buttonPreviousByAd.SceneObject.SetActive(false);
        }
        Listen(showWinPopupEvent, OnWinLevel);
        Listen(showLosePopupEvent, OnLoseLevel);
        Listen(reCreateLevelLoadedEvent, OnRecreateLevel);
        Listen(quitLevelEvent, QuitLevel);
        Listen(replayLevelEvent, Replay);
        Listen(playChessTowerLevelEvent, OnPLayChessLevelEvent);
        App.AddQuitCallback(OnQuit);
        ListenToPopups();
    }

    protected override void OnStarted()
    {
        if (LevelUtil.IsNormalLevel(levelMode) && listCutSceneData.Find(currentLevelIndex) >= 0) showCutSceneEvent.Raise();
        isInGameplayScene.Value = isGameplaySceneLoaded.Value = true;
    }

    protected override void OnDestroyed()
    {
        App.RemoveQuitCallback(OnQuit);
        isInGameplayScene.Value = false;
        Absence.NoteDay();                      // nobody at home welcomes who has played before he comes
    }

    public void OnTrackingStartLevel() => levelReports.Start();

    public void OnWinLevel()
    {
        End();
        if (!Data.Load(FailKey, false))
            Data.Save("total_level_first_try_win", Data.Load("total_level_first_try_win", 0) + 1);
        isLevelTransition.ResetToInitialValue();
    }

    public void OnLoseLevel()
    {
        End();
        Data.Save(FailKey, true);
    }

    /// PopupManager hears of a victory later, and counts it: then the index is that of the next level.
    string FailKey => $"fail_in_level{currentLevelIndex.Value + 1}";

    void End()
    {
        quitLevelTypeVariable.Value = nameof(QuitLevelType.EndPopup);
        hideUIEvent.Raise();
    }

    /// The first move of this level, for whoever doesn't tell it on the channel himself.
    public void OnUserStartPlayEvent() => userStartPlayEvent.Raise();

    /// Nobody leaves a victory behind, nor a loss whose popup is on its way.
    bool CanLeave => round.IsOpen || round.IsLost && !round.IsSettled;

    /// Leaving now costs a life.
    bool CostsLife => round.HasMoved && lifeCost.IsInForce;

    public void OnButtonMenuPressed()
    {
        if (!CanLeave) return;
        quitLevelTypeVariable.Value = nameof(QuitLevelType.BackToMenu);
        if (CostsLife)
        {
            ShowQuitLevelPopup();
            return;
        }
        levelReports.Quit();
        GoToMenu();
    }

    public void OnButtonReplayClicked()
    {
        if (!CanLeave) return;
        quitLevelTypeVariable.Value = nameof(QuitLevelType.Replay);
        if (CostsLife) ShowQuitLevelPopup();
        else Replay();
    }

    /// The same level once more, at once: it is loaded already.
    public void Replay()
    {
        if (getNextLevelCached.Raise() is not { } level) return;
        curtain.Hide(() =>
        {
            timeRetryLevel.Value++;
            PutOnStage(level);
            typeStartLevel.Value = "replay";
            trackingStartLevelEvent.Raise();
        });
    }

    public void OnButtonSkipByAdClicked() => GoToLevel(currentLevelIndex.Value + 1).Forget();
    public void OnButtonPreviousByAdClicked() => GoToLevel(Math.Max(currentLevelIndex.Value - 1, 0)).Forget();

    async Task GoToLevel(int index)
    {
        if (isLoading) return;
        isLoading = true;
        try
        {
            levelReports.Quit();
            var isNormal = LevelUtil.IsNormalLevel(levelMode);
            var level = await loadLevelEvent.Raise(isNormal ? index : 0)!;
            if (this == null || level == null) return;
            curtain.Hide(() =>
            {
                if (isNormal) currentLevelIndex.Value = index;
                PutOnStage(level);
                levelReports.StartAfterSkip();
            });
        }
        finally { isLoading = false; }
    }

    void PutOnStage(LevelComponent level)
    {
        isLevelTransition.ResetToInitialValue();
        stage.Put(level);
        replayLevelButtonClicked.Raise();
    }

    public void OnRecreateLevel()
    {
        if (wantedContainer.GetWantedUnitDataInLevel() is { IsShownByLevel: false }) ShowWantedPopup();
    }

    public void OnPLayChessLevelEvent()
    {
        Play().Forget();

        async Task Play()
        {
            var level = await loadLevelEvent.Load(currentLevelIndex.Value);
            if (this == null) return;
            if (level != null) reCreateLevelLoadedEvent.Raise();
            else
            {
                round.Begin();                  // without a level, the home button is the way out
                curtain.Open();
            }
            showUIEvent.Raise();
        }
    }

    /// Who has no life left is led home by the shop, but the level behind it may have been won.
    void QuitLevel()
    {
        if (!round.IsWon) GoToMenu();
    }

    public void GoToMenu()
    {
        backToHomeEvent.Raise();
        isLevelTransition.ResetToInitialValue();
        wayHome.Go(() => { }).Forget();
    }

    /// Whoever closes the game after a win has won, though it hasn't been announced yet.
    void OnQuit()
    {
        if (levelReports.IsOver) return;
        if (!round.IsWon)
        {
            levelReports.Quit();
            return;
        }
        showWinPopupEvent.Raise();
        Data.TrySaveAll();                      // the rest of the progress has been saved already
    }
}
