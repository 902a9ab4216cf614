/*
 * Draws the state of DailyRewards and passes the player's taps on to it. Begin wires the buttons,
 * then Refresh redraws everything after each change. A claim that reaches a milestone does not
 * finish the panel: Refresh hides the claim buttons and opens the big box after a pause, and only
 * when that has closed does Finished follow. Whoever holds the panel sets Finished and
 * BigRewardShown before Begin, since its first Refresh may already announce a box.
 */
namespace Orvane.SceneFlow;

/// The week of gifts with everything that happens on it. The popup and the page only hold it.
public class DailyRewardPanel : GameComponent
{
    const float TimeUntilBigReward = 1, TimeToSeeTick = 0.3f;

    [Designer] DailyRewards dailyRewards;
    /// <summary>
    /// In the order of `dailyRewards.datas`, which is read with the same index; DailyGift.Day also
    /// points into it.
    /// </summary>
    [Designer] DayComponent[] days;
    [Designer] BigRewardComponent[] bigRewards;

    /// With the gift after which it comes, and its coins.
    [Designer] LocaleText textBox;

    /// What to look forward to: a big box, when one comes with the next gift.
    [Designer] LocaleTextComponent hint;
    [Designer] LocaleText weekHint, boxHint;

    [Designer] BigRewardShow bigReward;
    [Designer] Button buttonClaim, buttonClaimX5;
    [Designer] Button buttonDebugNextDay;

    /// Takes the place of the buttons once today's gift is claimed.
    [Designer] SceneObject untilTomorrow;
    [Designer] Text textValueX5, textCountTotalDay;
    [Designer] Slider rewardProgressBar;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;

    /// Advertisements on the screen make room for what opens over it.
    [Designer] ScriptableEventNoParam disableNativeAdDailyEvent, enableNativeAdDailyEvent;

    [Designer] ScriptableEventNoParam secondEvent;

    /// A big box comes, or has gone.
    public Action<bool>? BigRewardShown { get; set; }

    /// The player has got all that there is today.
    public Action? Finished { get; set; }

    /// Beside the other button. Alone it has the place of both: one finds it where it always is.
    float claimX, claimWidth;

    /// <summary>
    /// To be called once: it adds handlers, and it measures the claim button before Refresh can
    /// move and widen it.
    /// </summary>
    public void Begin()
    {
        var claim = (UIRect)buttonClaim.Transform;
        (claimX, claimWidth) = (claim.AnchoredPosition.X, claim.SizeDelta.X);
        buttonClaim.OnClick.Add(() => InternalClaim(1));
        buttonClaimX5.OnClick.Add(OnButtonClaimX5Pressed);
        buttonDebugNextDay.SceneObject.SetActive(HeartSettings.EnableAdministrator);
        buttonDebugNextDay.OnClick.Add(DebugNextDay);
        Listen(secondEvent, FollowDay);
        for (var i = 0; i < bigRewards.Length; i++)
        {
            var (box, (gifts, coins)) = (bigRewards[i], dailyRewards.BigBox(i));
            box.ShowGifts(gifts);
            box.GetComponent<Button>()!.OnClick.Add(() => AnswerBubble.Say(box.Transform, textBox.Fill($"{gifts}", $"{coins}")));
        }
        for (var i = 0; i < days.Length; i++)
        {
            var (place, day) = (days[i], dailyRewards.datas[i]);
            place.GetComponent<Button>()!.OnClick.Add(() => AnswerBubble.Say(place.Transform, dailyRewards.WhatComesOn(day)));
        }
        Refresh();
    }

    /// Midnight brings the next gift.
    void FollowDay()
    {
        // The active note means that the last drawing saw today's gift claimed. Refresh hides it
        // again, so this does not repeat each second.
        if (untilTomorrow.ActiveSelf && !dailyRewards.IsClaimedToday) Refresh();
    }

    public void Refresh()
    {
        // The marks come first, because DayComponent.Init reads them.
        dailyRewards.MarkDays();
        // From a count starting at 1 to an index. With nine gifts claimed, the ninth today, this
        // is 8, and 8 % 7 lights up the second day.
        var highlighted = dailyRewards.HighlightedDay - 1;
        for (var i = 0; i < days.Length; i++)
        {
            var day = dailyRewards.datas[i];
            days[i].Init(day, dailyRewards.NumberOf(day), dailyRewards.PictureOf(day), dailyRewards.CoinsOn(day),
                i == highlighted % days.Length);
        }
        ShowHint();
        textValueX5.Value = $"{dailyRewards.Next.Value.amount * 5}";
        textCountTotalDay.Value = $"{dailyRewards.ShownCount}";
        Tween.Custom(rewardProgressBar.Value, dailyRewards.ShownPart, 1, part => rewardProgressBar.Value = part, this);
        RefreshBigRewardProgress();
        ShowClaimButtons(!dailyRewards.IsBigReward);
        // After the eighth gift, for example, a box waits until ClaimBigReward notes it as taken;
        // the Refresh after that goes no further than here.
        if (!dailyRewards.IsBigReward) return;
        BigRewardShown?.Invoke(true);
        After(TimeUntilBigReward, ShowBigReward);
    }

    void ShowHint()
    {
        var box = dailyRewards.NextBox;
        // No box with the next gift: names the last day of the week shown, such as 14 in the
        // second week.
        if (box < 0) hint.Show(weekHint, $"{dailyRewards.NumberOf(dailyRewards.datas[^1])}");
        else hint.Show(boxHint, $"{dailyRewards.BigBox(box).Gifts}", $"{dailyRewards.BigBox(box).Coins}");
    }

    void ShowClaimButtons(bool isShown)
    {
        untilTomorrow.SetActive(dailyRewards.IsClaimedToday);
        // Today's claim overrules the caller, so asking for the buttons after a claim cannot bring
        // them back.
        isShown &= !dailyRewards.IsClaimedToday;
        buttonClaim.SceneObject.SetActive(isShown);
        var isCoins = dailyRewards.Next.Value.typeReward == TypeRewardDailyReward.Coin;
        buttonClaimX5.SceneObject.SetActive(isShown && isCoins);
        var claim = (UIRect)buttonClaim.Transform;
        claim.AnchoredPosition = claim.AnchoredPosition with { X = isCoins ? claimX : 0 };
        // With claimX 150 and claimWidth 280 the lone button is 580 wide at 0: around its centre
        // it reaches 290 to each side, as far as its outer edge did before.
        claim.SizeDelta = claim.SizeDelta with { X = isCoins ? claimWidth : claimWidth + 2 * claimX };
    }

    void OnButtonClaimX5Pressed()
    {
        // Both buttons go while the offer runs, so that the gift cannot be taken beside it.
        ShowClaimButtons(false);
        rewardedOffer.Take("rewarded_daily_reward", () => InternalClaim(DailyRewards.TimesForVideo), closed: () => ShowClaimButtons(true));
    }

    void InternalClaim(int coefficient)
    {
        // Null when today's gift was claimed already; then nothing is shown, but the panel still
        // finishes.
        var gift = dailyRewards.Claim(coefficient);
        gift?.Show(fxCoinSpawnEvent, days[gift.Day].Transform.Position2D);
        // A gift without coins has no flight to watch, so it finishes without the pause.
        FinishIn(gift is { Coins: 0 } ? 0 : TimeToSeeTick);
        Refresh();
    }

    void FinishIn(float time)
    {
        // While a big box waits this does nothing; the callback in ShowBigReward calls it again
        // after the box.
        if (!dailyRewards.IsBigReward) After(time, () => Finished?.Invoke());
    }

    void RefreshBigRewardProgress()
    {
        for (var i = 0; i < bigRewards.Length; i++)
            bigRewards[i].Show(dailyRewards.IsPassed(i), dailyRewards.IsBigReward && dailyRewards.MilestoneIndex == i);
    }

    void ShowBigReward()
    {
        disableNativeAdDailyEvent.Raise();
        bigReward.Open(dailyRewards.MilestoneIndex, dailyRewards.BigReward, ClaimBigReward, () =>
        {
            BigRewardShown?.Invoke(false);
            enableNativeAdDailyEvent.Raise();
            Refresh();
            FinishIn(TimeToSeeTick);
        });
    }

    void ClaimBigReward()
    {
        var coins = dailyRewards.BigReward;
        // Books the coins and marks the box as taken; the event below only shows them flying.
        dailyRewards.ClaimBigReward();
        fxCoinSpawnEvent.Raise(bigReward.Place, coins);
    }

    void DebugNextDay()
    {
        // Clears only the claimed switch; the count of gifts stays, so the next one can be claimed
        // at once.
        dailyRewards.NextDay();
        Refresh();
    }
}
