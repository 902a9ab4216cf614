/*
 * Takes the first waiting chest and offers it for an ad or for nothing. A tap, a timer or the
 * rewarded offer leads to OpenChest, which plays the opening and then lets Continue close the
 * popup. Both share isClaimReward, so that one popup takes only one chest off the list.
 */
namespace Orvane.UI;

/// A chest for something that is complete: a room or a village. Some open only for an ad. The others open and leave by
/// themselves; who is in a hurry taps.
public class ChestRewardPopup : Popup<ChestRewardView>;

public class ChestRewardView : View
{
    const float TimeUntilNoThanks = 1, TimeToSeeChest = 1, TimeToSeeCoins = 1.5f;

    [Designer] RewardChest chest;
    [Designer] UIButton btnClaim, btnClaimNoAd, btnNoThanks, btnContinue;
    [Designer] Text txtCoin, txtCoinNoAds;

    /// What it is for, by its placement.
    [Designer] LocaleTextComponent textReason;
    [Designer] readonly Dictionary<string, LocaleText> reasons = [];

    /// Once the chest is open.
    [Designer] Text txtWon;
    [Designer] ChestRewardDataSO chestRewardData;
    [Designer] RewardedOffer rewardedOffer;

    ChestReward reward;
    bool isClaimReward;

    public override Task Initialize()
    {
        btnClaim.OnClick.Add(Claim);
        btnClaimNoAd.OnClick.Add(ClaimWithoutAd);
        btnNoThanks.OnClick.Add(Continue);
        btnContinue.OnClick.Add(Continue);
        reward = chestRewardData.Next ?? throw new InvalidOperationException("No chest waits for the player.");
        textReason.Variable = reasons.GetValueOrDefault(reward.PlacementReward);
        txtCoin.Value = txtCoinNoAds.Value = $"+{reward.CoinReward}";
        ShowOnly(reward.IsAds ? btnClaim : btnClaimNoAd);
        // Whoever has opened the chest within that second doesn't get the button any more.
        if (reward.IsAds) After(TimeUntilNoThanks, () => btnNoThanks.SceneObject.SetActive(!isClaimReward));
        else After(TimeToSeeChest, OpenChest);
        return Task.CompletedTask;
    }

    public void Claim() => rewardedOffer.Take(reward.PlacementReward, OpenChest);

    public void ClaimWithoutAd() => OpenChest();

    public void OpenChest()
    {
        // The timer and a tap can both arrive here; the second finds the flag set and does
        // nothing.
        if (isClaimReward) return;
        isClaimReward = true;
        ShowOnly(null);
        // Gone from the saved list before the lid opens, so a restart during the animation doesn't
        // offer it again.
        chestRewardData.RemoveNext();
        chest.Open(reward.CoinReward, "chest_reward" + reward.PlacementReward, () =>
        {
            ShowOnly(btnContinue);
            txtWon.Value = $"+{reward.CoinReward} <icon=coin>";
            After(TimeToSeeCoins, Continue);
        });
    }

    public void Continue()
    {
        // Leaving a closed chest gives it up without its coins. The flag then keeps a second call
        // from removing the next chest in line.
        if (!isClaimReward) chestRewardData.RemoveNext();
        isClaimReward = true;
        ClosePopup(ActionClose);
    }

    /// <summary>
    /// Null hides all four buttons, as while the chest opens.
    /// </summary>
    void ShowOnly(UIButton? button)
    {
        foreach (var one in (ReadOnlySpan<UIButton>)[btnClaim, btnClaimNoAd, btnNoThanks, btnContinue])
            one.SceneObject.SetActive(one == button);
    }
}
