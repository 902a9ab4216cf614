namespace Orvane.LevelSystem;

/// One board of a level that has several. It comes when the one before is done, and goes when its receptacle tells that it is
/// done itself, both behind the curtain; the end of the last one wins the level. Who fails at a later board begins anew there:
/// what he has solved stays solved until he has won the level.
public sealed class LevelPhase : GameComponent
{
    /// After the last board, the victory covers what goes.
    const float SecondsToVictory = 2;

    [Designer] Transform pinMap;
    /// Notices what leaves the board; away while that slides.
    [Designer] SceneObject? boxCheckElementOutside;
    [Designer] ELevelPhaseType levelPhaseType;
    [Designer] ScriptableEventNoParam winLevelEvent, showTransitionOverlayInLevelEvent;
    /// Until the curtain is shut.
    [Designer] FloatConstant fadeInAfterWinLevelDuration;
    [Designer] int phaseIndex;
    [Designer] int numberPhase;
    [Designer] float timeTransitionPinMap;
    [Designer] RoadMemory roadMemory;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam showWinPopupEvent;

    readonly List<Tween> tweens = [];
    readonly BoardSlide slide = new();

    /// With the number of the board that has to start, from 0.
    public static event Action<int>? triggerNextPhase;

    /// With the number of the board with which this try begins. Those before it have been solved.
    public static event Action<int>? tryBegunEvent;

    /// With the number of the board that has come in.
    public static event Action<int>? pinMapShownEvent;

    protected override void OnCreated()
    {
        pinMap.SceneObject.SetActive(false);
        ContainerMultiPhaseLevel.endPhaseEvent += OnPhaseEnded;
        ItemLevelPhase.clickItemEvent += OnClickItemPhase;
        triggerNextPhase += OnNextPhaseTriggered;
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), OnPreLevelTransitionCompleted);
        Listen(showWinPopupEvent, () => roadMemory.Board = 0);
    }

    protected override void OnStarted()
    {
        if (phaseIndex == 0) tryBegunEvent?.Invoke(FirstBoard);
    }

    protected override void OnDestroyed()
    {
        CommonUtil.StopAllTweens(tweens);
        ContainerMultiPhaseLevel.endPhaseEvent -= OnPhaseEnded;
        ItemLevelPhase.clickItemEvent -= OnClickItemPhase;
        triggerNextPhase -= OnNextPhaseTriggered;
    }

    public void CheckShowPinMap()
    {
        if (levelPhaseType == ELevelPhaseType.ActiveWithEndPreviousPhase) ShowPinMapTransition();
        if (levelPhaseType != ELevelPhaseType.ActiveDefault) return;
        pinMapShownEvent?.Invoke(phaseIndex);
        pinMap.SceneObject.SetActive(true);
    }

    public void ShowPinMapTransition()
    {
        boxCheckElementOutside.Alive()?.SetActive(false);
        tweens.Add(slide.In(pinMap, (timeTransitionPinMap, Ease.Linear), () =>
        {
            pinMapShownEvent?.Invoke(phaseIndex);
            boxCheckElementOutside.Alive()?.SetActive(true);
        }));
    }

    public void HidePinMap(Transform pinMap, Action? onCompleteAction)
    {
        boxCheckElementOutside.Alive()?.SetActive(false);
        tweens.Add(slide.Out(pinMap, timeTransitionPinMap, onCompleteAction));
        DryUp(pinMap);
    }

    /// What has been poured out doesn't slide along.
    void DryUp(Transform pinMap)
    {
        foreach (var drop in pinMap.SceneObject.GetComponentsInChildren<FluidCallbackHandler>())
        {
            drop.Transform.Parent = Transform;
            drop.DisableFluid();
        }
    }

    void OnPreLevelTransitionCompleted()
    {
        if (phaseIndex == FirstBoard) CheckShowPinMap();
    }

    void OnNextPhaseTriggered(int triggeredPhaseIndex)
    {
        if (triggeredPhaseIndex == phaseIndex) CheckShowPinMap();
    }

    void OnClickItemPhase(int triggeredPhaseIndex)
    {
        if (triggeredPhaseIndex == phaseIndex && levelPhaseType == ELevelPhaseType.ActiveWithItemClick)
            BehindCurtain(ShowPinMapTransition);
    }

    void OnPhaseEnded(int endedPhaseIndex)
    {
        if (endedPhaseIndex != phaseIndex) return;
        if (phaseIndex + 1 < numberPhase)
        {
            (roadMemory.Level, roadMemory.Board) = (currentLevelIndex.Value, phaseIndex + 1);
            BehindCurtain(Leave);
        }
        else
        {
            winLevelEvent.Raise();
            tweens.Add(Tween.Delay(SecondsToVictory, Leave, this));
        }
    }

    int FirstBoard => roadMemory.BoardIn(currentLevelIndex.Value);

    void Leave() => HidePinMap(pinMap, () => triggerNextPhase?.Invoke(phaseIndex + 1));

    void BehindCurtain(Action change)
    {
        showTransitionOverlayInLevelEvent.Raise();
        tweens.Add(Tween.Delay(fadeInAfterWinLevelDuration.Value, change, this));
    }
}

/// How a board starts when its turn has come.
public enum ELevelPhaseType
{
    /// It is there at once.
    ActiveDefault,
    ActiveWithEndPreviousPhase,
    /// It comes when the player has tapped the thing that leads to it.
    ActiveWithItemClick,
}
