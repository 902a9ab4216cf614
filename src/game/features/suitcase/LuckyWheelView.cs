namespace Orvane.UI;

/// Suitcases full of surprises. Whoever opens one has what is in it at once; the reel only shows it.
/// What players know as the LUCKY WHEEL is `PickerWheel...`.
public class LuckyWheelPopup : Popup<LuckyWheelView>
{
    public override void DidPushEnter() => view.Wardrobe.OpenIfWanted();
}

public class LuckyWheelView : View
{
    /// Where ads are switched off, the free coins rest for so long.
    const float FreeCoinPause = 5;

    /// Of the prize below its suitcase, before it goes to the wardrobe.
    const float PrizeScale = 1.6f;
    const float TimeOfPrize = 5;

    [Designer] FreeClock freeSuitcase;
    [Designer] ScriptableEventNoParam secondEvent;
    [Designer] float timeShow = 10;
    [Designer] Button buttonStartWheel, buttonFreeWheel, buttonFreeCoin;
    [Designer] CanvasGroup buttons;
    [Designer] Text textSuitCaseIndex, textKeyIndex, textTimeFree, textFreeCoin;
    [Designer] LocaleText caption, freeText, tapText;

    /// With how many in a hundred hold something to wear, and within how many one surely does.
    [Designer] LocaleTextComponent textChances;
    [Designer] LocaleText chancesText, awaitedText;

    /// For who has all of that: what is the best of the others.
    [Designer] LocaleText allClothesText;

    /// What the player lacks for a suitcase with a lock.
    [Designer] LocaleTextComponent textMissing;
    [Designer] LocaleText bothMissingText;
    [Designer] LuckyWheelContainer luckyWheelContainer;
    [Designer] LuckyWheelRoll luckyWheelRoll;
    [Designer] LuckyWheelShop shop;
    [Designer] internal LuckyWheelWardrobe Wardrobe;
    [Designer] LuckyWheelFreeGift freeGift;

    /// What has been won, large.
    [Designer] LuckyWheelItem luckyWheelItemReward;
    [Designer] SkeletalGraphic suitcaseSke;

    /// Lies there as long as nothing else does.
    [Designer] SceneObject hoard;

    /// Clothes that have been won, in the light of their suitcase.
    [Designer] Image clothes;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] int coinFreeValue = 1000;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    [Designer] ScriptableTrackingFirebaseNoParam timeClickRewardOnLuckyWheelTracking;
    [Designer] ScriptableTrackingFirebaseNoParam luckyTimeClickFreeOpenSuitcaseTracking, luckyTimeClickOpenSuitcaseTracking;

    /// One for each tier.
    [Designer] ScriptableTrackingFirebaseNoParam[] luckyTierRewardClaimTrackings;
    [Designer] Audio soundRoll, soundVipItemRollCollect, soundNormalItemRollCollect;

    /// What has been won lies below its suitcase: nothing is sold there. And as long as it can be put on, no other suitcase opens.
    LuckyWheelSlot? prize;

    /// Called once the popup has closed.
    public void SetAction(Action action) => ActionClose = action;

    public override Task Initialize()
    {
        buttonStartWheel.OnClick.Add(OpenWithKey);
        ((UIButton)buttonStartWheel).OnRefused.Add(() => AnswerBubble.Say(buttonStartWheel.Transform, WhatIsMissing.Value!));
        buttonFreeWheel.OnClick.Add(OpenForFree);
        buttonFreeCoin.OnClick.Add(() => rewardedOffer.Take("rewarded_get_coin_lucky_wheel", GetFreeCoins));
        textFreeCoin.Value = $"+{coinFreeValue}";
        luckyWheelItemReward.SceneObject.SetActive(false);
        luckyWheelRoll.Show(luckyWheelContainer.Sample());
        shop.Bought = freeGift.Left = Refresh;
        Listen(secondEvent, FollowClocks);
        FollowClocks();
        return Task.CompletedTask;
    }

    /// Not while a suitcase rolls.
    void FollowClocks()
    {
        if (!buttons.Interactable) return;
        Refresh();
    }

    /// One thing at a time: what he has already is opened first, then there is a gift, and only then something to buy.
    void Refresh()
    {
        var isCalm = buttons.Interactable && prize == null;
        if (isCalm && !freeSuitcase.IsFree && !luckyWheelContainer.CanOpen) freeGift.GiveIfFree();
        textKeyIndex.Value = $"{luckyWheelContainer.KeyIndex}";
        textSuitCaseIndex.Value = $"{luckyWheelContainer.SuitcaseIndex}";
        var left = freeSuitcase.Left;
        var isFree = left == TimeSpan.Zero;
        var clothes = luckyWheelContainer.PercentOfClothes;
        textChances.SceneObject.SetActive(isCalm);              // the lid opens over it
        textChances.Show(clothes == 0 ? allClothesText : luckyWheelContainer.IsAwaited ? awaitedText : chancesText,
            $"{(clothes == 0 ? luckyWheelContainer.MostCoins : clothes)}", $"{luckyWheelContainer.SureWithin}");
        var isLocked = isCalm && !isFree && !luckyWheelContainer.CanOpen && !freeGift.IsShown;
        var isAsked = prize?.Outfit is { outfitUnitVariable.IsNew: true };
        buttonFreeWheel.SceneObject.SetActive(isFree && !isAsked);
        buttonStartWheel.SceneObject.SetActive(!isFree && !isAsked && (luckyWheelContainer.CanOpen || isLocked));
        buttonStartWheel.Interactable = luckyWheelContainer.CanOpen;
        // Nobody buys a suitcase for coins
        shop.SceneObject.SetActive(isLocked && clothes > 0);
        textMissing.SceneObject.SetActive(isLocked);
        ShowHoard(prize == null && !isLocked && !freeGift.IsShown);
        textMissing.Variable = WhatIsMissing;
        buttonFreeCoin.SceneObject.SetActive(isLocked);
        textTimeFree.SceneObject.SetActive(!isAsked);
        textTimeFree.Value = prize != null ? tapText.Value! : isFree ? freeText.Value! : Countdown.FormatHours(caption, left);
    }

    LocaleText WhatIsMissing => luckyWheelContainer is { KeyIndex: 0, SuitcaseIndex: 0 } ? bothMissingText : freeGift.OtherHalfText;

    void ShowHoard(bool isThere)
    {
        if (hoard.ActiveSelf == isThere) return;
        if (isThere) hoard.Come();
        else hoard.Go();
    }

    void GetFreeCoins()
    {
        if (!RewardedOffer.IsFree) timeClickRewardOnLuckyWheelTracking.Track();
        UserData.AddCoin(coinFreeValue);
        fxCoinSpawnEvent.Raise(buttonFreeCoin.Transform.Position2D, coinFreeValue);
        if (!RewardedOffer.IsFree) return;
        buttonFreeCoin.Interactable = false;
        After(FreeCoinPause, () => buttonFreeCoin.Interactable = true);
    }

    void OpenForFree()
    {
        if (!freeSuitcase.IsFree) return;
        luckyTimeClickFreeOpenSuitcaseTracking.Track();
        freeSuitcase.Restart();
        StartWheel(luckyWheelContainer.Roll());
    }

    void OpenWithKey()
    {
        if (luckyWheelContainer.OpenWithKey() is not { } rolled) return;
        luckyTimeClickOpenSuitcaseTracking.Track();
        StartWheel(rolled);
    }

    /// Paid. The prize comes in the same step, so that nothing can come between them.
    void StartWheel(LuckyWheelRolled rolled)
    {
        StopAllRoutines();                  // the last prize has been seen
        (prize, buttons.Interactable) = (null, false);
        Refresh();
        luckyWheelContainer.Give(rolled.Won);
        luckyTierRewardClaimTrackings[(int)rolled.Won.Tier].Track();
        luckyWheelItemReward.SceneObject.SetActive(false);
        ShowClothes(null);
        suitcaseSke.Play("roll", loop: true);
        playAudioEvent.Play(soundRoll);
        luckyWheelRoll.StartWheel(rolled, timeShow, () => StartRoutine(ShowResult(rolled.Won)));
    }

    IEnumerator ShowResult(LuckyWheelSlot won)
    {
        playAudioEvent.Play(won.Tier >= ItemRateTier.Purple ? soundVipItemRollCollect : soundNormalItemRollCollect);
        suitcaseSke.Play("open", loop: false);
        yield return Wait.Seconds(suitcaseSke.Duration("open"));
        suitcaseSke.Play(won.Tier.ToString().ToLowerInvariant(), loop: true);
        ShowClothes(won.Outfit?.outfitUnitVariable.Value.skinSprite);
        luckyWheelItemReward.SceneObject.SetActive(true);
        luckyWheelItemReward.Init(won);
        luckyWheelItemReward.Transform.SetScale(0);
        Tween.Scale(luckyWheelItemReward.Transform, PrizeScale, new(0.3f) { Ease = Ease.OutBack });
        if (won.Coins > 0) fxCoinSpawnEvent.Raise(luckyWheelItemReward.Transform.Position2D, won.Coins);
        // The tap that takes it away does what it means there
        (prize, buttons.Interactable) = (won, true);
        Refresh();
        yield return won.Outfit is { } outfit ? UntilLeft(outfit) : UntilTapped();
        yield return Wait.Until(() => !Pointer.IsHeld);
        suitcaseSke.Play("idle", loop: true);
        ShowClothes(null);
        prize = null;
        Refresh();
    }

    void ShowClothes(Sprite? piece)
    {
        clothes.Sprite = piece;
        clothes.SceneObject.SetActive(piece != null);
    }

    IEnumerator UntilLeft(OutfitUnitData outfit)
    {
        var isLeft = false;
        WonOutfitShow.Open(outfit.outfitUnitVariable, () => isLeft = true, isLow: true);
        yield return Wait.Until(() => isLeft);
        Wardrobe.FlyIn(luckyWheelItemReward, outfit.outfitType);
    }

    /// At a tap anywhere, or after a while.
    IEnumerator UntilTapped()
    {
        var end = Time.PreciseNow + TimeOfPrize;
        yield return Wait.Until(() => Pointer.WentDown || Time.PreciseNow >= end);
        luckyWheelItemReward.SceneObject.SetActive(false);
    }
}
