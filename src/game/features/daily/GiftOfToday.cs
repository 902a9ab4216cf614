namespace Orvane.SceneFlow;

/// Today's gift on the page of something else: one tap takes it, and leaves the page.
public class GiftOfToday : GameComponent
{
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
        (picture.Sprite, textWhat.Value) = (dailyRewards.PictureOfNext, dailyRewards.WhatComesNext);
        textMany.Value = $"{day.Value.amount * DailyRewards.TimesForVideo}";
        if (day.Value.typeReward != TypeRewardDailyReward.Coin)
        {
            buttonMany.SceneObject.SetActive(false);
            // Alone, the other has the place of both.
            var claim = (UIRect)buttonClaim.Transform;
            claim.SizeDelta += new Vector2(2 * claim.AnchoredPosition.X, 0);
            claim.AnchoredPosition = claim.AnchoredPosition with { X = 0 };
        }
        buttonClaim.OnClick.Add(() => Claim(1));
        buttonMany.OnClick.Add(() => rewardedOffer.Take("rewarded_daily_reward", () => Claim(DailyRewards.TimesForVideo)));
    }

    void Claim(int coefficient)
    {
        dailyRewards.Claim(coefficient)?.Show(fxCoinSpawnEvent, picture.Transform.Position2D);
        left();
    }
}
