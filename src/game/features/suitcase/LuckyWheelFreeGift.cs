namespace Orvane.SceneFlow;

/// A key or a suitcase for nothing, every few hours. It lies in the page until the player takes it.
public class LuckyWheelFreeGift : GameComponent
{
    [Designer] FreeClock freeSuitcaseGift;
    [Designer] SceneObject keyVisual, suitcaseVisual;
    [Designer] Button buttonClaim;
    [Designer] LocaleTextComponent textUse;

    /// What the gift is good for: with what the player has, or where the other half comes from.
    [Designer] LocaleText pairText, keyAloneText, suitcaseAloneText, keyTomorrowText, suitcaseTomorrowText;

    /// The puppy, who finds the other half: he calls when he can dig today.
    [Designer] ICallsPlayer finder;
    [Designer] LuckyWheelContainer luckyWheelContainer;

    bool isKey;

    public bool IsFree => freeSuitcaseGift.IsFree;
    public Action? Claimed { get; set; }

    protected override void OnCreated() => buttonClaim.OnClick.Add(Claim);

    protected override void OnEnabled()
    {
        isKey = Dice.Range(0, 2) == 0;
        keyVisual.SetActive(isKey);
        suitcaseVisual.SetActive(!isKey);
        var hasOther = (isKey ? luckyWheelContainer.SuitcaseIndex : luckyWheelContainer.KeyIndex) > 0;
        textUse.Variable = (hasOther, finder.CallsPlayer) switch
        {
            (true, _) => pairText,
            (_, true) => isKey ? keyAloneText : suitcaseAloneText,
            _ => isKey ? keyTomorrowText : suitcaseTomorrowText,
        };
    }

    void Claim()
    {
        if (!IsFree) return;
        freeSuitcaseGift.Restart();
        luckyWheelContainer.GiveHalf(isKey);
        Claimed?.Invoke();
    }
}
