using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Bench;

/// One player on his way through the levels. He buys the cheapest thing that he can pay, as soon as he can.
sealed class EconomyJourney(Player player, Ledger ledger)
{
    /// What a level brings for missions and goals, on average of the boards.
    const int PinsInLevel = 4, EnemiesInLevel = 1;

    /// An eager player loses a life in each third level, climbs the tower every third day, and comes in third in the race.
    const int LevelsForLife = 3, DaysForTower = 3, RankInRace = 2, VisitsADay = 3;

    /// The wheel is free again after six hours.
    static readonly TimeSpan betweenVisits = TimeSpan.FromHours(6.5);

    readonly DecorContainer rooms = Content.Asset<DecorContainer>("rooms");
    readonly KingdomContainer kingdom = Content.Asset<KingdomContainer>("kingdom");
    readonly CardContainer cards = Content.Asset<CardContainer>("cards");
    readonly CharacterOutfitContainer outfits = Content.Asset<CharacterOutfitContainer>("outfits");
    readonly MissionContainer missions = Content.Asset<MissionContainer>("missions");
    readonly AchievementContainer achievements = Content.Asset<AchievementContainer>("achievements");
    readonly ChestRewardDataSO chests = Content.Asset<ChestRewardDataSO>("chest_reward_data");
    readonly IntVariable levelIndex = Content.Asset<IntVariable>("current_level_index");
    readonly WinProgress bars = Content.Template("win_popup").GetComponent<WinProgress>()!;
    readonly int coinsOfWin = Content.Template("win_popup").GetComponent<WinView>()!.numberCoinReceive;
    int gift, spins, wait;

    internal Dictionary<string, int> Complete { get; } = [];

    /// Wins in a row after which he could buy nothing, until the second village is complete.
    internal int LongestWait { get; private set; }

    int Level => levelIndex.Value + 1;

    internal void Play(int levels)
    {
        var (levelsADay, visits) = (player.LevelsADay, player.IsEager ? VisitsADay : 1);
        for (var day = new DateTime(2027, 1, 4, 8, 0, 0); Level <= levels; day = day.AddDays(1))
            for (var visit = 0; visit < visits && Level <= levels; visit++)
            {
                Calendar.Now = day + visit * betweenVisits;
                if (visit == 0) BeginDay(day.DayOfYear);
                if (player.Collects) BeginVisit();
                for (var i = levelsADay * visit / visits; i < levelsADay * (visit + 1) / visits; i++) WinLevel();
            }
    }

    bool Has(string button) => Level >= Content.Template(button).GetComponent<ILevelLock>()!.LevelUnlock;

    void BeginDay(int day)
    {
        if (Has("daily_gift_button")) ledger.Note("daily gift", TakeGift);
        if (Has("kingdom_tab"))
        {
            ledger.Note("kingdom's chest", () => Take(Content.Asset<VillageChest>("village_chest").Open()));
            ledger.Note("bombs thrown", ThrowBombs);
            ledger.Note("raids", Content.Asset<VillageAttackSystem>("village_raids").CheckBeingAttacked);
        }
        if (missions.IsCanResetEvent) missions.ResetNewEvent();
        if (!player.IsEager) return;
        if (Has("race_button"))
            ledger.Note("race", () => UserData.AddCoin(Content.Asset<RaceContainer>("race").CoinRewardWithRank(RankInRace)));
        if (Has("tower_button") && day % DaysForTower == 0) ledger.Note("tower", ClimbTower);
    }

    void BeginVisit()
    {
        if (Has("wheel_button")) ledger.Note("wheel", SpinWheel);
        if (Has("suitcase_button")) ledger.Note("suitcases", OpenSuitcases);
    }

    void WinLevel()
    {
        ledger.Note("levels", () => UserData.AddCoin(coinsOfWin));
        levelIndex.Value++;
        var range = bars.rangeGiftValueIncrease;
        gift += Dice.Range((int)range.X, (int)range.Y);
        if (gift >= 100)
        {
            gift = 0;
            ledger.Note("cards that come twice", () => cards.Open(cards.chests[0]));
        }
        if (player.Collects) CountLevel();
        Spend();
    }

    void TakeGift()
    {
        var gifts = Content.Asset<DailyRewards>("daily_rewards");
        gifts.BeginWeek();
        gifts.Claim(1);
        gifts.ClaimBigReward();
        Achieve("achievement_login_days");
    }

    static void Take(OwedReward[] rewards)
    {
        foreach (var reward in rewards) reward.Kind.Give(reward.Amount, reward.Reason, reward.Placement);
    }

    void ThrowBombs()
    {
        var attack = Content.Asset<VillageAttack>("village_attack");
        var (points, neighbour, building) = (UserData.GetCurrentPointKingdom(), attack.FindNeighbour(), 0);
        while (UserData.GetCurrentBomb() > 0)
        {
            if (neighbour.IsRuined) (neighbour, building) = (attack.FindNeighbour(), 0);
            if (attack.Throw(neighbour, building) != VillageThrow.Blocked) building++;
        }
        missions.AddTarget(ETypeMission.PointKingdom, UserData.GetCurrentPointKingdom() - points);
    }

    static void ClimbTower()
    {
        var tower = Content.Asset<ChessTowerContainer>("chess_tower");
        tower.InitData();
        tower.Win();
    }

    /// After six spins comes one of the better wheel.
    void SpinWheel()
    {
        Spin("wheel_odds");
        if (++spins % 6 == 0) Spin("super_wheel_odds");
    }

    void Spin(string name)
    {
        var wheel = Content.Asset<PickerWheelPieces>(name);
        var piece = wheel.wheelPieces[wheel.GetRandomPieceIndex()];
        piece.TypeResource.Give(piece.Number, "reward", "wheel");
        Achieve("achievement_spin");
    }

    /// Twice a day a key or a suitcase is free.
    void OpenSuitcases()
    {
        var suitcases = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        if (Dice.Range(0, 3) > 0)
        {
            if (Dice.Range(0, 2) == 0) suitcases.IncreaseKeyIndex(1);
            else suitcases.IncreaseSuitcaseIndex(1);
        }
        while (suitcases.CanOpen)
        {
            suitcases.DescreaseKeyIndex(1);
            suitcases.DescreaseSuitcaseIndex(1);
            suitcases.Give(suitcases.Roll().Won);
        }
    }

    void CountLevel()
    {
        missions.AddTarget(ETypeMission.PullPin, PinsInLevel);
        missions.AddTarget(ETypeMission.DefeatEnemy, EnemiesInLevel);
        Achieve("achievement_pull_pin", PinsInLevel);
        Achieve("achievement_defeat_enemies", EnemiesInLevel);
        Achieve("achievement_win_levels");
        if (Level % LevelsForLife == 0) Achieve("achievement_lose_lives");
        if (missions.IsStartEvent) ledger.Note("missions", ClaimMissions);
        ledger.Note("goals", ClaimGoals);
    }

    void ClaimMissions()
    {
        foreach (var line in missions.GetMissionReward(missions.LevelGetRewardPrevious, missions.LevelCurrent))
            line.Type.Give(line.Count, "reward", "mission");
        missions.LevelGetRewardPrevious = missions.LevelCurrent;
    }

    static void Achieve(string name, int count = 1) => Content.Asset<AchievementTaskSO>(name).AddTarget(count);

    void ClaimGoals()
    {
        Content.Asset<AchievementTaskSO>("achievement_collect_cards").SetTarget(cards.Count);
        foreach (var row in achievements.ListAchievementItemData)
            while (row.taskData.IsGetReward)
            {
                achievements.ItemRewardWithLevel(row.taskData.CurrentLevel).Give("reward", "achievement");
                row.taskData.IncreaseLevel();
            }
    }

    void Spend()
    {
        var hasBought = false;
        while (Build()) hasBought = true;
        if (player.IsEager && Has("wardrobe_button")) ledger.Note("clothes and pins", () => hasBought |= BuyClothes());
        wait = hasBought ? 0 : wait + 1;
        if (Has("build_button") && !Complete.ContainsKey("village 2")) LongestWait = int.Max(LongestWait, wait);
        if (player.Collects && Has("cards_button") && !Array.TrueForAll(cards.albums, IsFull)
            && UserData.GetCurrentStarExchange() >= cards.chests[0].stars) ledger.Note("chests of cards", OpenCards);
        foreach (var album in cards.albums)
            if (IsFull(album)) Complete.TryAdd(album.Name, levelIndex.Value);
    }

    static bool IsFull(CardAlbum album) => album.Count == album.cards.Length;

    /// A piece of furniture, or a step of the village.
    bool Build()
    {
        var piece = Array.Find(rooms.CurrentRoomData.listDecorItemData, piece => !piece.IsUnlock);
        var (village, number) = (kingdom.CurrentVillageData, kingdom.CurrentVillageIndex + 1);
        var building = Has("kingdom_tab") ? village.ListBuilding[village.Cheapest()] : null;
        var isDone = false;
        if (piece != null && Has("build_button") && piece.price <= (building?.NextPrice ?? int.MaxValue))
            ledger.Note("rooms", () => isDone = rooms.Buy(piece));
        else if (building != null) ledger.Note("villages", () => isDone = kingdom.Build(village, building));
        if (!isDone) return false;
        if (rooms.CurrentRoomData.IsGetReward) Complete.TryAdd($"room {rooms.CurrentRoomIndex + 1}", levelIndex.Value);
        if (village.IsGetReward) Complete.TryAdd($"village {number}", levelIndex.Value);
        if (chests.Next is { } chest)
        {
            if (!chest.IsAds) ledger.Note("chests of rooms and villages", () => UserData.AddCoin(chest.CoinReward));
            chests.RemoveNext();
        }
        rooms.GoToNextRoom();
        return true;
    }

    bool BuyClothes()
    {
        var coins = UserData.GetCurrentCoin();
        foreach (var kind in outfits.outfits)
            foreach (var outfit in kind.list)
                if (outfit.Value.coin <= outfits.MinCoinNeedUpgrade()) outfits.Buy(outfit);
        return UserData.GetCurrentCoin() < coins;
    }

    void OpenCards()
    {
        UserData.MinusStarExchange(cards.chests[0].stars);
        cards.Open(cards.chests[0]);
        Complete.TryAdd("chest of cards", levelIndex.Value);
    }
}
