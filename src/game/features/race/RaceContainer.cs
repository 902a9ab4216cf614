namespace Orvane.SceneFlow;

/// The race: one hour, four bots, and whoever first wins fifteen levels finishes first. The bots advance with the
/// clock and with his wins, each at its own pace, so their places follow from both.
public class RaceContainer : Contest, ICallsPlayer
{
    /// In the statistics.
    const string RewardName = "race_rank_reward";

    [Designer] int goalLevel = 15;
    [Designer] int numBot = 4;
    [Designer] List<RaceBotConfig> ListRaceBotConfig;
    [Designer] List<int> ListCoinReward;
    [Designer] string[] names;
    [Designer] AvatarContainer avatarContainer;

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

    protected override EndedKind Kind => EndedKind.Race;
    protected override TimeSpan Length => TimeSpan.FromHours(1);
    protected override string EndKey => Guid + "keyGetReward";

    /// It also ends with the player's fifteenth win.
    protected override bool IsOver => base.IsOver || HasReachedGoal;

    /// Wins count.
    public override bool IsPlayed => !IsEnded && IsInEventTime();

    bool HasReachedGoal => UserData.GetCurrentPointRace() >= goalLevel;

    /// The player has reached the goal within the hour and not seen it yet. His coins wait for him, also when the hour is
    /// over.
    public bool IsWon => HasReachedGoal && HasResult;

    bool ICallsPlayer.CallsPlayer => IsWon;
    bool ICallsPlayer.IsGoingOn => IsPlayed;

    /// When the first race of the day began.
    public DateTime TimeTrackingDay { get => LoadTime("keyTrackingTime", ""); set => Save("keyTrackingTime", value); }

    internal bool IsKnown => HasBegun;

    /// Races begun on that day.
    public int StartRaceCount { get => Load<int>("keyStartRaceCount"); set => Save("keyStartRaceCount", value); }

    public bool IsGetRewardDaily { get => IsEnded; set => IsEnded = value; }

    /// The player's rank when the reward was given; 0 is the first.
    public int RankGetRewardDaily { get => Load<int>("RankGetRewardDaily"); set => Save("RankGetRewardDaily", value); }

    public TimeSpan TimeFromStart() => Passed;
    public bool IsInEventTime() => Passed >= TimeSpan.Zero && Passed < Length;
    public int SecondsLeft => IsInEventTime() ? (int)Length.TotalSeconds - (int)Passed.TotalSeconds : 0;

    public int CoinRewardWithRank(int rank) => rank < ListCoinReward.Count ? ListCoinReward[rank] : 0;

    /// So many wins within the hour are enough for it.
    public int WinsForRank(int rank)
    {
        var bots = ListRaceBotConfig.ConvertAll(pace => new RaceBotData { DataConfig = pace });
        var wins = 1;
        while (wins < goalLevel && new RaceStandings(bots, (float)Length.TotalSeconds, goalLevel, wins, paidRank: null).PlayerRank > rank) wins++;
        return wins;
    }

    /// The player joins a new race.
    public void Join()
    {
        UserData.ColorOrderRace = Dice.Range(0, ListRaceBotData.Count);
        SetupNewDateData(UserData.ColorOrderRace);
        UserData.ResetPointRace();
        UserData.IsInRaceEvent = true;
    }

    /// Whether levels that are won count.
    public void Continue() => UserData.IsInRaceEvent = IsPlayed;

    /// The player has won a level.
    public void CountWin()
    {
        Continue();
        if (UserData.IsInRaceEvent) LetBotsFollow();
        UserData.AddCurrentPointRace(1);
        if (UserData.IsInRaceEvent && HasReachedGoal) Save("keyFinishTime", Calendar.Now);
        Follow();
    }

    /// A win draws them on, from where they are.
    void LetBotsFollow()
    {
        var bots = Standings().Bots;
        foreach (var bot in bots)
        {
            (bot.Data.FollowsFrom, bot.Data.FollowsSince) = (bot.Place, (float)Passed.TotalSeconds);
            SaveBotData(bot.Data);
        }
    }

    /// He gets the coins for his place when he hears of it.
    protected override EndedEvent FindResult()
    {
        var rank = RankGetRewardDaily = StandingsAt(Finish, paidRank: null).PlayerRank;
        UserData.IsInRaceEvent = false;
        return Result(rank + 1, numBot + 1, new() { [ETypeResource.Coin] = CoinRewardWithRank(rank) }, RewardName);
    }

    /// Where everybody is now, or was when the player reached the goal: so he shall see it.
    public RaceStandings Standings() => StandingsAt(IsWon ? Finish : Passed, IsEnded ? RankGetRewardDaily : null);

    RaceStandings StandingsAt(TimeSpan passed, int? paidRank) => new(ListRaceBotData,
        Math.Min((float)passed.TotalSeconds, (float)Length.TotalSeconds), goalLevel, UserData.GetCurrentPointRace(), paidRank);

    /// Begins a race.
    public void SetupNewDateData(int UserColorOrder)
    {
        Begin(Calendar.Now);
        SetNewListRaceBotData(UserColorOrder);
        if (TimeStartDay.Date == TimeTrackingDay.Date) StartRaceCount++;
        else (TimeTrackingDay, StartRaceCount) = (TimeStartDay, 1);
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
        var faces = avatarContainer.Others;
        faces.Shuffle();
        for (var i = 0; i < numBot; i++)
            SaveBot(i, new()
            {
                BotName = pilots[i], AvatarOrder = faces[i],
                ShowOrder = tracks[i], ColorOrder = colors[i], DataConfig = ListRaceBotConfig[paces[i]],
            });
    }

    /// Takes the place of the saved bot on the same track.
    public void SaveBotData(RaceBotData data)
    {
        for (var i = 0; i < numBot; i++)
            if (Bot(i)?.ShowOrder == data.ShowOrder) SaveBot(i, data);
    }

    /// When the player reached the goal; now if he hasn't.
    TimeSpan Finish => HasReachedGoal && LoadTime("keyFinishTime", "") - TimeStartDay is { Ticks: > 0 } time ? time : Passed;

    RaceBotData? Bot(int slot) => Load<RaceBotData?>($"BotData{slot}");
    void SaveBot(int slot, RaceBotData bot) => Save($"BotData{slot}", bot);
}
