namespace Orvane.LevelSystem;

/// A card with a tip that slides through the screen in the levels for which designers wrote one. After a loss, the question that
/// it left lies there while the player tries again: only now does he see the whole board beside it. Where boards or questions
/// follow each other, it comes and goes with the one that it is about.
public class LevelNotification : GameComponent
{
    const float StartDelay = 0.8f, InSeconds = 0.5f, ReadingSeconds = 3, OutSeconds = 0.5f, QuickOutSeconds = 0.2f;

    /// Of the screen and the card together: out of sight.
    const float HiddenPart = 0.6f;

    /// Where a board reaches further down, the place is taken.
    const float LowestBoard = -7.6f;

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
    /// The level has asked something, and goes on with what it asks next.
    [Designer] ScriptableEventNoParam nextQuestionEvent;
    [Designer] Vector2Variable renderedScreenSize;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] Round round;
    [Designer] RoadMemory roadMemory;
    [Designer] BoolVariable isLevelTransition;
    [Designer] ScriptableTrackingFirebaseOneParam trackingTipEvent;
    [Designer] List<TipOnLevelData> ListTipData = [];
    [Designer] Sprite questionIcon;

    Vector2 showPosition;
    Tween slide, wait;
    TipOnLevelData? showTip;
    /// Of the last loss: on which level, on which of its boards, and the words.
    (int Level, int Board, LocaleText Words) lesson;
    bool isAsking;
    int answers;

    public bool IsShowing { get; private set; }

    /// Or question, in its order.
    int Board => roadMemory.BoardIn(currentLevelIndex.Value) + answers;
    float HiddenX => (renderedScreenSize.Value.X + container.Size.X) * HiddenPart;

    protected override void OnCreated()
    {
        Listen(showUIGameplayEvent, ShowNotification);
        Listen(startLevelEvent, DelayShowNotification);
        Listen(replayLevelEvent, DelayShowNotification);
        Listen(nextQuestionEvent, () =>
        {
            answers++;
            ShowLater();
        });
        Listen(hideUIGameplayEvent, Hide);
        Listen(loseLevelEvent, Learn);
        clickButton.OnClick.Add(TrackingClickTip);
        showPosition = container.AnchoredPosition;
        container.SceneObject.SetActive(false);
    }

    protected override void Tick()
    {
        if (isAsking && Board != lesson.Board) Hide();
        if (IsShowing) visibility.Alpha = 1 - Math.Min(1, MathF.Abs(container.AnchoredPosition.X - showPosition.X) / SeenFrom);
    }

    public void DelayShowNotification()
    {
        answers = 0;
        if (!isLevelTransition.Value) ShowLater();
    }

    void ShowLater()
    {
        Hide(QuickOutSeconds);
        wait = Tween.Delay(StartDelay, ShowNotification, this);
    }

    public void ShowNotification()
    {
        if (IsShowing || !(LevelUtil.IsNormalLevel(levelMode) || LevelUtil.IsSupermanLevel(levelMode))) return;
        var level = CommonUtil.LevelNumber(currentLevelIndex);
        showTip = ListTipData.FindLast(tip => tip.level == level);
        var question = (lesson.Level, lesson.Board) == (level, Board) && HasRoom ? LossMessage.QuestionIn(lesson.Words) : null;
        if (showTip == null && question == null) return;
        IsShowing = true;
        isAsking = question != null;
        notificationText.Value = question ?? showTip!.localeText.Value ?? "";
        visualIcon.Sprite = question != null ? questionIcon : showTip!.icon;
        clickButton.Interactable = question == null;
        container.AnchoredPosition = showPosition with { X = -HiddenX };
        container.SceneObject.SetActive(true);
        StopMoving();
        slide = Tween.AnchoredPositionX(container, showPosition.X, InSeconds);
        if (question == null) wait = Tween.Delay(ReadingSeconds, () => Hide(OutSeconds), this);
    }

    public void Hide() => Hide(QuickOutSeconds);

    public void Hide(float duration)
    {
        isAsking = false;
        StopMoving();
        slide = Tween.AnchoredPositionX(container, HiddenX, duration).OnComplete(() =>
        {
            container.SceneObject.SetActive(false);
            IsShowing = false;
        });
    }

    public void TrackingClickTip()
    {
        clickButton.Interactable = false;
        trackingTipEvent.Track(showTip!.name);
    }

    /// Words that fit any board ask nothing about this one.
    void Learn()
    {
        if (round.Loss.Message is { Names: [] } or { Speaker: >= LossSpeaker.Level })
            lesson = (CommonUtil.LevelNumber(currentLevelIndex), Board, round.Loss.Message.Text);
    }

    /// No pit, no rule on a sign, and nothing that the level shows on the screen.
    static bool HasRoom => Runtime.Current.Scenes.FindAll<Walls>().TrueForAll(static walls => walls.Lowest > LowestBoard)
        && Runtime.Current.Scenes.FindAll<TextRenderer>().TrueForAll(static text => text.Bounds.Y > LowestBoard)
        && Runtime.Current.Scenes.FindAll<LevelRoot>().TrueForAll(static level => level.SceneObject.GetComponentsInChildren<Graphic>()
            .TrueForAll(static part => part.Rect.Rect.Transformed(part.Transform.ToWorld).Y > LowestBoard));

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
