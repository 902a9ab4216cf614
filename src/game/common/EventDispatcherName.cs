namespace Orvane.SceneFlow;

/// What can be told through EventDispatcher.
public enum EventDispatcherName
{
    /// The hero has arrived: the board may come in and play begins.
    OnFinishTransitionLevel = 0,
    OnStartTransitionLevel = 1,
    OnChangeAtatarUser = 2,
    OnShowLevelType = 3,
    OnHideLevelType = 4,
    OnEnemyOutLevel = 5,
    OnHidePinMap = 6,
    OnShowWantedPopup = 7,
    OnHideWantedPopup = 8,
    /// The popup of a won or a lost level opens.
    OnShowEndGamePopup = 9,
    OnStopCountDownBar = 10,
}
