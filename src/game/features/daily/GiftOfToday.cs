namespace Orvane.SceneFlow;

/// Today's gift on the page of something else: one tap takes it, and leaves the page.
public class GiftOfToday : GameComponent
{
    const int ManyTimes = 5;

    /// Of the only button, in the place of both.
    const float WidthAlone = 780;

    [Designer] DailyRewards dailyRewards;
    [Designer] Image picture;
    [Designer] Text textWhat, textMany;
    [Designer] Button buttonClaim, buttonMany;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;

    Action left;

    /// `left` is called when the player has it.
    public void Offer(Action left)
    {
        this.left = left;
        var day = dailyRewards.Next;
        (picture.Sprite, textWhat.Value) = (dailyRewards.PictureOf(day), dailyRewards.WhatComesOn(day));
        textMany.Value = $"{day.Value.amount * ManyTimes}";
        if (day.Value.typeReward != TypeRewardDailyReward.Coin)
        {
            buttonMany.SceneObject.SetActive(false);
            var claim = (UIRect)buttonClaim.Transform;
            (claim.AnchoredPosition, claim.SizeDelta) = (claim.AnchoredPosition with { X = 0 }, claim.SizeDelta with { X = WidthAlone });
        }
        buttonClaim.OnClick.Add(() => Claim(1));
        buttonMany.OnClick.Add(() => rewardedOffer.Take("rewarded_daily_reward", () => Claim(ManyTimes)));
    }

    void Claim(int coefficient)
    {
        if (dailyRewards.Claim(coefficient) is { } gift)
        {
            if (gift.Coins > 0) fxCoinSpawnEvent.Raise(picture.Transform.Position2D, gift.Coins);
            if (gift.Outfit is { } outfit) WonOutfitShow.Open(outfit);
        }
        left();
    }
}
