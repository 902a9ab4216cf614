namespace Orvane.LevelSystem;

/// Shows the popup of a won or a lost level, a moment after the level has announced it. A story that the
/// player has uncovered comes before the victory. Owns the dark layer that popups may lay over the board.
public class PopupManager : GameComponent
{
    const float FadeSeconds = 0.5f, TransitionHold = 0.5f;

    [Designer] Image fadeBackground;
    [Designer] SceneObject winPopup;
    [Designer] SceneObject losePopup;
    [Designer] internal string popupPuzzleStory = "PuzzleStoryPopup";
    [Designer] string popupRaceEvent = "RaceEventPopup";
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] ScriptableEventNoParam showLosePopupEvent;
    [Designer] ScriptableEventNoParam closePopupEvent;
    [Designer] ScriptableEventNoParam closeWinPopupEvent;
    [Designer] ScriptableEventNoParam showRacePopupEvent;
    [Designer] ScriptableEventNoParam closePuzzleStoryPopupEvent;
    [Designer] BoolVariable isChestPuzzleInLevel;
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] Round round;
    [Designer] float fadeBackgroundOpacity = 0.7f;
    /// The victory is seen before anything covers the board.
    [Designer] float timeToRejoice;
    [Designer] float timeDelayShowPopupEnd = 1;

    readonly FeatureVisit visit = new();
    Tween popupDelay;

    protected override void OnCreated()
    {
        Listen(startLevelEvent, ResetGameplayState);
        Listen(showWinPopupEvent, ShowWinPopup);
        Listen(showLosePopupEvent, ShowLosePopup);
        Listen(closePopupEvent, OnPopupClosed);
        Listen(showRacePopupEvent, ShowRacePopupEvent);
        fadeBackground.Color = Color.Black with { A = 0 };
        fadeBackground.CatchesPointer = false;
    }

    /// The victory counts at once: whoever quits before he has seen it keeps it.
    public void ShowWinPopup()
    {
        winPopup.GetComponent<WinView>()?.Count();
        var hasStory = isChestPuzzleInLevel.Value && puzzleContainer.PreviewChapterData != null;
        if (hasStory) puzzleContainer.KeepWonPiece();
        popupDelay = Tween.Delay(timeToRejoice, () =>
        {
            if (hasStory) StartRoutine(ShowStoryBeforeWin());
            else popupDelay = Tween.Delay(timeDelayShowPopupEnd, () => winPopup.SetActive(true), this);
        }, this);
    }

    /// Whatever happens to the story, the victory follows when it is gone.
    IEnumerator ShowStoryBeforeWin()
    {
        var popups = PopupContainer.Main;
        yield return Wait.Until(() => !popups.IsInTransition);
        Popup? story = null;
        var push = popups.Push(popupPuzzleStory, playAnimation: true, onLoad: (_, loaded) => story = loaded);
        yield return push;
        if (push.Exception is { } failure)
            Log.Warning($"The story popup \"{popupPuzzleStory}\" can't be shown, "
                + $"and the victory comes without it: {failure.Message}", this);
        // The victory comes while the picture goes: between them the board would be seen for a moment.
        yield return Wait.Until(() => story == null || popups.IsInTransition);
        if (winPopup.GetComponent<WinView>() is { } victory) victory.Story = puzzleContainer.PreviewChapterData;
        puzzleContainer.PreviewChapterData = null;
        winPopup.SetActive(true);
        closePuzzleStoryPopupEvent.Raise();
    }

    public void ShowLosePopup() => popupDelay = Tween.Delay(timeDelayShowPopupEnd, () =>
    {
        losePopup.SetActive(true);
        StartRoutine(Calm.Await(losePopup.GetComponent<CanvasGroup>()!));
    }, this);

    /// What was about to come belongs to the level before.
    public void ResetGameplayState()
    {
        popupDelay.Stop();
        StopAllRoutines();
        if (winPopup.GetComponent<WinView>() is { } victory) (victory.IsCounted, victory.Story) = (false, null);
        puzzleContainer.PreviewChapterData = null;
    }

    // The level is over, and nobody shows it.
    public void SetWinGameplayState() => round.Takes(RoundStep.Win);
    public void SetLoseGameplayState() => round.TakesLoss(new());

    public void ShowFadeBackground()
    {
        fadeBackground.CatchesPointer = true;
        Fade(0, fadeBackgroundOpacity);
    }

    public void HideFadeBackground() => Fade(fadeBackgroundOpacity, 0).OnComplete(StopBlocking);
    public void OnPopupClosed() => HideFadeBackground();

    public void ShowTransitionEffect()
    {
        fadeBackground.CatchesPointer = true;
        Fade(0, 1).OnComplete(() =>
            Tween.Delay(TransitionHold, () => Fade(1, 0).OnComplete(StopBlocking), this, unscaled: true));
    }

    public void ShowRacePopupEvent() =>
        PopupContainer.Main.Push(popupRaceEvent, playAnimation: true);

    public void CloseWinPopup()
    {
        if (winPopup.ActiveSelf) closeWinPopupEvent.Raise();
    }

    public bool IsLosePopupShown() => losePopup.ActiveInHierarchy;

    /// Returns how often it has been opened; `ClosePopup` needs that number.
    public int TrackingOpenPopup(string popup_name) => visit.Open(popup_name);
    public void ClosePopup(string popup_name, int open_index) => visit.Close(popup_name, open_index);

    void StopBlocking() => fadeBackground.CatchesPointer = false;

    /// In real time: behind the settings the game's own stands still.
    Tween Fade(float from, float to)
    {
        fadeBackground.Color = fadeBackground.Color with { A = from };
        return Tween.Alpha(fadeBackground, to, new(FadeSeconds) { Unscaled = true });
    }
}
