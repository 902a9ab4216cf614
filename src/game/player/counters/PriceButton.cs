namespace Orvane.SceneFlow;

/// Shows a price on a button, and lets the player press it only with enough in the purse.
public abstract class PriceButton : GameComponent
{
    [Designer] Text? textValue;
    [Designer] ScriptableEventInt? updateCurrencyEvent;
    [Designer] ScriptableEventNoParam? updateImediateCurrencyEvent;
    [Designer] Button button;

    /// Grey while the price is too high.
    [Designer] Image? buttonEffect;

    int? cost;

    protected abstract int Balance { get; }

    public void Setup(int cost)
    {
        this.cost = cost;
        if (textValue != null) textValue.Value = $"{cost}";
        Refresh();
    }

    protected override void OnEnabled()
    {
        Listen(updateCurrencyEvent, OnUpdateCurrency);
        Listen(updateImediateCurrencyEvent, OnUpdateCurrency);
        if (cost != null) Refresh();         // the purse may have changed meanwhile
    }

    public void OnUpdateCurrency() => Refresh();
    public void OnUpdateCurrency(int currentCurrency) => Refresh();

    void Refresh()
    {
        button.Interactable = Balance >= (cost ?? 0);
        if (buttonEffect != null) buttonEffect.Grey = !button.Interactable;
    }
}

/// A price in coins.
public class CurrencyButtonStatus : PriceButton
{
    protected override int Balance => UserData.GetCurrentCoin();
}

public class StarButtonStatus : PriceButton
{
    protected override int Balance => UserData.GetCurrentStarExchange();
}
