/*
 * Plays one simulated player from his first level to the last, on the game's own assets and
 * balances, so a journey has to be created and played inside a running game, as RulesOfGame.Ask
 * provides. Play goes through days and visits: a visit sets the clock, makes the round at home,
 * spends coins, then tries levels. Win pays, moves the level on, claims what that has finished and
 * spends again; Lose leaves the level as it is.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.LevelSystem;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Bench;

/// One player on his way through the levels. He buys the cheapest thing that he can pay, as soon as he can.
sealed class EconomyJourney(Player player, Ledger ledger, EconomyDays days)
{
    /// What a level brings for missions and goals, on average of the boards.
    const int PinsInLevel = 4, EnemiesInLevel = 1;

    /// One of so many tries is lost.
    const int TriesForLoss = 5;

    static readonly TimeSpan timeForTry = TimeSpan.FromMinutes(1);

    /// The wheel is free again after six hours.
    static readonly TimeSpan betweenVisits = TimeSpan.FromHours(6.5);

    readonly DecorContainer rooms = Content.Asset<DecorContainer>("rooms");
    readonly KingdomContainer kingdom = Content.Asset<KingdomContainer>("kingdom");
    readonly CardContainer cards = Content.Asset<CardContainer>("cards");
    readonly MissionContainer missions = Content.Asset<MissionContainer>("missions");
    readonly ChestRewardDataSO chests = Content.Asset<ChestRewardDataSO>("chest_reward_data");
    readonly RaceContainer race = Content.Asset<RaceContainer>("race");
    readonly ChessTowerContainer tower = Content.Asset<ChessTowerContainer>("chess_tower");
    readonly PuzzleContainer stories = Content.Asset<PuzzleContainer>("puzzles");
    readonly IntVariable levelIndex = Content.Asset<IntVariable>("current_level_index");
    readonly CardChestBar bar = Content.Asset<CardChestBar>("card_chest_bar");
    readonly int coinsOfWin = Content.Template("win_popup").GetComponent<WinView>()!.numberCoinReceive;
    readonly HardLevels hardLevels = Content.Asset<HardLevels>("hard_levels");
    readonly HomeRound home = new(ledger, player.WatchesFilms);
    readonly Wishes wishes = new();
    readonly Dictionary<string, int> complete = [];

    /// <summary>
    /// The stored index counts from 0 and levels from 1: index 11 means that he stands before level
    /// 12.
    /// </summary>
    int Level => levelIndex.Value + 1;

    /// Tells after which level each room, village and album was complete.
    internal Dictionary<string, int> Play(int levels)
    {
        for (var day = 0; Level <= levels; day++)
        {
            // The ledger runs on through the journeys of all players of this kind, so a day's
            // earnings are the difference from these starting figures.
            var (first, fromLevels, elsewhere) = (Level, ledger.FromLevels, ledger.Elsewhere);
            for (var visit = 0; visit < player.VisitsADay && Level <= levels; visit++)
            {
                // Visits begin at 8:00, 14:30 and 21:00. The minutes that tries add are dropped
                // here, as the time is worked out anew. With more than four visits a day, the last
                // would begin after 8:00 of the next day, and the clock would run backwards.
                Calendar.Now = new DateTime(2027, 1, 4, 8, 0, 0).AddDays(day) + visit * betweenVisits;
                home.Go(Has);
                Spend();
                for (var i = 0; i < player.TriesInVisit && Level <= levels; i++) Try();
            }
            // Spend has run since the last coins came in, so a wish that is left here costs more
            // than he has.
            days.Add(day, new(Level, Level - first, ledger.FromLevels - fromLevels, ledger.Elsewhere - elsewhere,
                wishes.Next(Level), UserData.GetCurrentCoin()));
        }
        return complete;
    }

    bool Has(string button) => Level >= Content.Template(button).GetComponent<ILevelLock>()!.LevelUnlock;

    /// <summary>
    /// A lost try uses up a place in the visit too: of eight tries, about 6.4 are won.
    /// </summary>
    void Try()
    {
        Calendar.Now += timeForTry;
        if (Dice.Range(0, TriesForLoss) == 0) Lose();
        else Win();
    }

    void Win()
    {
        // The bonus belongs to the level just won, so it is looked up before the index moves on.
        ledger.Earn("levels", () => UserData.AddCoin(coinsOfWin + hardLevels.BonusFor(levelIndex.Value)));
        if (Content.IsMadeWith($"Level_{Level}", "chest") && !stories.IsFull) stories.UnitPrepareUnlockData.IsUnlock = true;
        levelIndex.Value++;
        race.CountWin();
        if (tower.IsPLaying) Climb();
        FillBar();
        missions.AddTarget(ETypeMission.PullPin, PinsInLevel);
        missions.AddTarget(ETypeMission.DefeatEnemy, EnemiesInLevel);
        HomeRound.Achieve("achievement_pull_pin", PinsInLevel);
        HomeRound.Achieve("achievement_defeat_enemies", EnemiesInLevel);
        HomeRound.Achieve("achievement_win_levels");
        // Claiming follows the counting above, so that a goal reached by this win pays before he
        // spends.
        home.Claim();
        Spend();
    }

    /// <summary>
    /// Nothing is claimed here: a goal that a loss completes pays after the next win.
    /// </summary>
    void Lose()
    {
        HomeRound.Achieve("achievement_lose_lives");
        if (tower.IsPLaying) tower.IsLose = true;
    }

    void Climb()
    {
        tower.CurrentLevelIndex++;
        if (tower.IsMaxLevel) ledger.Earn("tower", tower.Win);
    }

    /// It brings a chest of cards.
    void FillBar()
    {
        bar.CountWin();
        if (!bar.HasChest) return;
        bar.Empty();
        ledger.Earn("cards that come twice", () => cards.Open(cards.chests[0]));
    }

    void Spend()
    {
        // Next is asked again after each purchase, because buying changes both the offers and the
        // purse. With 500 coins and things at 200 and 400, he buys the first and keeps 300.
        while (wishes.Next(Level) is { } wish && wish.Price <= UserData.GetCurrentCoin())
        {
            // Note rather than Earn, or the price would be taken off what he has earned elsewhere.
            ledger.Note(wish.Use, wish.Buy);
            home.OpenWithKeys();
            OpenChests();
        }
        if (wishes.HasClothesOfSuitcases) Complete("clothes in suitcases");
        foreach (var album in cards.albums)
            if (album.Count == album.cards.Length) Complete(album.Name);
    }

    /// Those of complete rooms and villages. Some cost an ad: for many players they stay shut.
    void OpenChests()
    {
        // Noted before GoToNextRoom below can change which room is the current one.
        if (rooms.CurrentRoomData.IsGetReward) Complete($"room {rooms.CurrentRoomIndex + 1}");
        foreach (var village in kingdom.ListVillageData)
            if (village.IsGetReward) Complete(village.Name);
        if (chests.Next is { } chest)
        {
            if (!chest.IsAds || player.WatchesFilms) ledger.Earn("chests of rooms and villages", () => UserData.AddCoin(chest.CoinReward));
            // Removed whether it paid or not, so a chest that costs an ad doesn't hold up the
            // next.
            chests.RemoveNext();
        }
        rooms.GoToNextRoom();
    }

    /// <summary>
    /// Spend reports the same things again and again; TryAdd keeps the first level. The index has
    /// moved on by then, so it equals the number of the last level won.
    /// </summary>
    void Complete(string what) => complete.TryAdd(what, levelIndex.Value);
}
