namespace Orvane.SceneFlow;

/// The rules of the daily gift: one for each date on which the player comes, in weeks of seven; and four big boxes on
/// the way through thirty of them. Missing a day costs nothing.
public class DailyRewards : DataAsset, ICallsPlayer
{
    const int Cycle = 30;

    /// After how many gifts of a cycle the big boxes come.
    static readonly int[] milestones = [8, 15, 22, Cycle];

    /// True once today's gift has been claimed.
    [Designer] BoolDailyVariable boolDailyVariable;
    [Designer] public readonly DailyRewardVariable[] datas;

    /// The coins in the big boxes.
    [Designer] int[] bigRewardDatum;
    [Designer] Sprite[] pictureOfBoxes;

    /// So many times the coins, for a video.
    internal const int TimesForVideo = 5;

    /// For an outfit that the player has already, and for a pin when he has them all.
    [Designer] int coinsForOutfit, coinsForPin;
    [Designer] Sprite pictureOfCoins;

    /// With the day, and its coins or its piece of clothing.
    [Designer] LocaleText textCoins, textClothes, textPin;

    /// With its coins.
    [Designer] LocaleText textBoxToo;
    [Designer] AchievementTaskSO achievementLoginDay;
    [Designer] CharacterOutfitContainer outfitContainer;

    /// The next gift, counted from 1 over all weeks.
    public int CurrentDay =>
        UserData.GetCurrentDayDailyReward() + datas.Length * (UserData.GetCurrentWeekDailyReward() - 1);

    /// How many have been claimed.
    public int CurrentDayIndex => CurrentDay - 1;

    public DailyRewardVariable Next => datas[CurrentDayIndex % datas.Length];

    /// What a day gives in coins: also for an outfit that the player has already.
    public int CoinsOn(DailyRewardVariable day) =>
        day.Value.outfitUnit is { Value.isUnlocked: true } ? coinsForOutfit : day.Value.amount;

    /// As the player counts them: the second week goes on.
    public int NumberOf(DailyRewardVariable day) =>
        day.Value.day + (HighlightedDay - 1) / datas.Length * datas.Length;

    /// In words.
    public string WhatComesOn(DailyRewardVariable day)
    {
        var (number, coins) = ($"{NumberOf(day)}", CoinsOn(day));
        return day.Value.hasRandomPin ? textPin.Fill(number, $"{coins}")
            : coins > 0 ? textCoins.Fill(number, $"{coins}")
            : textClothes.Fill(number, day.Value.outfitUnit!.Value.name.Value!);
    }

    /// Then the big box that comes with it.
    public string WhatComesNext =>
        WhatComesOn(Next) + (NextBox >= 0 ? "\n" + textBoxToo.Fill($"{bigRewardDatum[NextBox]}") : "");

    /// Coins in place of an outfit that the player has already.
    public Sprite PictureOf(DailyRewardVariable day) => CoinsOn(day) > day.Value.amount ? pictureOfCoins : day.Value.icon;

    /// Of all that the next gift brings, the best.
    public Sprite PictureOfNext => NextBox is var box and >= 0 ? pictureOfBoxes[box] : PictureOf(Next);

    /// Which big box comes with the next gift, or -1.
    public int NextBox => Array.IndexOf(milestones, CurrentDayIndex % Cycle + 1);

    /// Of the date of this moment.
    public bool IsClaimedToday
    {
        get
        {
            boolDailyVariable.Load();
            return boolDailyVariable.Value;
        }
    }

    bool ICallsPlayer.CallsPlayer => !IsClaimedToday;

    /// The gift to look at: the next one, or today's when that has been claimed.
    public int HighlightedDay => IsClaimedToday ? Math.Max(CurrentDayIndex, 1) : CurrentDay;

    /// The days of this week that have been claimed, whatever page gave their gifts. A full week keeps its marks until its last
    /// day is over.
    public void MarkDays()
    {
        var claimed = CurrentDayIndex % datas.Length;
        if (claimed == 0 && CurrentDayIndex > 0 && IsClaimedToday) claimed = datas.Length;
        for (var i = 0; i < datas.Length; i++)
            if (datas[i].IsClaimed() != i < claimed) datas[i].Mark(i < claimed);
    }

    /// Null when today's gift has been claimed already. Only coins are multiplied.
    public DailyGift? Claim(int coefficient)
    {
        if (IsClaimedToday) return null;
        var (day, place) = (Next, CurrentDayIndex % datas.Length);
        var outfit = day.Value.outfitUnit is { Value.isUnlocked: false } unit ? unit : null;
        var coins = day.Value.typeReward == TypeRewardDailyReward.Coin
            ? GiveCoins(day.Value.amount, coefficient, "daily_coin_reward")
            : GiveOutfit(day.Value.outfitUnit!);
        MoveOn();
        if (day.Value.hasRandomPin && (outfit = GiveRandomPin()) == null)
            coins += GiveCoins(coinsForPin, 1, "daily_reward_coin_compensation_for_already_owned_pin");
        boolDailyVariable.Value = true;
        MarkDays();
        achievementLoginDay.AddTarget(1);
        return new(place, coins, outfit);
    }

    /// A big box waits to be opened, until the next gift is claimed.
    public bool IsBigReward => MilestoneIndex >= 0 && !UserData.GetIsClaimBigReward();

    /// Which big box the last gift has reached, or -1.
    public int MilestoneIndex => Array.IndexOf(milestones, CountInCycle);

    public int BigReward => bigRewardDatum[MilestoneIndex];

    /// After how many gifts it comes, and what is in it.
    public (int Gifts, int Coins) BigBox(int milestone) => (milestones[milestone], bigRewardDatum[milestone]);

    public void ClaimBigReward()
    {
        if (!IsBigReward) return;
        UserData.SetIsClaimBigReward(true);
        GiveCoins(BigReward, 1, "daily_big_reward");
    }

    /// Gifts of the present thirty. The full number stays to be seen for the rest of its day.
    public int ShownCount => CountInCycle == Cycle && !IsClaimedToday ? 0 : CountInCycle;

    public float ShownPart => ShownCount / (float)Cycle;

    /// At the end of the thirty all of them count as passed.
    public bool IsPassed(int milestone) => ShownCount == Cycle || milestones[milestone] < ShownCount
        || milestones[milestone] == ShownCount && UserData.GetIsClaimBigReward();

    /// For developers.
    public void NextDay() => boolDailyVariable.Value = false;

    int CountInCycle => CurrentDayIndex == 0 ? 0 : CurrentDayIndex % Cycle is > 0 and var count ? count : Cycle;

    void MoveOn()
    {
        UserData.SetIsClaimBigReward(false);
        if (UserData.GetCurrentDayDailyReward() < datas.Length)
        {
            UserData.NextDayDailyReward();
            return;
        }
        UserData.SetCurrentDayDailyReward(1);
        UserData.NextWeekDailyReward();
    }

    /// The statistics get the amount of the day, also when it is multiplied.
    static int GiveCoins(int amount, int coefficient, string placement)
    {
        UserData.AddCoin(amount * coefficient);
        TrackingUtil.TrackEarnResource("currency", "coin", amount, "reward", placement);
        return amount * coefficient;
    }

    int GiveOutfit(OutfitUnitVariable outfit)
    {
        if (outfit.Value.isUnlocked)
            return GiveCoins(coinsForOutfit, 1, "daily_reward_coin_compensation_for_already_owned_outfit");
        outfitContainer.Give(outfit);
        return 0;
    }

    OutfitUnitVariable? GiveRandomPin()
    {
        OutfitUnitVariable? pin = Array.FindAll(outfitContainer.outfits[(int)OutfitType.Pin].list,
            one => one.Value is { isUnlocked: false, unlockType: not OutfitUnlockType.Rewarded }).PickRandom();
        if (pin != null) outfitContainer.Give(pin);
        return pin;
    }
}

/// What a claim has given: the day of the week from 0, the coins, and perhaps something new to wear.
public record DailyGift(int Day, int Coins, OutfitUnitVariable? Outfit)
{
    /// The coins fly from its place to their counter.
    internal void Show(ScriptableEventVfxMagnet fxCoinSpawnEvent, Vector2 place)
    {
        if (Coins > 0) fxCoinSpawnEvent.Raise(place, Coins);
        if (Outfit != null) WonOutfitShow.Open(Outfit);
    }
}
