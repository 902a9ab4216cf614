namespace Orvane.LevelSystem;

/// A card with a tip that slides through the screen in the levels for which designers wrote one.
public class LevelNotification : GameComponent
{
    const float StartDelay = 0.8f, InSeconds = 0.5f, ReadingSeconds = 3, OutSeconds = 0.5f, QuickOutSeconds = 0.2f;

    /// Of the screen and the card together: out of sight.
    const float HiddenPart = 0.6f;

    /// So near its place it is seen: there it lies between the buttons, and not behind one.
    const float SeenFrom = 50;

    [Designer] UIRect container;
    [Designer] CanvasGroup visibility;
    [Designer] Text notificationText;
    [Designer] Image visualIcon;
    [Designer] Button clickButton;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam showUIGameplayEvent;
    [Designer] ScriptableEventNoParam hideUIGameplayEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam replayLevelEvent;
    [Designer] Vector2Variable renderedScreenSize;
    [Designer] BoolVariable isLevelTransition;
    [Designer] ScriptableTrackingFirebaseOneParam trackingTipEvent;
    [Designer] List<TipOnLevelData> ListTipData = [];

    Vector2 showPosition;
    Tween slide, wait;
    TipOnLevelData? showTip;
    bool isShowing;

    float HiddenX => (renderedScreenSize.Value.X + container.Size.X) * HiddenPart;

    protected override void OnCreated()
    {
        Listen(showUIGameplayEvent, ShowNotification);
        Listen(startLevelEvent, DelayShowNotification);
        Listen(replayLevelEvent, DelayShowNotification);
        Listen(hideUIGameplayEvent, Hide);
        clickButton.OnClick.Add(TrackingClickTip);
        showPosition = container.AnchoredPosition;
        container.SceneObject.SetActive(false);
    }

    protected override void Tick()
    {
        if (isShowing) visibility.Alpha = 1 - Math.Min(1, MathF.Abs(container.AnchoredPosition.X - showPosition.X) / SeenFrom);
    }

    public void DelayShowNotification()
    {
        if (isLevelTransition.Value) return;
        Hide(QuickOutSeconds);
        wait = Tween.Delay(StartDelay, ShowNotification, this);
    }

    public void ShowNotification()
    {
        if (isShowing || !(LevelUtil.IsNormalLevel(levelMode) || LevelUtil.IsSupermanLevel(levelMode))) return;
        showTip = ListTipData.FindLast(tip => tip.level == CommonUtil.LevelNumber(currentLevelIndex));
        if (showTip == null) return;
        isShowing = true;
        notificationText.Value = showTip.localeText.Value ?? "";
        visualIcon.Sprite = showTip.icon;
        clickButton.Interactable = true;
        container.AnchoredPosition = showPosition with { X = -HiddenX };
        container.SceneObject.SetActive(true);
        StopMoving();
        slide = Tween.AnchoredPositionX(container, showPosition.X, InSeconds);
        wait = Tween.Delay(ReadingSeconds, () => Hide(OutSeconds), this);
    }

    public void Hide() => Hide(QuickOutSeconds);

    public void Hide(float duration)
    {
        StopMoving();
        slide = Tween.AnchoredPositionX(container, HiddenX, duration).OnComplete(() =>
        {
            container.SceneObject.SetActive(false);
            isShowing = false;
        });
    }

    public void TrackingClickTip()
    {
        clickButton.Interactable = false;
        trackingTipEvent.Track(showTip!.name);
    }

    void StopMoving()
    {
        slide.Stop();
        wait.Stop();
    }

    public class TipOnLevelData
    {
        [Designer] public string name;
        /// The number that the player sees.
        [Designer] public int level;
        [Designer] public Lavafall.Engine.Drawing.Sprite icon;
        [Designer] public LocaleText localeText;
    }
}
