namespace Orvane.SceneFlow;

/// A key or a suitcase for nothing, every few hours. It is the player's as soon as he sees it, however he leaves the page. It
/// stays in sight until he taps, or has read what it is good for.
public class LuckyWheelFreeGift : GameComponent
{
    const float TimeToRead = 6;

    [Designer] FreeClock freeSuitcaseGift;
    [Designer] SceneObject keyVisual, suitcaseVisual;
    [Designer] LocaleTextComponent textUse;

    /// What the gift is good for, when the player has the other half.
    [Designer] LocaleText pairText;
    [Designer] LocaleText keyAloneText, suitcaseAloneText, keyTomorrowText, suitcaseTomorrowText;

    /// The puppy, who finds the other half: he calls when he can dig today.
    [Designer] ICallsPlayer finder;
    [Designer] LuckyWheelContainer luckyWheelContainer;

    public bool IsShown => SceneObject.ActiveSelf;
    public Action? Left { get; set; }

    /// To whoever has a key or a suitcase: where the other comes from for nothing.
    public LocaleText OtherHalfText => (luckyWheelContainer.KeyIndex > 0, finder.CallsPlayer) switch
    {
        (true, true) => keyAloneText,
        (true, false) => keyTomorrowText,
        (false, true) => suitcaseAloneText,
        (false, false) => suitcaseTomorrowText,
    };

    public void GiveIfFree()
    {
        if (!freeSuitcaseGift.IsFree) return;
        freeSuitcaseGift.Restart();
        var isKey = Dice.Range(0, 2) == 0;
        luckyWheelContainer.GiveHalf(isKey);
        keyVisual.SetActive(isKey);
        suitcaseVisual.SetActive(!isKey);
        textUse.Variable = luckyWheelContainer.CanOpen ? pairText : OtherHalfText;
        SceneObject.SetActive(true);
        StartRoutine(StayUntilRead());
    }

    IEnumerator StayUntilRead()
    {
        var end = Time.PreciseNow + TimeToRead;
        yield return Wait.Until(() => Pointer.WentDown || Time.PreciseNow >= end);
        SceneObject.SetActive(false);
        Left?.Invoke();
    }
}
