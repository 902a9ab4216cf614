namespace Orvane.LevelSystem;

/// The curtain over the change from one level to the next, and the interface and banner that go while the hero walks in or the
/// level has ended.
public class LevelHelper : GameComponent
{
    const float OverlayHold = 0.4f;

    [Designer] Curtain curtain;
    [Designer] ScriptableEventNoParam showUIGameplayEvent;
    [Designer] ScriptableEventNoParam hideUIGameplayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent;
    [Designer] ScriptableEventNoParam fadeInAfterWinLevelEvent;
    [Designer] ScriptableEventNoParam showTransitionOverlayInLevelEvent;
    [Designer] FloatConstant delayTimeBeforeLevelForAntiLag;
    [Designer] IntVariable levelMode;
    [Designer] AdsChecker adsChecker;

    protected override void OnEnabled()
    {
        Listen(winLevelEvent, loseLevelEvent, HideGameplayUI);
        Listen(reCreateLevelLoadedEvent, FadeBeforeEnterLevel);
        Listen(fadeInAfterWinLevelEvent, FadeInBeforeWinLevel);
        Listen(showTransitionOverlayInLevelEvent, ShowTransitionOverlay);
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), ShowAfterPlayerMoveToMap);
        Listen(EventDispatcher.Of(EventDispatcherName.OnStartTransitionLevel), HideGameplayUI);
    }

    protected override void OnDisabled() => adsChecker.HideBanner();

    public void FadeInBeforeWinLevel() => curtain.Close();

    /// The new level is there.
    public void FadeBeforeEnterLevel() => OpenAfter(delayTimeBeforeLevelForAntiLag.Value);

    /// Before a story.
    public void ShowTransitionOverlay()
    {
        curtain.Close();
        OpenAfter(OverlayHold);
    }

    /// In real time: behind the settings the game's own stands still.
    void OpenAfter(float seconds) => Tween.Delay(seconds, curtain.Open, this, unscaled: true);

    public void ShowAfterPlayerMoveToMap()
    {
        showUIGameplayEvent.Raise();
        adsChecker.ShowBanner(false, "");
        TrackingUtil.TrackAdClick("banner_" + CommonUtil.GetLevelModeInString(levelMode.Value));
    }

    public void HideGameplayUI() => hideUIGameplayEvent.Raise();
}
