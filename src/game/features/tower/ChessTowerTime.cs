namespace Orvane.SceneFlow;

/// How much is left of the tower's day, below its button at home. The first day begins when the player opens the tower.
public class ChessTowerVisualTime : EverySecond
{
    [Designer] Text textTimeSecondLeft;

    /// Around the text.
    [Designer] Image clock;
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override void Show()
    {
        clock.Enabled = chessTowerContainer.IsFirstOpen;
        textTimeSecondLeft.Value = clock.Enabled ? Countdown.Format(chessTowerContainer.GetTimeRemainingBySecond()) : "";
    }
}
