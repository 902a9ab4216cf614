/*
 * Sells keys, suitcases and a package of both. OnStarted hands each button to Offer, which shows
 * the price and keeps it with the amounts in the click handler. A purchase takes the coins, raises
 * the counts in LuckyWheelContainer and then calls Bought.
 */
namespace Orvane.SceneFlow;

/// Keys and suitcases for coins.
public class LuckyWheelShop : GameComponent
{
    [Designer] CurrencyButtonStatus buttonBuyOneKey, buttonBuyOneSuitcase, buttonBuyPackage;
    [Designer] LuckyWheelContainer luckyWheelContainer;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundMoneyCharge;
    [Designer] ScriptableTrackingFirebaseNoParam luckyTimeClickBuyKeyTracking, luckyTimeClickBuySuitcaseTracking;
    [Designer] ScriptableTrackingFirebaseNoParam luckyTimeClickBuyComboTracking;

    /// <summary>
    /// Read at the click, so it may be set after the handlers are added.
    /// </summary>
    public Action? Bought { get; set; }

    protected override void OnStarted()
    {
        Offer(buttonBuyOneKey, luckyWheelContainer.coinKeyValue, keys: 1, suitcases: 0, luckyTimeClickBuyKeyTracking);
        Offer(buttonBuyOneSuitcase, luckyWheelContainer.coinSuitcaseValue, keys: 0, suitcases: 1, luckyTimeClickBuySuitcaseTracking);
        Offer(buttonBuyPackage, luckyWheelContainer.coinPackageValue, keys: 5, suitcases: 5, luckyTimeClickBuyComboTracking);
    }

    void Offer(CurrencyButtonStatus button, int price, int keys, int suitcases, ScriptableTrackingFirebaseNoParam tracking)
    {
        button.Setup(price);
        button.GetComponent<Button>()!.OnClick.Add(() =>
        {
            // Asked at each click, since the coins can change while the shop is open.
            if (UserData.GetCurrentCoin() < price) return;
            tracking.Track();
            UserData.MinusCoin(price);
            if (keys > 0) luckyWheelContainer.IncreaseKeyIndex(keys);
            luckyWheelContainer.IncreaseSuitcaseIndex(suitcases);
            sfxPlayEvent.Play(soundMoneyCharge);
            // Comes last, so that a listener who redraws the counts finds the new ones.
            Bought?.Invoke();
        });
    }
}
