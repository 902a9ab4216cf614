namespace Orvane.SceneFlow;

/// Decides which wheel is there and what its next spin costs: free every few hours, an ad in between, and after some
/// spins one of the super wheel.
public class PickerWheelTime : EverySecond
{
    [Designer] SuperWheelSpins superSpins;
    [Designer] FreeClock freeSpin;
    [Designer] SceneObject buttonSpin, buttonSpinAds, buttonSpinSuper;
    [Designer] Text textTimeFree;
    [Designer] LocaleText caption;
    [Designer] PickerWheelSpin pickerWheelSpin, pickerWheelSpinSuper;
    [Designer] ProcessUI processUI;

    /// What the free spin can bring, in the place of the ad that isn't needed yet.
    [Designer] SceneObject prizes;

    /// What the last prize is good for, where the button was that has paid for it.
    [Designer] SceneObject wonText;

    /// From the payment until the prize has flown off: no button comes in between, and lies over its words.
    bool isTurn;

    public bool IsSupperRoll => superSpins.IsSuper;

    PickerWheelSpin Offered => IsSupperRoll ? pickerWheelSpinSuper : pickerWheelSpin;

    protected override void OnStarted()
    {
        CheckRoll(isAtStart: true);
        prizes.SetActive(buttonSpin.ActiveSelf);
    }

    public void CheckRoll(bool isAtStart)
    {
        isTurn = false;
        var away = IsSupperRoll ? pickerWheelSpin : pickerWheelSpinSuper;
        if (isAtStart || !Offered.SceneObject.ActiveSelf)
        {
            away.Disappear(isAtStart);
            Offered.Appear(isAtStart);
        }
        processUI.Init(superSpins.Count, superSpins.Needed);
        Show();
        if (!buttonSpinAds.ActiveSelf) wonText.SetActive(false);        // the next button lies there
    }

    /// Pays for the next spin of the wheel that is there.
    public PickerWheelSpin Pay(bool isFree)
    {
        var wheel = Offered;
        isTurn = true;
        if (prizes.ActiveSelf) prizes.Go();
        if (IsSupperRoll) processUI.Init(superSpins.Count = 0, superSpins.Needed);
        else
        {
            if (isFree) freeSpin.Restart();
            processUI.Run(++superSpins.Count, 0.5f);
        }
        return wheel;
    }

    /// It stands: what has been won says itself what it is good for.
    public void MakeRoomForPrize()
    {
        buttonSpin.SetActive(false);
        buttonSpinSuper.SetActive(false);
    }

    protected override void Show()
    {
        if (isTurn) return;
        var (isSuper, left) = (IsSupperRoll, freeSpin.Left);
        var isFree = left == TimeSpan.Zero;
        buttonSpinSuper.SetActive(isSuper);
        buttonSpin.SetActive(!isSuper && isFree);
        buttonSpinAds.SetActive(!isSuper && !isFree);
        processUI.SceneObject.SetActive(!isSuper);
        textTimeFree.SceneObject.SetActive(!isSuper && !isFree);
        textTimeFree.Value = Countdown.FormatHours(caption, left);
    }
}
