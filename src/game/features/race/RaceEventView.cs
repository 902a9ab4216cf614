namespace Orvane.UI;

public class RaceEventPopup : Popup<RaceEventView>
{
    public override void DidPushEnter()
    {
        base.DidPushEnter();
        View.HasArrived = true;
    }
}

/// The race. Lets the planes fly from where the player saw them last to where they are now, and pays him at the finish. He
/// can't leave before they have arrived. When none runs, it tells how the last one has ended, and offers a new one.
public class RaceEventView : View
{
    const float FlightTime = 1.5f;

    /// Ranks begin with 0.
    const int LastMedal = 2;

    [Designer] Button[] ListButtonClose;
    [Designer] Button buttonInfo, buttonCloseInfo, buttonAccept, buttonPlay, buttonAfterTime, buttonDebug;
    [Designer] RaceEventItem[] listRaceItem;
    [Designer] SceneObject raceVisual, raceAccept, raceOver;
    [Designer] SceneObject boardRaceInfo, boardRaceContent, boardRaceDebug;

    /// In place of the way on, for who is at the finish: when the next race begins.
    [Designer] SceneObject finished;
    [Designer] SceneObject clock;
    [Designer] RaceEventReward raceEventReward;
    [Designer] LocaleTextComponent textOffer;

    /// By place.
    [Designer] Text[] textPrizes;
    [Designer] ScriptableEventNoParam endTimeRaceEvent, secondEvent;
    [Designer] RaceContainer raceContainer;
    [Designer] AvatarContainer avatarContainer;
    [Designer] LocaleText nameOfNobody;
    [Designer] Home home;
    [Designer] Audio soundFly, soundReward, soundTimeOver;

    bool canClose;

    /// The popup has come in: now the player sees the planes fly.
    internal bool HasArrived { get; set; }

    public override Task Initialize()
    {
        Listen(endTimeRaceEvent, ShowTimeOver);
        Listen(secondEvent, FollowOthers);
        foreach (var button in ListButtonClose) button.OnClick.Add(CloseByPlayer);
        buttonInfo.OnClick.Add(() => ShowRules(true));
        buttonCloseInfo.OnClick.Add(() => ShowRules(false));
        buttonAccept.OnClick.Add(Accept);
        buttonPlay.OnClick.Add(Play);
        buttonAfterTime.OnClick.Add(ShowOffer);
        buttonDebug.OnClick.Add(() => boardRaceDebug.SetActive(true));
        buttonDebug.SceneObject.SetActive(HeartSettings.EnableAdministrator);
        textOffer.UpdateArgs($"{raceContainer.WinsForRank(LastMedal)}");
        for (var rank = 0; rank < textPrizes.Length; rank++) textPrizes[rank].Value = $"{raceContainer.CoinRewardWithRank(rank)}";
        raceContainer.Continue();
        var hasRace = raceContainer.IsInEventTime() || raceContainer.IsWon;
        if (hasRace) ShowRace();
        else ShowOffer();
        return Task.CompletedTask;
    }

    public override void CloseByPlayer()
    {
        if (raceOver.ActiveSelf) ShowOffer();           // first he hears how it has ended
        else if (canClose) base.CloseByPlayer();
    }

    /// Home leads into the next level as soon as this popup has gone; over a victory the way on lies below.
    void Play()
    {
        home.Play("popup_race");
        CloseByPlayer();
    }

    /// First the player sees what the last race has brought him.
    void ShowOffer()
    {
        canClose = true;
        raceOver.SetActive(false);
        raceVisual.SetActive(false);
        raceAccept.SetActive(true);
        StartRoutine(TellResult());
    }

    /// Once the counter is there, to see the coins come.
    IEnumerator TellResult()
    {
        yield return Wait.Until(() => HasArrived);
        ShowResult();
    }

    void ShowResult()
    {
        if (raceContainer.TakeResult() is not { } ended) return;
        raceEventReward.Init(ended.Place - 1, ended.Prize.GetValueOrDefault(ETypeResource.Coin));
        playAudioEvent.Play(soundReward);
    }

    void Accept()
    {
        raceAccept.Go();
        raceVisual.Come();
        raceContainer.Join();
        ShowRace();
    }

    void ShowRace()
    {
        raceVisual.SetActive(true);
        var isFinished = raceContainer.IsGetRewardDaily;
        finished.SetActive(isFinished);
        clock.SetActive(!isFinished);
        buttonPlay.SceneObject.SetActive(false);
        StartRoutine(Fly());
    }

    void ShowRules(bool isShown)
    {
        var (shown, hidden) = isShown ? (boardRaceInfo, boardRaceContent) : (boardRaceContent, boardRaceInfo);
        shown.Come();
        hidden.Go();
    }

    IEnumerator Fly()
    {
        var standings = raceContainer.Standings();
        var isNew = SetUpRows(standings);
        canClose = !isNew && !raceContainer.IsWon;
        yield return Wait.Until(() => HasArrived);
        foreach (var row in listRaceItem) row.Move();
        if (isNew) playAudioEvent.Play(soundFly);
        yield return Wait.Seconds(FlightTime);
        canClose = true;
        if (!raceContainer.IsWon)
        {
            if (raceContainer.IsPlayed) buttonPlay.SceneObject.Come();
            yield break;
        }
        raceEventReward.Left = CloseByPlayer;           // nothing is left to wait for here
        ShowResult();
    }

    /// Whether somebody has got on since the player last looked. From now on he has seen it.
    bool SetUpRows(RaceStandings standings)
    {
        var (seen, now, goal) = (UserData.GetPreviousPointRace(), standings.PlayerLevel, raceContainer.GoalLevel);
        UserData.SetCurrentPointRace(now);
        UserData.SetPreviousPointRace(now);
        var name = UserData.GetCurrentName();
        listRaceItem[0].Init(name == "" ? nameOfNobody.Value! : name, avatarContainer.AvatarCurrentUnit, seen, now,
            standings.PlayerRank, UserData.ColorOrderRace, goal);
        var isNew = seen != now;
        foreach (var bot in standings.Bots)
        {
            isNew |= bot.HasGotOn;
            SetUpRow(bot);
        }
        return isNew;
    }

    void SetUpRow(RacingBot bot)
    {
        var data = bot.Data;
        listRaceItem[data.ShowOrder].Init(data.BotName, avatarContainer.ListAvatar[data.AvatarOrder],
            data.PreviousLevel, bot.Place, bot.Rank, data.ColorOrder, raceContainer.GoalLevel);
        if (!bot.HasGotOn) return;
        data.PreviousLevel = bot.Level;
        raceContainer.SaveBotData(data);
    }

    /// The others fly on while the player looks.
    void FollowOthers()
    {
        if (!HasArrived || !canClose || !raceVisual.ActiveSelf) return;
        foreach (var bot in raceContainer.Standings().Bots)
            if (bot.HasGotOn)
            {
                SetUpRow(bot);
                listRaceItem[bot.Data.ShowOrder].Move();
            }
            else listRaceItem[bot.Data.ShowOrder].FlyTo(bot.Place);
    }

    void ShowTimeOver()
    {
        if (raceOver.ActiveSelf || !raceVisual.ActiveSelf || raceContainer.IsWon) return;
        canClose = true;
        raceOver.SetActive(true);
        playAudioEvent.Play(soundTimeOver);
    }
}
