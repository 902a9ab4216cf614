namespace Orvane.SceneFlow;

/// How much is left of the tower's day, below its button at home.
public class ChessTowerVisualTime : EverySecond
{
    [Designer] Text textTimeSecondLeft;
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override void Show()
    {
        chessTowerContainer.BeginDayIfOver();
        textTimeSecondLeft.Value = Countdown.Format(chessTowerContainer.GetTimeRemainingBySecond());
    }
}
