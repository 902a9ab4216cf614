/// The lives panel in a level. It slides in from the right when the board has come in, and out again when the level
/// ends or the rating popup opens.
public class LevelLifeNumberUI : GameComponent
{
    static readonly Vector2 WayOut = new(500, 0);

    [Designer] UIRect container;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam showRatePopupEvent;
    [Designer] ScriptableEventNoParam closeRatePopupEvent;
    [Designer] float transitionDuration = 1;

    /// <summary>
    /// The resting place as laid out in the scene, read once before anything moves the container.
    /// Both slides are measured from it, so repeated ones don't drift.
    /// </summary>
    Vector2 _initialPosition;
    /// <summary>
    /// While set, Show does nothing: a rating popup closed after the end doesn't bring the panel
    /// back. The start event has to clear it before the transition event asks for the panel again.
    /// </summary>
    bool _isLevelEnded;

    public static event Action? levelLifeNumberHiddenEvent;

    protected override void OnCreated()
    {
        _initialPosition = container.AnchoredPosition;
        Listen(startLevelEvent, OnLevelStarted);
        Listen(winLevelEvent, OnLevelEnded);
        Listen(loseLevelEvent, OnLevelEnded);
        Listen(showRatePopupEvent, Hide);
        Listen(closeRatePopupEvent, Show);
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Show);
        container.SceneObject.SetActive(false);
    }

    public void Show()
    {
        if (_isLevelEnded) return;
        // A slide out that still runs would pull against the slide in, as both move the same
        // position.
        Tween.StopAll(container);
        container.AnchoredPosition = _initialPosition + WayOut;
        container.SceneObject.SetActive(true);
        Tween.AnchoredPosition(container, _initialPosition, transitionDuration);
    }

    /// <summary>
    /// Listeners are told only when the slide out has run to its end, not when it begins.
    /// </summary>
    public void Hide() =>
        Tween.AnchoredPosition(container, _initialPosition + WayOut, transitionDuration)
            .OnComplete(() => Listeners.Call(levelLifeNumberHiddenEvent));

    void OnLevelStarted() => _isLevelEnded = false;

    void OnLevelEnded()
    {
        Hide();
        _isLevelEnded = true;
    }
}
