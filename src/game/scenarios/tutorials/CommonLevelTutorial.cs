namespace Lavafall;

/// Dims the board, says what is new, and points at it. It comes when the board is ready and goes with a tap anywhere, or with a
/// pin that was quicker.
/// Clocks and chases wait until then: they see `isTutorialLevel` and hear `hideTutorialEvent`.
public class CommonLevelTutorial : GameComponent
{
    /// How far outside text and hand wait.
    static readonly Vector3 away = new(0, 15, 0);
    const float SecondsUntilStart = 1;

    [Designer] UIRect tutorialTextContainer;
    [Designer] Renderer tutorialFadeBackground;
    [Designer] Transform tutorialHand;
    [Designer] SkeletalAnimation tutorialHandSkeleton;
    [Designer] TapToContinue tapToContinue;
    [Designer] ScriptableEventNoParam? hideTutorialEvent;
    [Designer] BoolVariable? isTutorialLevel;
    /// It doesn't wait for the board.
    [Designer] bool isShowFromStart;
    [Designer] float transitionDuration;

    readonly List<Tween> tweens = [];
    Color dimmed;
    Vector3 textPlace, handPlace;

    /// A text in the lower half comes from below, and doesn't pass before those of whom it speaks.
    Vector3 textAway;
    bool isHide;

    protected override void OnCreated()
    {
        RegisterEvent();
        tapToContinue.Tapped += HideTutorial;
        if (isTutorialLevel != null) isTutorialLevel.Value = true;
    }

    /// By now the interface has its size, and what waits for the tutorial may ask for it.
    protected override void OnStarted()
    {
        dimmed = tutorialFadeBackground.Color;
        textPlace = tutorialTextContainer.Position;
        textAway = tutorialTextContainer.AnchoredPosition.Y + tutorialTextContainer.Size.Y / 2 < 0 ? -away : away;
        handPlace = tutorialHand.Position;
        InstantHide();
        if (isShowFromStart) After(SecondsUntilStart, ShowTutorial);
    }

    protected override void OnDestroyed()
    {
        UnregisterEvent();
        CommonUtil.StopAllTweens(tweens);
        if (isTutorialLevel != null) isTutorialLevel.Value = false;
    }

    protected virtual void RegisterEvent()
    {
        EventDispatcher.AddListener(EventDispatcherName.OnFinishTransitionLevel, ShowTutorial);
        PinNormal.pinPulledEvent += HideTutorial;
    }

    protected virtual void UnregisterEvent()
    {
        EventDispatcher.RemoveListener(EventDispatcherName.OnFinishTransitionLevel, ShowTutorial);
        PinNormal.pinPulledEvent -= HideTutorial;
    }

    public void InstantHide()
    {
        tutorialFadeBackground.Color = dimmed with { A = 0 };
        tutorialTextContainer.Position = textPlace + textAway;
        tutorialHand.Position = handPlace + away;
    }

    public void ShowTutorial()
    {
        if (isHide) return;
        InstantHide();
        tapToContinue.Cover();
        tweens.Add(Tween.Alpha(tutorialFadeBackground, dimmed.A, transitionDuration));
        Move(tutorialTextContainer, textPlace);
        Move(tutorialHand, handPlace).OnComplete(() => tutorialHandSkeleton.PlayAnimation("animation", loop: true).Forget());
    }

    /// Once.
    public void HideTutorial()
    {
        if (isHide) return;
        isHide = true;
        CommonUtil.StopAllTweens(tweens);
        hideTutorialEvent.Alive()?.Raise();
        tweens.Add(Tween.Alpha(tutorialFadeBackground, 0, transitionDuration));
        Move(tutorialTextContainer, textPlace + textAway);
        Move(tutorialHand, handPlace + away);
        tapToContinue.Leave(transitionDuration);
    }

    Tween Move(Transform part, Vector3 to)
    {
        var move = Tween.Position(part, to, transitionDuration);
        tweens.Add(move);
        return move;
    }
}

/// Explains one board of a level that has several. Pins pulled before that board don't put it away.
public sealed class MultiPhaseLevelTutorial : CommonLevelTutorial
{
    /// Counted from 1.
    [Designer] int phaseToShow;

    protected override void RegisterEvent() => LevelPhase.pinMapShownEvent += ShowTutorialAtPhase;

    protected override void UnregisterEvent()
    {
        PinNormal.pinPulledEvent -= HideTutorial;
        LevelPhase.pinMapShownEvent -= ShowTutorialAtPhase;
    }

    void ShowTutorialAtPhase(int phaseIndex)
    {
        if (phaseIndex + 1 != phaseToShow) return;
        ShowTutorial();
        PinNormal.pinPulledEvent += HideTutorial;
    }
}
