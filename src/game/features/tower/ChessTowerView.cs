namespace Orvane.UI;

public class ChessTowerPopup : Popup<ChessTowerView>;

/// The chess tower. Offers the run of the day, finds the other contestants, and shows the climb after each level. It opens
/// at home and in a level; from there the way out leads home, or on to the next ordinary level when the player has fallen.
public class ChessTowerView : View, ILeadsHome
{
    const string Placement = "lost_treasure", StartType = "lost_treasure_start";

    [Designer] SceneObject acceptVisual;
    [Designer] ChessTowerVisual towerVisual;
    [Designer] ChessTowerMatchVisual matchVisual;
    [Designer] Button acceptButton, closeButton, debugButton;

    /// Beside the treasure, for who has found it between two levels.
    [Designer] Button homeButton;
    [Designer] Text[] timeTexts;

    /// What is offered: a new climb, and another one when the last day has cut one off, or has paid the treasure.
    [Designer] LocaleTextComponent textOffer;
    [Designer] LocaleText textNewClimb, textCutOff, textPaid;
    [Designer] ScriptableEventNoParam secondEvent;
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] AvatarContainer avatarContainer;
    [Designer] IntVariable levelMode, lifeNumberVariable;
    [Designer] StringVariable remoteConfigIsUseLife, typeStartLevel;
    [Designer] ScriptableEventNoParam playChessTowerLevelEvent;
    [Designer] ScriptableEventNoParam ChessTowerPopupMatchFinishEvent, backToHomeEvent;
    [Designer] ScriptableEventNoParam fadeInAfterWinLevelEvent;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;
    [Designer] FloatConstant fadeInAfterWinLevelDuration;
    [Designer] AdsChecker adsChecker;
    [Designer] LifeWish lifeWish;
    [Designer] WayHome wayHome;
    [Designer] Home home;

    bool isBackToHomeWhenFinish, isLeaving;

    bool IsAtHome => home.Scene != null;

    public void SetBackToHomeWhenFinish() => isBackToHomeWhenFinish = true;

    public override Task Initialize()
    {
        acceptButton.OnClick.Add(Accept);
        closeButton.OnClick.Add(CloseByPlayer);
        debugButton.OnClick.Add(chessTowerContainer.ResetData);
        debugButton.SceneObject.SetActive(HeartSettings.EnableAdministrator);
        homeButton.SceneObject.SetActive(!IsAtHome);
        homeButton.OnClick.Add(SetBackToHomeWhenFinish);
        homeButton.OnClick.Add(() => Once(Finish));
        towerVisual.Played += () => Once(Play);
        towerVisual.Finished += () => Once(Finish);
        adsChecker.ShowBanner(isOnTopScreen: false, Placement);
        Listen(secondEvent, FollowDay);
        chessTowerContainer.BeginFirstDay();
        FollowDay();
        if (chessTowerContainer.IsInitData) ShowTower();
        else ShowOffer();
        return Task.CompletedTask;
    }

    protected override void OnDisabled() => adsChecker.Alive()?.HideBanner();

    /// In a level there is nothing below the tower any more, but there is below its first offer.
    public override void CloseByPlayer()
    {
        PlaySoundClose();
        if (IsAtHome || !chessTowerContainer.IsInitData && !UserData.IsChessModeOpen) ClosePopup();
        else Once(chessTowerContainer.IsInitData ? GoHome : Finish);
    }

    /// With the day ends whatever is shown here, and a new climb is open.
    void FollowDay()
    {
        var time = Countdown.Format(chessTowerContainer.GetTimeRemainingBySecond());
        foreach (var text in timeTexts) text.Value = time;
        if (towerVisual.SceneObject.ActiveSelf && !chessTowerContainer.IsInitData) ShowOffer();
    }

    void ShowOffer()
    {
        chessTowerContainer.IsAwaited = false;
        towerVisual.SceneObject.SetActive(false);
        acceptVisual.Come();
        closeButton.SceneObject.SetActive(true);
        var (offer, number) = chessTowerContainer.TakeResult() switch
        {
            null => (chessTowerContainer.IsShowTutorial ? textNewClimb : textOffer.Variable, chessTowerContainer.MostSharers),
            var ended when ended.Place == ended.Of => (textPaid, ended.Prize[ETypeResource.Coin]),
            var ended => (textCutOff, ended.Place),
        };
        textOffer.Show(offer, $"{number}");
    }

    void Accept()
    {
        acceptVisual.Go();
        chessTowerContainer.InitData();
        ChessTowerPopupMatchFinishEvent.Raise();
        if (!chessTowerContainer.IsShowTutorial) eventResumeMusic.Raise(AudioHandle.invalid);
        closeButton.SceneObject.SetActive(false);
        matchVisual.Find(chessTowerContainer, avatarContainer, ShowTower);
    }

    void ShowTower()
    {
        closeButton.SceneObject.SetActive(true);
        towerVisual.Show(avatarContainer.AvatarCurrentUnit);
    }

    /// A second tap, while the first one is at work, does nothing.
    void Once(Func<Task> leave)
    {
        if (isLeaving) return;
        isLeaving = true;
        Run().Forget();

        async Task Run()
        {
            await leave();
            if (this != null) isLeaving = false;
        }
    }

    async Task Play()
    {
        if (IsAtHome)
        {
            home.Play(StartType);
            await Close();
            return;
        }
        if (!LifeClock.IsInfinite && lifeNumberVariable.Value <= 0 && remoteConfigIsUseLife.As<bool>())
        {
            lifeWish.FillUpFor(() => Once(Play));
            return;
        }
        UserData.IsChessModeOpen = true;
        typeStartLevel.Value = StartType;
        await GoOn();
    }

    /// The run is over, at the top or before.
    async Task Finish()
    {
        UserData.IsChessModeOpen = false;
        if (IsAtHome)
        {
            await Close();
            return;
        }
        levelMode.Value = (int)LevelMode.Normal;
        await (isBackToHomeWhenFinish ? GoHome() : GoOn());
    }

    /// Into the player's next level. It counts for the tower while he is in a run.
    async Task GoOn()
    {
        fadeInAfterWinLevelEvent.Raise();
        await Frames.Seconds(fadeInAfterWinLevelDuration.Value);
        await Close();
        playChessTowerLevelEvent.Raise();
    }

    Task GoHome()
    {
        backToHomeEvent.Raise();
        return wayHome.Go(() => { });
    }

    async Task Close()
    {
        if (PopupHelper.Close(Transform) is { } closing) await closing.Task;
    }
}
