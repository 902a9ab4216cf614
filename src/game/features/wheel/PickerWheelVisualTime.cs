namespace Orvane.SceneFlow;

/// Tells at home when the wheel turns for nothing again. The super wheel always does.
public class PickerWheelVisualTime : EverySecond
{
    [Designer] int spinTimeGetSuper;
    [Designer] FreeClock freeSpin;
    [Designer] Text textTimeSecondLeft;

    /// Shown while a spin waits.
    [Designer] SceneObject textSpin, noti;

    protected override void Show()
    {
        var left = freeSpin.Left;
        var isFree = left == TimeSpan.Zero || PickerWheelTime.NumSpin >= spinTimeGetSuper;
        noti.SetActive(isFree);
        textSpin.SetActive(isFree);
        textTimeSecondLeft.SceneObject.SetActive(!isFree);
        textTimeSecondLeft.Value = Countdown.Format((int)left.TotalSeconds);
    }
}
