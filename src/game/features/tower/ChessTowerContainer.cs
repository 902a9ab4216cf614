namespace Orvane.SceneFlow;

/// The chess tower, a daily contest against bots: seven levels in a row, and at each some of the field drop out.
/// A day window of 24 hours allows one run. The run is drawn when it starts, and saved.
public class ChessTowerContainer : Contest, ICallsPlayer, IGivesAgain
{
    /// At which one day follows the other: whoever comes at his usual time never finds that his climb has just ended.
    const int HourOfNight = 4;

    [Designer] int rewardCoinValue = 10000;

    /// From the first floor to the last one below the top, each more than the one before: whoever has ten minutes a day gets no
    /// further than two or three, and shall like to.
    [Designer] readonly int[] coinsForFloors = [];
    [Designer] int numPlayerMatch = 100;
    [Designer] int numAvatarSave = 6;
    [Designer] RangeBotDropValue[] rangeValues;
    [Designer] RangeBotDropValue numBotEnd;
    [Designer] AvatarContainer avatarContainer;
    [Designer] ScriptableEventNoParam eventInitChessTowerLevel;

    public int NumPlayerMatch => numPlayerMatch;
    public int RewardCoin => rewardCoinValue;

    protected override EndedKind Kind => EndedKind.Tower;
    protected override TimeSpan Length => TimeSpan.FromDays(1);
    protected override string StartKey => "keyStartTime";       // without the asset's identifier: older saves have it so

    /// A run has been started in this day window.
    public bool IsInitData { get => Load<bool>("keyIsInitData"); set => Save("keyIsInitData", value); }
    public bool IsWin { get => Load<bool>("keyIsWin"); set => Save("keyIsWin", value); }
    public bool IsLose { get => Load<bool>("keyIsLose"); set => Save("keyIsLose", value); }
    public bool IsPLaying => IsInitData && !IsLose && !IsWin;
    public override bool IsPlayed => IsPLaying;

    /// The level that he plays, or has just ended, counts for the run: its day isn't over.
    public bool IsClimbing => UserData.IsChessModeOpen && IsPLaying;

    /// The tower has been offered once.
    public bool IsFirstOpen { get => Load<bool>("keyIsFirstOpen"); set => Save("keyIsFirstOpen", value); }
    public bool IsShowTutorial { get => Load<bool>("keyIsShowTutorial"); set => Save("keyIsShowTutorial", value); }

    /// Tower levels that the run has passed.
    public int CurrentLevelIndex
    {
        get => Math.Min(Load<int>("keyCurrentLevelIndex"), rangeValues.Length);
        set => Save("keyCurrentLevelIndex", Math.Min(value, rangeValues.Length));
    }

    /// Who has been at the top hears once of the next climb.
    public bool IsAwaited { get => Load<bool>("keyIsAwaited"); set => Save("keyIsAwaited", value); }

    /// He is at the top, and hasn't taken it.
    public bool IsTreasureLeft => IsPLaying && IsMaxLevel;

    /// For the treasure, or for another climb.
    public bool CallsPlayer => IsTreasureLeft || IsAwaited && !IsInitData;

    /// Also while a floor's coins wait at home for whoever has fallen.
    public bool IsGoingOn => IsPLaying || IsInitData && WonFloors > PaidFloors;

    /// To the next climb, when this one is over.
    public int HoursLeft => IsWin || IsLose ? Math.Max((int)MathF.Ceiling((float)Left.TotalHours), 0) : 0;

    /// Where the board stood when it was last shown.
    public int PreviousLevelIndex
    {
        get => Load<int>("keyPreviousLevelIndex");
        set => Save("keyPreviousLevelIndex", value);
    }

    /// Floors that he has got the coins for: at home, or when he saw himself climb there.
    int PaidFloors { get => Math.Max(Load<int>("keyPaidFloors"), PreviousLevelIndex); set => Save("keyPaidFloors", value); }

    /// Below the top, which has its treasure.
    int WonFloors => Math.Min(IsLose ? CurrentLevelIndex - 1 : CurrentLevelIndex, Floors - 1);

    public bool IsMaxLevel => CurrentLevelIndex == Floors;

    /// To the top.
    public int Floors => rangeValues.Length;

    /// Bots that reach the top with the player and share the prize.
    public int NumBotEnd => Load<int>("keyBotEnd");

    /// What the player gets at the top.
    public int ShareOfPrize => rewardCoinValue / (NumBotEnd + 1);

    /// With him, when all bots reach the top that can.
    public int MostSharers => numBotEnd.maxValue;

    /// Who is still in the run on this floor, with the player.
    public int ContestantsAt(int floor)
    {
        var left = numPlayerMatch;
        for (var i = 0; i < floor; i++) left -= BotDrop(i);
        return left;
    }

    public AvatarUnit[] AvatarSaveUnit
    {
        get
        {
            var (all, avatars) = (avatarContainer.ListAvatar, new AvatarUnit[numAvatarSave]);
            for (var i = 0; i < avatars.Length; i++) avatars[i] = all[Load<int>($"keyAvatarSave{i}")];
            return avatars;
        }
    }

    /// The day window is over. It always is before the tower has been offered.
    public bool IsNewDay => Passed >= Length;

    /// Negative once the day window is over.
    public int GetTimeRemainingBySecond() => (int)Left.TotalSeconds;

    public void SetFirstStartTimeDayByNowDay() => Begin(Calendar.Now);

    /// The player sees the tower for the first time, however he has come there: this is its first day.
    public void BeginFirstDay()
    {
        if (IsFirstOpen && HasBegun) return;
        SetFirstStartTimeDayByNowDay();
        TimeStartDay = Calendar.Now.AddHours(-HourOfNight).Date.AddHours(HourOfNight);
        IsFirstOpen = true;
    }

    /// Every window starts at the same time of day as the first.
    public void SetStartTimeDayByNowDay() => Begin(Calendar.Now.AddTicks(-(Passed.Ticks % Length.Ticks)));

    /// The ground brings nothing, and the top has its treasure.
    internal int CoinsFor(int floor) => floor > 0 && floor < Floors ? coinsForFloors[floor - 1] : 0;

    /// The coins for each floor below the top that he has won since he last got some.
    public int PayFloors()
    {
        if (!IsInitData) return 0;              // a level that he was in when the day ended
        var won = WonFloors;
        var coins = 0;
        for (var floor = PaidFloors + 1; floor <= won; floor++) coins += CoinsFor(floor);
        if (coins == 0) return 0;
        PaidFloors = won;
        ETypeResource.Coin.Give(coins, "reward", "chess_challenge_floor");
        return coins;
    }

    /// Ends a run that has reached the top: the mark and the coins get to the disk together.
    public void Win()
    {
        IsWin = IsAwaited = true;
        ETypeResource.Coin.Give(ShareOfPrize, "reward", "chess_challenge_completed");
    }

    /// A run at the top, or a floor that he hasn't been paid for, is paid before its day goes. Who has won no floor hears of the
    /// end, too: he has accepted this climb, and not the next.
    protected override EndedEvent? FindResult()
    {
        var coins = PayFloors();
        if (!IsPLaying) return null;
        if (IsMaxLevel) Win();
        return Result(CurrentLevelIndex, Floors, new() { [ETypeResource.Coin] = coins + (IsWin ? ShareOfPrize : 0) });
    }

    protected override void GoOn()
    {
        ResetData();
        SetStartTimeDayByNowDay();
    }

    public void ResetData() => Reset(started: false);

    /// Starts a run: which bots drop out where, and who reaches the top.
    public void InitData()
    {
        eventInitChessTowerLevel.Raise();
        Reset(started: true);
        var left = numPlayerMatch - 1;
        for (var i = rangeValues.Length - 1; i > 0; i--) left -= SaveDrawn($"keyBotDrop{i}", rangeValues[i].Draw());
        left -= SaveDrawn("keyBotEnd", numBotEnd.Draw());
        Save("keyBotDrop0", left);
        var avatars = avatarContainer.ListAvatar.Length;
        for (var i = 0; i < numAvatarSave; i++) Save($"keyAvatarSave{i}", Dice.Range(0, avatars));
    }

    int BotDrop(int level) => Load<int>($"keyBotDrop{level}");

    int SaveDrawn(string name, int bots)
    {
        Save(name, bots);
        return bots;
    }

    void Reset(bool started)
    {
        IsInitData = started;
        IsWin = IsLose = false;
        CurrentLevelIndex = PreviousLevelIndex = PaidFloors = 0;
    }
}

/// How many bots may drop out: fewer than the maximum.
public struct RangeBotDropValue
{
    [Designer] public int maxValue;
    [Designer] public int minValue;

    internal readonly int Draw() => Dice.Range(minValue, maxValue);
}
