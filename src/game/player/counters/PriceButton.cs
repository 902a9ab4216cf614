namespace Orvane.SceneFlow;

/// Shows a price on a button, and lets the player press it only with enough in the purse. Too high a one tells where to get
/// what is missing.
public abstract class PriceButton : GameComponent
{
    [Designer] Text? textValue;
    [Designer] ScriptableEventInt? updateCurrencyEvent;
    [Designer] ScriptableEventNoParam? updateImediateCurrencyEvent;
    [Designer] Button button;

    /// Grey while the price is too high.
    [Designer] Image? buttonEffect;

    [Designer] ResourceWays ways;

    int? cost;

    protected override void OnCreated()
    {
        if (button is UI.UIButton tapped) tapped.OnRefused.Add(() => ways.Open((cost ?? 0) - Balance));
    }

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
