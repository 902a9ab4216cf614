namespace Orvane.SceneFlow;

/// Tells at home when the wheel turns for nothing again. The super wheel always does.
public class PickerWheelVisualTime : EverySecond
{
    [Designer] SuperWheelSpins superSpins;
    [Designer] FreeClock freeSpin;
    [Designer] Text textTimeSecondLeft;

    /// Shown while a spin waits.
    [Designer] SceneObject textSpin, noti;

    protected override void Show()
    {
        var left = freeSpin.Left;
        var isFree = left == TimeSpan.Zero || superSpins.IsSuper;
        noti.SetActive(isFree);
        textSpin.SetActive(isFree);
        textTimeSecondLeft.SceneObject.SetActive(!isFree);
        textTimeSecondLeft.Value = Countdown.Format((int)left.TotalSeconds);
    }
}
