namespace Orvane.SceneFlow;

/// A key or a suitcase for nothing, every few hours.
public class LuckyWheelFreeGift : GameComponent
{
    [Designer] FreeClock freeSuitcaseGift;
    [Designer] SceneObject keyVisual, suitcaseVisual;
    [Designer] Button buttonClaim;
    [Designer] LocaleTextComponent textUse;

    /// What the gift is good for: with what the player has, or where the other half comes from.
    [Designer] LocaleText pairText, keyAloneText, suitcaseAloneText;
    [Designer] LuckyWheelContainer luckyWheelContainer;

    bool isKey;
    Action? claimed;

    protected override void OnCreated() => buttonClaim.OnClick.Add(Claim);

    public void ShowIfFree(Action claimed)
    {
        if (SceneObject.ActiveSelf || !freeSuitcaseGift.IsFree) return;
        SceneObject.Come();
        (this.claimed, isKey) = (claimed, Dice.Range(0, 2) == 0);
        keyVisual.SetActive(isKey);
        suitcaseVisual.SetActive(!isKey);
        var hasOther = (isKey ? luckyWheelContainer.SuitcaseIndex : luckyWheelContainer.KeyIndex) > 0;
        textUse.Variable = hasOther ? pairText : isKey ? keyAloneText : suitcaseAloneText;
    }

    void Claim()
    {
        SceneObject.Go();
        if (!freeSuitcaseGift.IsFree) return;
        freeSuitcaseGift.Restart();
        luckyWheelContainer.GiveHalf(isKey);
        claimed?.Invoke();
    }
}
