namespace Orvane.SceneFlow;

/// The mission bar at home, which leads to the mission. It is there as long as one runs.
public class MissionButton : HomeButton
{
    [Designer] MissionContainer missionContainer;
    [Designer] ScriptableEventNoParam secondEvent;

    protected override void OnCreated() => missionContainer.SetActionNewEvent(ShowIfRunning);

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(secondEvent, ShowIfRunning);
        ShowIfRunning();
    }

    protected override void OnDestroyed() => missionContainer.RemoveActionNewEvent(ShowIfRunning);

    public override void WhenOpened(Popup popup) =>
        ((MissionPopup)popup).View.SetAction(null, () => home.Play("popup_mission"));

    void ShowIfRunning() => SceneObject.SetActive(missionContainer.IsStartEvent);
}
