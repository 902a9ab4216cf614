using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Orvane.UI;

/// A chest for something that is complete: a room or a village. Some open only for an ad.
public class ChestRewardPopup : Popup<ChestRewardView>;

public class ChestRewardView : View
{
    const float TimeUntilNoThanks = 1;

    [Designer] RewardChest chest;
    [Designer] UIButton btnClaim, btnClaimNoAd, btnNoThanks, btnContinue;
    [Designer] Text txtCoin, txtCoinNoAds;
    [Designer] ChestRewardDataSO chestRewardData;
    [Designer] RewardedOffer rewardedOffer;

    string placement = "";
    int coinReward = 1000;
    bool isClaimReward;

    /// Called once the popup has closed.
    public Action? ActionClose { get; set; }

    public override Task Initialize()
    {
        btnClaim.OnClick.Add(Claim);
        btnClaimNoAd.OnClick.Add(ClaimWithoutAd);
        btnNoThanks.OnClick.Add(Continue);
        btnContinue.OnClick.Add(Continue);
        placement = chestRewardData.PlacementReward;
        if (chestRewardData.CoinReward >= 1) coinReward = chestRewardData.CoinReward;
        txtCoin.Value = txtCoinNoAds.Value = $"+{coinReward}";
        var needsAd = chestRewardData.IsAds;
        ShowOnly(needsAd ? btnClaim : btnClaimNoAd);
        if (needsAd) App.Delay(this, TimeUntilNoThanks, () => btnNoThanks.SceneObject.SetActive(!isClaimReward));
        return Task.CompletedTask;
    }

    public void Claim() => rewardedOffer.Take(placement, OpenChest);

    public void ClaimWithoutAd() => OpenChest();

    public void OpenChest()
    {
        if (isClaimReward) return;
        isClaimReward = true;
        ShowOnly(null);
        chest.Open(coinReward, "chest_reward" + placement, () => ShowOnly(btnContinue));
    }

    public void Continue() => ClosePopup(ActionClose);

    void ShowOnly(UIButton? button)
    {
        foreach (var one in (ReadOnlySpan<UIButton>)[btnClaim, btnClaimNoAd, btnNoThanks, btnContinue])
            one.SceneObject.SetActive(one == button);
    }
}
