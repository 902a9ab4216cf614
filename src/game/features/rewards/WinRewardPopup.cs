namespace Orvane.SceneFlow;

/// A chest that a screen holds ready for the player: he opens it for an ad, or leaves it. It lies in the screen,
/// switched off until then.
public class WinRewardPopup : GameComponent
{
    const float TimeUntilNoThanks = 1;

    [Designer] RewardChest chest;
    [Designer] UIButton btnClaim, btnNoThanks, btnContinue;
    [Designer] Text txtCoin;

    /// Shown once the chest is open.
    [Designer] SceneObject coinRewardGameObject;
    [Designer] bool isClaimWithoutAd;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] IntVariable levelMode;

    /// Where the chest comes from, for the statistics.
    [Designer] StringVariable chestRewardSource;

    Action? actionClose, actionClaim;
    bool isClaimReward;
    int coinReward = 1000;

    protected override void OnCreated()
    {
        btnNoThanks.OnClick.Add(Continue);
        btnContinue.OnClick.Add(Continue);
        btnClaim.OnClick.Add(Claim);
    }

    /// `actionClaim` is called when the chest opens, `actionClose` when the player has left it, opened or not.
    public void Init(int coin, Action? actionClose, Action? actionClaim)
    {
        (this.actionClose, this.actionClaim) = (actionClose, actionClaim);
        chest.Close();
        SetReward(coin);
        SetupButton();
    }

    public void SetReward(int coin)
    {
        coinReward = coin;
        txtCoin.Value = $"+{coin}";
    }

    public void SetupButton()
    {
        isClaimReward = false;
        coinRewardGameObject.SetActive(false);
        ShowOnly(btnClaim);
        if (!isClaimWithoutAd) After(TimeUntilNoThanks, () => btnNoThanks.SceneObject.SetActive(!isClaimReward));
    }

    public void Claim()
    {
        if (isClaimWithoutAd) OpenChest();
        else rewardedOffer.Take("rewarded_open_chest_" + CommonUtil.GetLevelModeInString(levelMode.Value), OpenChest);
    }

    public void ClaimWithoutAd() => OpenChest();

    public void OpenChest()
    {
        if (isClaimReward) return;
        isClaimReward = true;
        ShowOnly(null);
        actionClaim?.Invoke();
        chest.Open(coinReward, "level_chest_reward", ShowReward);
    }

    void ShowReward()
    {
        coinRewardGameObject.SetActive(true);
        ShowOnly(btnContinue);
        if (chestRewardSource.Value != "") TrackingUtil.TrackingClaimChestReward(chestRewardSource.Value);
    }

    public void Continue()
    {
        SceneObject.SetActive(false);
        actionClose?.Invoke();
    }

    void ShowOnly(UIButton? button)
    {
        foreach (var one in (ReadOnlySpan<UIButton>)[btnClaim, btnNoThanks, btnContinue])
            one.SceneObject.SetActive(one == button);
    }
}
