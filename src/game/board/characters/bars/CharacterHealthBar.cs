namespace Lavafall;

/// What the hero dies of when the bar is empty. It selects the pictures of the bar.
public enum HealthBarDieReason { Poisoned, Cool }

/// The countdown of a hero who is poisoned or freezes, at the top of the screen: it unrolls, empties, and takes the level
/// with it. With any outcome it stops, and it leaves when the popup of the end comes.
public sealed class CharacterHealthBar : GameComponent, IHurries
{
    const float WayOut = 500, AlmostEmpty = 0.1f;

    [Designer] UIRect container;
    [Designer] Slider fillProgressBar;
    [Designer] Image progressBarBackground;
    [Designer] Image progressBarFill;
    [Designer] Image progressBarIcon;
    /// One for each HealthBarDieReason.
    [Designer] Sprite[] progressBarBackgrounds;
    [Designer] Sprite[] progressBarFills;
    [Designer] Sprite[] progressBarIcons;
    [Designer] ScriptableEventNoParam replayLevelButtonClicked;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] ScriptableEventNoParam showLosePopupEvent;
    /// No pin can be pulled at the last moment.
    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;
    [Designer] HealthBarDieReason healthBarDieReason;
    /// It waits until the hero has arrived.
    [Designer] bool isLevelTransition;
    [Designer] int maxSecond = 30;
    [Designer] float timeScaleUp = 1;
    [Designer] float timeMoveOut = 1;
    /// Without it, a script decides what follows.
    [Designer] bool isCallLoseEvent = true;

    ELossReason Loss => !isCallLoseEvent ? ELossReason.OutOfTime
        : healthBarDieReason == HealthBarDieReason.Poisoned ? ELossReason.Poisoned : ELossReason.Cold;

    /// The hero, if he is.
    KingCharacterState? Poisoned => Loss == ELossReason.Poisoned ? Runtime.Current.Scenes.FindFirst<KingCharacterState>() : null;

    Tween counting, unrolling, leaving;
    Vector2 initialPosition, initialSize;
    bool isCallStopCheckInput, isOver;

    /// The time is up.
    public static event Action? timeoutEvent;

    public void ShowUpThenCount()
    {
        Stop();
        leaving.Stop();
        container.AnchoredPosition = initialPosition;
        progressBarIcon.Transform.LocalScale = Vector3.One;
        container.SizeDelta = initialSize with { X = 0 };
        SceneObject.SetActive(true);
        Poisoned?.Ail();
        fillProgressBar.Value = 1;
        unrolling = Tween.SizeDelta(container, initialSize, timeScaleUp).OnComplete(() => Count(Timeout));
    }

    public void StartCounting() => ShowUpThenCount();
    public void Reset() => ShowUpThenCount();

    public void Stop()
    {
        counting.Stop();
        unrolling.Stop();
    }

    public void Hide()
    {
        Stop();
        leaving = Tween.AnchoredPosition(container, initialPosition + new Vector2(0, WayOut), timeMoveOut);
    }

    public void Pause(bool isPaused)
    {
        if (isPaused) Stop();
        else Resume();
    }

    /// What is left takes the whole time again.
    public void Resume()
    {
        if (!isOver) Count(Lose);
    }

    public void OnLevelReplay()
    {
        if (isLevelTransition) Hide();
    }

    protected override void OnCreated()
    {
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), StartCounting);
        Listen(EventDispatcher.Of(EventDispatcherName.OnStopCountDownBar), End);
        PoisonLevelTutorial.pauseHealthBarEvent += Pause;
        Listen(replayLevelButtonClicked, OnLevelReplay);
        Listen(winLevelEvent, loseLevelEvent, End);
        Listen(winLevelEvent, () => Poisoned?.Recover());
        Listen(showWinPopupEvent, showLosePopupEvent, Hide);
        (initialPosition, initialSize) = (container.AnchoredPosition, container.SizeDelta);
        var kind = (int)healthBarDieReason;
        progressBarBackground.Sprite = progressBarBackgrounds[kind];
        progressBarFill.Sprite = progressBarFills[kind];
        progressBarIcon.Sprite = progressBarIcons[kind];
    }

    protected override void OnStarted()
    {
        if (isLevelTransition) SceneObject.SetActive(false);
        else ShowUpThenCount();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnDestroyed()
    {
        PoisonLevelTutorial.pauseHealthBarEvent -= Pause;
        Stop();
        leaving.Stop();
    }

    /// Nothing counts on after an outcome, or a win would be taken back.
    void End()
    {
        isOver = true;
        Stop();
    }

    void Count(Action then)
    {
        counting.Stop();
        counting = Tween.Custom(fillProgressBar.Value, 0, (maxSecond, Ease.Linear), Show, this).OnComplete(then).InDangerTime();
    }

    void Show(float left)
    {
        fillProgressBar.Value = left;
        if (left > AlmostEmpty || isCallStopCheckInput) return;
        isCallStopCheckInput = true;
        stopCheckInputManagerEvent.Raise();
    }

    void Timeout()
    {
        loseLevelEvent.Blame(Loss);
        if (isCallLoseEvent) Lose();
        timeoutEvent?.Invoke();
    }

    void Lose() => loseLevelEvent.Raise(Loss);
}
