namespace Orvane.SceneFlow;

/// How much is left of the tower's day, below its button at home: to climb, or until the next climb. Nobody has to hurry who
/// isn't in one.
public class ChessTowerVisualTime : EverySecond
{
    [Designer] Text textTimeSecondLeft;

    /// Around the text.
    [Designer] Image clock;
    [Designer] ChessTowerContainer chessTowerContainer;

    protected override void Show()
    {
        clock.Enabled = chessTowerContainer.IsInitData;
        textTimeSecondLeft.Value = clock.Enabled ? Countdown.Format(chessTowerContainer.GetTimeRemainingBySecond()) : "";
    }
}
