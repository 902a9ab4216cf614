namespace Orvane.SceneFlow;

/// The tower's button at home, with the time that is left of its day. A badge calls to a run that goes on.
public class ChessTowerButton : HomeButton
{
    [Designer] Text textTimeSecondLeft;
    [Designer] SceneObject noti;
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override void OnStarted()
    {
        base.OnStarted();
        noti.SetActive(chessTowerContainer.IsPLaying);
    }

    /// Also when the player comes back from another page.
    protected override void OnEnabled()
    {
        chessTowerContainer.BeginDayIfOver();
        StartRoutine(Countdown.Run(chessTowerContainer.GetTimeRemainingBySecond, time => textTimeSecondLeft.Value = time));
    }

    public override void WhenClosed() => noti.SetActive(false);
}
