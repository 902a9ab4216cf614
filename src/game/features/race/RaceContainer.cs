namespace Orvane.SceneFlow;

/// The race: one hour, four bots, and whoever first wins fifteen levels finishes first. The bots advance with the
/// clock, each at its own pace, so their places follow from the time that has passed.
public class RaceContainer : ScriptableVariableCustom
{
    const string NeverStarted = "01/01/2024 00:00:00";
    const int Duration = 3600;

    /// In the statistics.
    const string RewardName = "race_rank_reward";

    [Designer] int goalLevel = 15;
    [Designer] int numBot = 4;
    [Designer] List<RaceBotConfig> ListRaceBotConfig;
    [Designer] List<int> ListCoinReward;
    [Designer] string[] names;
    [Designer] AvatarContainer avatarContainer;
    [Designer] LocaleText title;
    [Designer] EndedEvents endedEvents;

    public int GoalLevel { get => goalLevel; set => goalLevel = value; }

    public List<RaceBotData> ListRaceBotData
    {
        get
        {
            var bots = new List<RaceBotData>();
            for (var i = 0; i < numBot; i++)
                if (Bot(i) is { } bot) bots.Add(bot);
            return bots;
        }
    }

    /// When the current race began.
    public DateTime TimeStartDay { get => LoadTime("keyStartTime", NeverStarted); set => Save("keyStartTime", value); }

    /// When the first race of the day began.
    public DateTime TimeTrackingDay
    {
        get => LoadTime("keyTrackingTime", NeverStarted);
        set => Save("keyTrackingTime", value);
    }

    /// Races begun on that day.
    public int StartRaceCount { get => Load<int>("keyStartRaceCount"); set => Save("keyStartRaceCount", value); }

    public bool IsGetRewardDaily { get => Load<bool>("keyGetReward"); set => Save("keyGetReward", value); }

    /// The player's rank when the reward was given; 0 is the first.
    public int RankGetRewardDaily { get => Load<int>("RankGetRewardDaily"); set => Save("RankGetRewardDaily", value); }

    /// The player has reached the goal within the hour and not seen it yet. His coins wait for him, also when the hour is
    /// over.
    public bool IsWon => !IsGetRewardDaily && UserData.GetCurrentPointRace() >= goalLevel;

    public TimeSpan TimeFromStart() => Calendar.Now - TimeStartDay;

    /// A start in the future, after the clock was set back, does not count.
    public bool IsInEventTime() => TimeFromStart().TotalSeconds is >= 0 and < Duration;

    public int SecondsLeft => IsInEventTime() ? Duration - (int)TimeFromStart().TotalSeconds : 0;

    public int CoinRewardWithRank(int rank) => rank < ListCoinReward.Count ? ListCoinReward[rank] : 0;

    /// The player joins a new race.
    public void Join()
    {
        UserData.IsInRaceEvent = true;
        UserData.ResetPointRace();
        UserData.ColorOrderRace = Dice.Range(0, ListRaceBotData.Count);
        SetupNewDateData(UserData.ColorOrderRace);
    }

    /// Whether levels that are won count.
    public void Continue() => UserData.IsInRaceEvent = IsInEventTime() && !IsGetRewardDaily;

    /// The player has won a level.
    public void CountWin()
    {
        Continue();
        if (IsWon) return;
        UserData.AddCurrentPointRace(1);
        if (IsWon) Save("keyFinishTime", Calendar.Now);
    }

    /// Once the hour has run out before the player reached the goal. He gets the coins for the place that he has when he
    /// hears of it.
    public void EndIfOver()
    {
        if (IsWon || IsGetRewardDaily || TimeFromStart().TotalSeconds < Duration || ListRaceBotData.Count == 0) return;
        var rank = Standings().PlayerRank;
        KeepPlace(rank);
        endedEvents.Add(new(EndedKind.Race, title.Value!, rank + 1, numBot + 1,
            new() { [ETypeResource.Coin] = CoinRewardWithRank(rank) }, OwedFor: RewardName));
    }

    /// The last race has run out, and the player doesn't know it yet.
    public bool HasResult => endedEvents.Has(EndedKind.Race);

    /// How the last race has ended, if it has run out and the player doesn't know it yet. Now he does.
    public EndedEvent? TakeResult()
    {
        EndIfOver();
        return endedEvents.Take(EndedKind.Race);
    }

    /// Where everybody is now, or was when the player reached the goal: he keeps his place until he has seen it.
    public RaceStandings Standings() => new(ListRaceBotData,
        Math.Min((float)(IsWon ? TimeOfFinish : TimeFromStart()).TotalSeconds, Duration), goalLevel,
        UserData.GetCurrentPointRace(), IsGetRewardDaily ? RankGetRewardDaily : null);

    /// Pays the coins for the player's rank, once in a race.
    public int PayReward(int rank)
    {
        var coins = CoinRewardWithRank(rank);
        KeepPlace(rank);
        if (coins > 0) ETypeResource.Coin.Give(coins, "reward", RewardName);
        return coins;
    }

    void KeepPlace(int rank)
    {
        IsGetRewardDaily = true;
        RankGetRewardDaily = rank;
        UserData.IsInRaceEvent = false;
    }

    /// Begins a race.
    public void SetupNewDateData(int UserColorOrder)
    {
        SetNewListRaceBotData(UserColorOrder);
        TimeStartDay = Calendar.Now;
        if (TimeStartDay.Date == TimeTrackingDay.Date) StartRaceCount++;
        else (TimeTrackingDay, StartRaceCount) = (TimeStartDay, 1);
        IsGetRewardDaily = false;
        RankGetRewardDaily = 0;
    }

    public void SetNewListRaceBotData(int UserColorOrder)
    {
        List<int> tracks = [1, 2, 3, 4], paces = [0, 1, 2, 3], colors = [0, 1, 2, 3, 4];
        colors.Remove(UserColorOrder);
        tracks.Shuffle();
        paces.Shuffle();
        colors.Shuffle();
        var pilots = new List<string>(names);
        pilots.Shuffle();
        for (var i = 0; i < numBot; i++)
            SaveBot(i, new()
            {
                BotName = pilots[i], AvatarOrder = avatarContainer.AvatarRandomIndex(),
                ShowOrder = tracks[i], ColorOrder = colors[i], DataConfig = ListRaceBotConfig[paces[i]],
            });
    }

    /// Takes the place of the saved bot on the same track.
    public void SaveBotData(RaceBotData data)
    {
        for (var i = 0; i < numBot; i++)
            if (Bot(i)?.ShowOrder == data.ShowOrder) SaveBot(i, data);
    }

    TimeSpan TimeOfFinish =>
        LoadTime("keyFinishTime", NeverStarted) - TimeStartDay is { Ticks: > 0 } time ? time : TimeFromStart();

    RaceBotData? Bot(int slot) => Load<RaceBotData?>($"BotData{slot}");
    void SaveBot(int slot, RaceBotData bot) => Save($"BotData{slot}", bot);
}
