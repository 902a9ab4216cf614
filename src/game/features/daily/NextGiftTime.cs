namespace Orvane.SceneFlow;

/// How long it is until midnight brings the next gift.
public class NextGiftTime : EverySecond
{
    [Designer] Text textTimeLeft;

    protected override void Show() =>
        textTimeLeft.Value = Countdown.Format((int)(Calendar.Now.Date.AddDays(1) - Calendar.Now).TotalSeconds);
}
