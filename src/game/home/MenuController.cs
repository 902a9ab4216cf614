namespace Orvane.SceneFlow;

/// Runs the home scene: shows which level is next and leads into it, and opens what hangs here. One thing at most greets
/// the player by itself when he comes home, and on each new day there. Everything else waits for the next time.
public partial class MenuController : GameComponent, IHomeScene
{
    const float LockTime = 0.5f;

    /// What a popup wishes when it has closed comes before what opens by itself.
    const float TimeForWishes = 0.1f;

    /// Until the clock may open something.
    const float TimeOfCalm = 1;

    /// Before anything comes over it.
    const float TimeToSeeHome = 0.25f;

    [Designer] Button buttonTapToPlay;
    [Designer] LocaleTextComponent localeTextLevel;
    [Designer] string popupLifeShop = "LifeShopPopup";

    [Designer] Home home;
    [Designer] HomeFeatures features;
    [Designer] HomePopups popups;
    [Designer] MenuView pages;
    [Designer] NewsInOrder news;
    [Designer] Contests contests;

    /// The hands that show new ways.
    [Designer] Tutorial firstGuide;
    [Designer] TutorialMenu guides;

    /// Such as the wardrobe.
    [Designer] PageContainer pagesOverHome;

    /// Holds all that can be tapped at home. What a level still locks stays locked by itself.
    [Designer] CanvasGroup menuScreenButtons;

    [Designer] LifeCost lifeCost;
    [Designer] LifeWish lifeWish;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] StringVariable typeStartLevel;
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] DailyRewards dailyRewards;

    [Designer] ScriptableEventNoParam goToGameplayFromMenuEvent;
    [Designer] ScriptableEventNoParam showLifeShopPopupEvent, playChessTowerLevelEvent;
    [Designer] ScriptableEventNoParam disableNativeAdMenuEvent, endbleNativeAdMenuEvent;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] ScriptableEventString changeSceneEvent;
    [Designer] ScriptableTrackingFirebaseThreeParam costCenterButtonClickTracking;

    [Designer] ScriptableEventNoParam secondEvent;
    [Designer] WayHome wayHome;

    bool isLeaving;
    DateTime dayOfGreeting;

    /// When home has come or told something by itself. What the player does later is his.
    DateTime toldAt;
    double lockedUntil, calmFrom = double.MaxValue;

    protected override void OnCreated()
    {
        home.Scene = this;
        Listen(goToGameplayFromMenuEvent, OnButtonTapToPlayPressed);
        Listen(showLifeShopPopupEvent, ShowLifeShopPopup);
        Listen(playChessTowerLevelEvent, () => OnPlayChessTowerMode().Forget());
        buttonTapToPlay.OnClick.Add(OnButtonTapToPlayPressed);
        popups.Closed += ActiveTapToPlayButton;
        Listen(secondEvent, FollowClock);
    }

    protected override void OnStarted()
    {
        var levelNumber = CommonUtil.LevelNumber(levelCurrentIndex);
        localeTextLevel.UpdateArgs($"{levelNumber}");
        RankingWeek.Continue(levelNumber);
        (toldAt, dayOfGreeting) = (Calendar.Now, Calendar.Now.Date);
        After(0, Arrive);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(home.Scene, this)) home.Scene = null;
    }

    /// Everything at home has started.
    void Arrive()
    {
        features.PutInPlace();
        contests.Follow();                  // what has ended in this moment is told with the rest
        calmFrom = Time.PreciseNow + TimeOfCalm;
        // Whatever has hidden home until now is still going.
        After(TimeToSeeHome, () => Tell(greets: true));
    }

    /// What has ended while the player looks at home.
    void FollowClock()
    {
        RankingWeek.Continue(CommonUtil.LevelNumber(levelCurrentIndex));
        if (IsAtRest) TellWhatIsNew();
    }

    /// Who has left the game open finds home, and not the page on which he has left it. Also in the first frame after the computer
    /// has slept: the next touch ends the absence.
    protected override void Tick()
    {
        if (!Absence.IsLong || isLeaving || IsAtRest) return;
        if (!Absence.HasTouchedSince(toldAt) && Calendar.Now.Date == dayOfGreeting) return;
        isLeaving = true;
        wayHome.Jump();
    }

    public void GreetAtReturn() => dayOfGreeting = default;

    /// Nobody speaks before a new day has been greeted.
    public bool IsCalm => IsAtRest && Calendar.Now.Date == dayOfGreeting;

    bool IsAtRest => IsFree && pages.IsAtHome && !firstGuide.IsShown && !guides.IsShown && Time.PreciseNow >= calmFrom;

    /// Nothing lies over home or is about to.
    bool IsFree => !isLeaving && !popups.IsBusy && pagesOverHome is { IsInTransition: false, Pages.Count: 0 } && !UntilTouched.IsAllHidden;

    /// While the player is at home, also to greet him on a new day.
    void TellWhatIsNew()
    {
        if (!IsFree) return;
        var isNewDay = pages.IsAtHome && Calendar.Now.Date != dayOfGreeting;
        if (isNewDay) dayOfGreeting = Calendar.Now.Date;
        Tell(greets: isNewDay && !dailyRewards.IsClaimedToday);         // who has the gift has been greeted
    }

    void Tell(bool greets)
    {
        if (!IsFree) return;
        if (news.AtHome(greets) is { } due)
        {
            // Nobody begins to speak while it comes.
            calmFrom = Time.PreciseNow + TimeOfCalm;
            toldAt = Calendar.Now;
            Show(due.Popup);
            news.NoteToldAtHome(due);
        }
        else if (greets && !firstGuide.Begin() && !guides.CheckTutorialDecor()) guides.CheckTutorialKingdom();
    }

    List<HomeEntry> IHomeScene.Entries => features.Entries;
    HomeEntry? IHomeScene.Find(string template) => features.Find(template);

    public void Show(string template) => popups.WhenFree(() =>
    {
        if (isLeaving) return;
        AnswerBubble.Hush();
        home.NoteKnown(template);
        if (pages.Show(template)) return;
        var button = features.Find(template) as HomeButton;
        if (button is { Side: not HomeSide.Own }) pages.ShowHome();         // its counters lie over those of home
        if (button is { Click: [var screen, var feature, var name] })
            costCenterButtonClickTracking.Track(screen, feature, name);
        if (button is not { LocksButtons: false }) TemporarilyDisableAllMenuScreenButtons(LockTime);
        if (button is { TurnsPlayOff: true } || template == popupLifeShop) buttonTapToPlay.Interactable = false;
        if (button?.OpenPage(ActiveTapToPlayButton) != true) popups.Open(template, button);
    });

    public void OnButtonTapToPlayPressed() => Play("home");

    public void OnPlayGameFromFeature(string nameFeature) => Play(nameFeature);

    /// `startType` tells the statistics how the player came into the level.
    public void Play(string startType) => popups.WhenFree(() =>
    {
        if (isLeaving) return;
        TemporarilyDisableAllMenuScreenButtons(LockTime);
        typeStartLevel.Value = startType;
        if (!lifeCost.CanPay)
        {
            lifeWish.FillUpFor(() => Play(startType));
            return;
        }
        costCenterButtonClickTracking.Track("main_menu", "tap_to_play", "button_tap_to_play");
        UserData.IsChessModeOpen = chessTowerContainer.IsPLaying;
        OnGoLevel();
    });

    public void OnGoLevel() => ToLevel((int)LevelMode.Normal, levelCurrentIndex.Value).Forget();

    /// The level of the last mode is loaded already; another one has to be.
    public async Task ToLevel(int selectedLevelMode, int currentLevelIndex)
    {
        var isLoaded = levelMode.Value == selectedLevelMode;
        levelMode.Value = selectedLevelMode;
        await Leave(isLoaded ? null : currentLevelIndex);
    }

    /// The tower's popup has seen to everything else.
    public Task OnPlayChessTowerMode() => Leave(levelCurrentIndex.Value);

    /// A level that can't be loaded leaves the player at home.
    async Task Leave(int? levelToLoad)
    {
        isLeaving = true;
        Absence.NoteDay();                  // who plays before he has looked at home is greeted no more
        if (levelToLoad is not { } index || await eventLoadLevel.Load(index) != null) await ToGameplay();
        else isLeaving = false;
    }

    public async Task ToGameplay()
    {
        await SceneTransitionPopup.Cover(isOpen: true);
        changeSceneEvent.Raise("gameplay");
    }

    public void ShowLifeShopPopup() => Show(popupLifeShop);

    /// A popup has closed.
    public void ActiveTapToPlayButton()
    {
        buttonTapToPlay.Interactable = true;
        calmFrom = Time.PreciseNow + TimeOfCalm;
        if (isLeaving) return;
        endbleNativeAdMenuEvent.Raise();
        After(TimeForWishes, TellWhatIsNew);
    }

    /// So that a second tap doesn't open something else meanwhile. Of two locks the later end counts.
    public void TemporarilyDisableAllMenuScreenButtons(float timeDisable)
    {
        lockedUntil = System.Math.Max(lockedUntil, Time.PreciseNow + timeDisable);
        menuScreenButtons.Interactable = false;
        After(timeDisable, () => menuScreenButtons.Interactable = Time.PreciseNow >= lockedUntil - Clock.Tolerance);
        disableNativeAdMenuEvent.Raise();
    }
}
