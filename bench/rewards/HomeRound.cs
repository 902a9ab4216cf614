/*
 * Collects what home gives a player, by the game's own rules, and books it in the ledger under the
 * name of its source. Go is the round at the start of a visit and takes in just those offers whose
 * buttons the player's level has opened. Claim follows a won level, and OpenWithKeys also follows
 * each purchase, as either can leave something to fetch. Achieve merely counts towards a goal; the
 * goals pay out in Claim.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// A player's round through home: he fetches whatever waits for him, and joins what can be joined.
sealed class HomeRound(Ledger ledger, bool watchesFilms)
{
    const int GiftTimesForFilm = 5;

    readonly LuckyWheelContainer suitcases = Content.Asset<LuckyWheelContainer>("lucky_wheel");
    readonly CardContainer cards = Content.Asset<CardContainer>("cards");
    readonly RaceContainer race = Content.Asset<RaceContainer>("race");
    readonly ChessTowerContainer tower = Content.Asset<ChessTowerContainer>("chess_tower");
    readonly MissionContainer missions = Content.Asset<MissionContainer>("missions");
    readonly AchievementContainer achievements = Content.Asset<AchievementContainer>("achievements");
    readonly SuperWheelSpins superSpins = Content.Asset<SuperWheelSpins>("super_spins");
    readonly PuzzleContainer stories = Content.Asset<PuzzleContainer>("puzzles");

    internal void Go(Func<string, bool> has)
    {
        if (has("daily_gift_button")) ledger.Earn("daily gift", TakeGift);
        // The puppy needs no button, but has to know whether cards are open yet.
        ledger.Earn("the puppy", () => Dig(has("cards_button")));
        if (has("wheel_button")) ledger.Earn("wheel", SpinWheel);
        // This and the kingdom call Earn themselves, under several names. Wrapped in another Earn,
        // their coins would count twice.
        if (has("suitcase_button")) OpenSuitcases();
        if (has("kingdom_tab")) VisitKingdom();
        // He buys one chest a visit at most, and none once all albums are full, even if he has the
        // stars.
        if (has("cards_button") && Array.Exists(cards.albums, album => album.Count < album.cards.Length)
            && UserData.GetCurrentStarExchange() >= cards.chests[0].stars) ledger.Earn("chests of cards", OpenCards);
        if (missions.IsCanResetEvent) missions.ResetNewEvent();
        if (has("race_button")) Race();
        if (has("tower_button")) EnterTower();
        if (stories.CurrentChapterDataClaimReward is { } story)
        {
            ledger.Earn("stories", () => UserData.AddCoin(Content.Asset<IntConstant>("coins_for_story").Value));
            story.IsGetReward = true;
        }
    }

    /// What waits for him after a level, too.
    internal void Claim()
    {
        if (missions.IsStartEvent) ledger.Earn("missions", ClaimMissions);
        ledger.Earn("goals", ClaimGoals);
    }

    void Dig(bool hasCards)
    {
        var finds = Content.Asset<PuppyFinds>("puppy_finds");
        // The digging happens inside the condition below, once in each turn, until nothing is
        // waiting. A find of cards is opened at once.
        while (finds.IsWaiting)
            if (finds.Dig(hasCards).Kind == FindKind.Cards)
            {
                finds.TakeChest();
                cards.Open(cards.chests[0]);
            }
    }

    void TakeGift()
    {
        var gifts = Content.Asset<DailyRewards>("daily_rewards");
        gifts.MarkDays();
        // Without a gift to claim, the visit doesn't count as a login day either.
        if (gifts.Claim(watchesFilms ? GiftTimesForFilm : 1) == null) return;
        gifts.ClaimBigReward();
        Achieve("achievement_login_days");
    }

    void SpinWheel()
    {
        var free = Content.Asset<FreeClock>("free_spin");
        if (!free.IsFree) return;
        free.Restart();
        Spin("wheel_odds");
        // Free spins are counted here and not in Spin, so the super spin doesn't count towards the
        // next one. If three were needed, the third free spin would set the count back to 0 and
        // bring the super spin in the same visit.
        if (++superSpins.Count < superSpins.Needed) return;
        superSpins.Count = 0;
        Spin("super_wheel_odds");
    }

    /// <summary>
    /// Serves both wheels, so a visit with a super spin counts two spins towards the goal.
    /// </summary>
    static void Spin(string name)
    {
        var wheel = Content.Asset<PickerWheelPieces>(name);
        var piece = wheel.wheelPieces[wheel.GetRandomPieceIndex()];
        piece.TypeResource.Give(piece.Number, "reward", "wheel");
        Achieve("achievement_spin");
    }

    void OpenSuitcases()
    {
        var (free, gift) = (Content.Asset<FreeClock>("free_suitcase"), Content.Asset<FreeClock>("free_suitcase_gift"));
        if (free.IsFree)
        {
            free.Restart();
            ledger.Earn("suitcases", () => suitcases.Give(suitcases.Roll().Won));
        }
        if (gift.IsFree)
        {
            gift.Restart();
            // Either a key or a suitcase, at even odds. OpenWithKeys comes afterwards, so that a
            // half which completes a pair is used in this visit.
            suitcases.GiveHalf(isKey: Dice.Range(0, 2) == 0);
        }
        OpenWithKeys();
    }

    internal void OpenWithKeys()
    {
        while (suitcases.OpenWithKey() is { } rolled) ledger.Earn("suitcases", () => suitcases.Give(rolled.Won));
    }

    void VisitKingdom()
    {
        var chest = Content.Asset<VillageChest>("village_chest");
        if (chest.IsReady) ledger.Earn("kingdom's chest", () => Take(chest.Open()));
        ledger.Earn("bombs thrown", ThrowBombs);
        ledger.Earn("raids", Content.Asset<VillageAttackSystem>("village_raids").CheckBeingAttacked);
    }

    static void Take(OwedReward[] rewards)
    {
        foreach (var reward in rewards) reward.Kind.Give(reward.Amount, reward.Reason, reward.Placement);
    }

    /// <summary>
    /// Throws all bombs he has. The loop relies on Throw to use them up, since nothing else in it
    /// lowers their number.
    /// </summary>
    void ThrowBombs()
    {
        var attack = Content.Asset<VillageAttack>("village_attack");
        var (points, neighbour, building) = (UserData.GetCurrentPointKingdom(), attack.FindNeighbour(), 0);
        while (UserData.GetCurrentBomb() > 0)
        {
            // A ruined neighbour is replaced before the next throw, and the new one is bombed from
            // building 0.
            if (neighbour.IsRuined) (neighbour, building) = (attack.FindNeighbour(), 0);
            // After a blocked throw the index stays, so the next bomb goes to the same building.
            if (attack.Throw(neighbour, building) != VillageThrow.Blocked) building++;
        }
        // The mission gets just the gain: 120 points before and 150 after add 30.
        missions.AddTarget(ETypeMission.PointKingdom, UserData.GetCurrentPointKingdom() - points);
    }

    /// <summary>
    /// Go has checked that the stars are enough.
    /// </summary>
    void OpenCards()
    {
        UserData.MinusStarExchange(cards.chests[0].stars);
        cards.Open(cards.chests[0]);
    }

    /// He hears how the last one has ended, and joins the next.
    void Race()
    {
        // The old result is taken first, as the check below decides by the state that this leaves.
        ledger.Earn("race", () => race.TakeResult());
        if (!race.IsPlayed) race.Join();
    }

    void EnterTower()
    {
        tower.BeginFirstDay();
        ledger.Earn("tower", tower.Follow);
        if (!tower.IsInitData) tower.InitData();
    }

    void ClaimMissions()
    {
        foreach (var line in missions.GetMissionReward(missions.LevelGetRewardPrevious, missions.LevelCurrent))
            line.Type.Give(line.Count, "reward", "mission");
        // Moving the mark up keeps the same rewards from being given again after the next win.
        missions.LevelGetRewardPrevious = missions.LevelCurrent;
    }

    internal static void Achieve(string name, int count = 1) => Content.Asset<AchievementTaskSO>(name).AddTarget(count);

    void ClaimGoals()
    {
        // The goal is set to the number of cards he has, not raised by it, so repeated claims
        // don't inflate it. It has to be up to date before ClaimAll.
        Content.Asset<AchievementTaskSO>("achievement_collect_cards").SetTarget(cards.Count);
        achievements.ClaimAll();
    }
}
