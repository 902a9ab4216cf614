namespace Orvane.SceneFlow;

/// Keys and suitcases for coins.
public class LuckyWheelShop : GameComponent
{
    [Designer] CurrencyButtonStatus buttonBuyOneKey, buttonBuyOneSuitcase, buttonBuyPackage;
    [Designer] LuckyWheelContainer luckyWheelContainer;
    [Designer] ScriptableEventNoParam eventUpdateCoin;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundMoneyCharge;

    public Action? Bought { get; set; }

    protected override void OnStarted()
    {
        Offer(buttonBuyOneKey, luckyWheelContainer.coinKeyValue, keys: 1, suitcases: 0);
        Offer(buttonBuyOneSuitcase, luckyWheelContainer.coinSuitcaseValue, keys: 0, suitcases: 1);
        Offer(buttonBuyPackage, luckyWheelContainer.coinPackageValue, keys: 5, suitcases: 5);
    }

    void Offer(CurrencyButtonStatus button, int price, int keys, int suitcases)
    {
        button.Setup(price);
        button.GetComponent<Button>()!.OnClick.Add(() =>
        {
            if (UserData.GetCurrentCoin() < price) return;
            UserData.MinusCoin(price);
            if (keys > 0) luckyWheelContainer.IncreaseKeyIndex(keys);
            luckyWheelContainer.IncreaseSuitcaseIndex(suitcases);
            eventUpdateCoin.Raise();
            sfxPlayEvent.Play(soundMoneyCharge);
            Bought?.Invoke();
        });
    }
}
