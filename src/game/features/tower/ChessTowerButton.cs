using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The tower's button at home, with the time that is left of its day. A badge calls to a run that goes on.
public class ChessTowerButton : HomeButton
{
    [Designer] Text textTimeSecondLeft;
    [Designer] SceneObject noti;
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        chessTowerContainer.BeginDayIfOver();
        noti.SetActive(chessTowerContainer.IsPLaying);
        StartRoutine(Countdown.Run(chessTowerContainer.GetTimeRemainingBySecond, time => textTimeSecondLeft.Value = time));
    }

    public override void WhenClosed() => noti.SetActive(false);
}
