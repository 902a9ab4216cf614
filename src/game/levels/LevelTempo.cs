namespace Orvane.SceneFlow;

/// How fast time runs on the stage. It stands still for a moment when somebody is hit, so that the blow is felt, and while
/// the player looks at his settings or is asked whether he wants to leave. It hurries while the hero has only to walk on to his
/// goal, and when somebody clicks during a show: he has seen enough. Such is the end of a level, until the windows can be used.
public sealed class LevelTempo : GameComponent
{
    [Designer] float stillness = 0.1f;
    /// Only up and down: beside a board as wide as the screen, the outer edge of its wall would look in.
    [Designer] Vector2 shake = new(0, 0.13f);
    [Designer] float shakeSeconds = 0.25f;
    /// With more, the board couldn't keep up.
    [Designer] float haste = 3;
    /// Of the hero, when only his last steps are left.
    [Designer] float lastSteps = 1.8f;
    /// Of the popup, until its buttons have come.
    [Designer] float secondsToButtons = 0.4f;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    LastSteps steps;
    float stillUntil;
    bool isShow, isHurried;

    protected override void OnCreated() => steps = new(playerRuntime);

    protected override void OnEnabled()
    {
        Listen(winLevelEvent, loseLevelEvent, BeginShow);
        Listen(startLevelEvent, EndShow);
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowEndGamePopup), () => After(secondsToButtons, EndShow));
        FigureState.struckEvent += StandStill;
    }

    protected override void OnDisabled()
    {
        FigureState.struckEvent -= StandStill;
        (stillUntil, isShow, isHurried) = (0, false, false);
        Time.Scale = 1;
    }

    protected override void Tick()
    {
        if (isShow && Pointer.WentDown) isHurried = true;
        SetScale();
    }

    /// From now on there is nothing to do but to watch.
    public void BeginShow() => isShow = true;
    public void EndShow() => isShow = isHurried = false;

    void StandStill()
    {
        stillUntil = Time.UnscaledNow + stillness;
        SetScale();
        Camera.Main?.Shake(shake, shakeSeconds);
    }

    void SetScale() => Time.Scale = Time.UnscaledNow < stillUntil || IsAway ? 0 : isHurried ? haste : !isShow && steps.AreLeft() ? lastSteps : 1;

    /// Windows that he opens from there may need time that runs.
    static bool IsAway => PopupContainer.Main.TopPopup is SettingPopup or QuitLevelPopup;
}
