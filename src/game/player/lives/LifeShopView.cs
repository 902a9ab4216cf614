namespace Orvane.UI;

/// The shop that fills up the player's lives: free once a day, then for an ad or for coins. Whoever closes it in a
/// level without a life left goes home.
public class LifeShopView : View
{
    [Designer] Button buttonAd, buttonRefill, buttonFreeLive;
    [Designer] Image refillPicture;
    [Designer] Text refillPrice;

    [Designer] int refillLifeCost = 900;
    [Designer] IntVariable lifeNumberVariable;
    [Designer] LifeReplenishmentSetting lifeReplenishmentSetting;
    [Designer] ScriptableEventNoParam quitLevelEvent;
    /// Set: who closes the shop without a life leaves the level, too. Otherwise he is back where he came from.
    [Designer] BoolVariable? isInLevelVariable;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] LifeWish lifeWish;
    [Designer] ScriptableEventNoParam secondEvent;

    int MaxLife => lifeReplenishmentSetting.MaxLife;
    bool IsFull => lifeNumberVariable.Value >= MaxLife;
    bool CanBuy => UserData.GetCurrentCoin() >= refillLifeCost;

    public override Task Initialize()
    {
        buttonAd.OnClick.Add(GetLifeByWatchingAd);
        buttonRefill.OnClick.Add(GetLifeByCoin);
        buttonFreeLive.OnClick.Add(GetFreeLife);
        if (!IsFull) Listen(secondEvent, CloseWhenFull);
        refillPrice.Value = $"{refillLifeCost}";
        refillPicture.Grey = !CanBuy;

        var isFree = DailyLives.IsFree;
        buttonFreeLive.SceneObject.SetActive(isFree);
        buttonAd.SceneObject.SetActive(!isFree);
        buttonRefill.SceneObject.SetActive(!isFree);
        return Task.CompletedTask;
    }

    /// They have come back by themselves.
    void CloseWhenFull()
    {
        if (IsFull) GoOn();
    }

    void GoOn() => ClosePopup(() =>
    {
        ActionClose?.Invoke();
        lifeWish.End(isFilled: true);
    });

    void GetFreeLife()
    {
        DailyLives.Take();
        Refill("reward", "replenish_life_free");
    }

    void GetLifeByWatchingAd()
    {
        if (!IsFull)
            rewardedOffer.Take("more_lives_popup", () => Refill("purchase", "replenish_life_by_watching_ad"));
    }

    void GetLifeByCoin()
    {
        if (IsFull || !CanBuy) return;
        UserData.MinusCoin(refillLifeCost);
        Refill("exchange", "refill_life_by_coin");
    }

    void Refill(string reason, string placement)
    {
        lifeNumberVariable.Value = MaxLife;
        TrackingUtil.TrackEarnResource("item", "life", MaxLife, reason, placement);
        buttonFreeLive.Interactable = buttonAd.Interactable = buttonRefill.Interactable = false;
        GoOn();
    }

    public override void CloseByPlayer()
    {
        PlaySoundClose();
        ClosePopup(() =>
        {
            ActionClose?.Invoke();
            lifeWish.End(isFilled: false);
            if (isInLevelVariable is { Value: true } && lifeNumberVariable.Value <= 0) quitLevelEvent.Raise();
        });
    }
}
