namespace Orvane.LevelSystem;

/// The black that lies over the change from one level to the next, and the interface and banner that go while the hero
/// walks in or the level has ended. The black comes and goes in real time: it catches taps until something is seen through
/// it, and behind the settings the game's own time stands still.
public class LevelHelper : GameComponent
{
    const float SceneFadeIn = 0.7f, SceneHold = 0.5f, SceneFadeOut = 0.5f, OverlayHold = 0.5f;

    [Designer] Image fadeBackground;
    [Designer] ScriptableEventNoParam showUIGameplayEvent;
    [Designer] ScriptableEventNoParam hideUIGameplayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] ScriptableEventNoParam replayLevelButtonClicked;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent;
    [Designer] ScriptableEventNoParam fadeInAfterWinLevelEvent;
    [Designer] ScriptableEventNoParam showTransitionOverlayInLevelEvent;
    [Designer] FloatConstant delayTimeBeforeLevelForAntiLag;
    [Designer] FloatConstant fadeInAfterWinLevelDuration;
    [Designer] IntVariable levelMode;
    [Designer] AdsChecker adsChecker;
    [Designer] float fadeDuration = 1;

    bool isFadingBeforeEnterLevel;

    protected override void OnEnabled()
    {
        Listen(winLevelEvent, loseLevelEvent, HideGameplayUI);
        Listen(replayLevelButtonClicked, reCreateLevelLoadedEvent, FadeBeforeEnterLevel);
        Listen(fadeInAfterWinLevelEvent, FadeInBeforeWinLevel);
        Listen(showTransitionOverlayInLevelEvent, ShowTransitionOverlay);
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), ShowAfterPlayerMoveToMap);
        Listen(EventDispatcher.Of(EventDispatcherName.OnStartTransitionLevel), HideGameplayUI);
    }

    protected override void OnDisabled() => adsChecker.HideBanner();

    /// Behind the curtain nobody needs it: a slow computer would still show it when that has opened.
    protected override void OnStarted()
    {
        if (SceneTransitionPopup.IsThere) FadeOut(delay: 0, duration: 0);
        else ShowTransitionOverlayBetweenScene();
    }

    public void ShowTransitionOverlayBetweenScene() => FadeIn(SceneFadeIn, () => FadeOut(SceneHold, SceneFadeOut));

    public void ShowTransitionOverlay() => FadeIn(() => FadeOut(OverlayHold));

    /// Hides the first frames of a new level, which may stumble.
    public void FadeBeforeEnterLevel()
    {
        if (isFadingBeforeEnterLevel) return;
        Restart();
        isFadingBeforeEnterLevel = true;
        fadeBackground.Color = Color.Black;
        FadeOut(delayTimeBeforeLevelForAntiLag.Value, fadeDuration, () => isFadingBeforeEnterLevel = false);
    }

    public void FadeInBeforeWinLevel() => FadeIn();

    public void FadeIn(Action? onCompleted = null) => FadeIn(fadeInAfterWinLevelDuration.Value, onCompleted);

    public void FadeIn(float duration, Action? onCompleted = null)
    {
        Restart();
        if (fadeBackground.Color.A >= 1) duration = 0;      // nobody waits for black to become black
        Tween.Alpha(fadeBackground, 1, new(duration) { Unscaled = true }).OnComplete(() => onCompleted?.Invoke());
    }

    public void FadeOut(float delay, Action? onCompleted = null) =>
        FadeOut(delay, fadeInAfterWinLevelDuration.Value, onCompleted);

    public void FadeOut(float delay, float duration, Action? onCompleted = null) =>
        Tween.Alpha(fadeBackground, 0, new(duration) { StartDelay = delay, Unscaled = true })
            .OnUpdate(_ => fadeBackground.CatchesPointer = false)
            .OnComplete(() =>
            {
                fadeBackground.SceneObject.SetActive(false);
                onCompleted?.Invoke();
            });

    public void ShowAfterPlayerMoveToMap()
    {
        showUIGameplayEvent.Raise();
        adsChecker.ShowBanner(false, "");
        TrackingUtil.TrackAdClick("banner_" + CommonUtil.GetLevelModeInString(levelMode.Value));
    }

    public void HideGameplayUI() => hideUIGameplayEvent.Raise();

    /// A newer fade takes over from where the older one is.
    void Restart()
    {
        Tween.StopAll(fadeBackground);
        isFadingBeforeEnterLevel = false;
        fadeBackground.SceneObject.SetActive(true);
        fadeBackground.CatchesPointer = true;
    }
}
