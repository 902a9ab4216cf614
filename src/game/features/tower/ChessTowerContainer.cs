namespace Orvane.SceneFlow;

/// The chess tower, a daily contest against bots: seven levels in a row, and at each some of the field drop out.
/// A day window of 24 hours allows one run. The run is drawn when it starts, and saved.
public class ChessTowerContainer : Contest
{
    static readonly TimeSpan timeToClimb = TimeSpan.FromHours(1);

    [Designer] int rewardCoinValue = 10000;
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

    /// The tower has been offered once.
    public bool IsFirstOpen { get => Load<bool>("keyIsFirstOpen"); set => Save("keyIsFirstOpen", value); }
    public bool IsShowTutorial { get => Load<bool>("keyIsShowTutorial"); set => Save("keyIsShowTutorial", value); }

    /// Tower levels that the run has passed.
    public int CurrentLevelIndex
    {
        get => Math.Min(Load<int>("keyCurrentLevelIndex"), rangeValues.Length);
        set => Save("keyCurrentLevelIndex", Math.Min(value, rangeValues.Length));
    }

    /// The player hasn't looked at the tower since there is a climb, or since he won a floor. The prize at the top calls always,
    /// a climb only while there is time for it.
    public override bool CallsPlayer => !IsLose && !IsWin
        && (IsMaxLevel || CurrentLevelIndex != PreviousLevelIndex || !Load<bool>("keyIsSeen") && Left > timeToClimb);

    public void NoteSeen() => Save("keyIsSeen", true);

    /// Where the board stood when it was last shown.
    public int PreviousLevelIndex
    {
        get => Load<int>("keyPreviousLevelIndex");
        set => Save("keyPreviousLevelIndex", value);
    }

    public bool IsMaxLevel => CurrentLevelIndex == Floors;

    /// To the top.
    public int Floors => rangeValues.Length;

    /// Bots that reach the top with the player and share the prize.
    public int NumBotEnd => Load<int>("keyBotEnd");

    /// What the player gets at the top.
    public int ShareOfPrize => rewardCoinValue / (NumBotEnd + 1);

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

    /// The player sees the tower for the first time, however he has come there: its days begin now.
    public void BeginFirstDay()
    {
        if (IsFirstOpen && HasBegun) return;
        SetFirstStartTimeDayByNowDay();
        IsFirstOpen = true;
    }

    /// Every window starts at the same time of day as the first.
    public void SetStartTimeDayByNowDay() => Begin(Calendar.Now.AddTicks(-(Passed.Ticks % Length.Ticks)));

    /// Ends a run that has reached the top: the mark and the coins get to the disk together.
    public void Win()
    {
        IsWin = true;
        ETypeResource.Coin.Give(ShareOfPrize, "reward", "chess_challenge_completed");
    }

    /// A run at the top is paid before its day goes.
    protected override EndedEvent? FindResult()
    {
        if (!IsPLaying) return null;
        if (IsMaxLevel) Win();
        return Result(CurrentLevelIndex, rangeValues.Length, new() { [ETypeResource.Coin] = IsWin ? ShareOfPrize : 0 });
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
        if (!started) Save("keyIsSeen", false);
        IsInitData = started;
        IsWin = IsLose = false;
        CurrentLevelIndex = PreviousLevelIndex = 0;
    }
}

/// How many bots may drop out: fewer than the maximum.
public struct RangeBotDropValue
{
    [Designer] public int maxValue;
    [Designer] public int minValue;

    internal readonly int Draw() => Dice.Range(minValue, maxValue);
}
