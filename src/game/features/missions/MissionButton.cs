namespace Orvane.SceneFlow;

/// The mission bar at home, which leads to the mission. It is there as long as one runs, and begins the next one.
public class MissionButton : HomeButton
{
    [Designer] MissionContainer missionContainer;
    [Designer] ScriptableEventNoParam secondEvent;

    public override bool IsOpen => missionContainer.IsStartEvent;
    public override int Level => missionContainer.FirstLevel;

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(secondEvent, Follow);
        Follow();
    }

    public override void WhenOpened(Popup popup) =>
        ((MissionPopup)popup).View.SetAction(null, GoOn);

    void GoOn()
    {
        if (missionContainer.MissionCurrentPage is { } page) home.Show(page);
        else home.Play("popup_mission");
    }

    void Follow()
    {
        if (missionContainer.IsCanResetEvent) missionContainer.ResetNewEvent();
        SceneObject.SetActive(missionContainer.IsStartEvent);
    }
}
